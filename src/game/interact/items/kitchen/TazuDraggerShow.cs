using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A sifter: it snows while it is carried. Its rattle is the looping sound that any dragger can have.</summary>
[Needs<Particles>(Spout.DROP_NODE)]
[Reads("loop", nameof(tazuDraggerBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class TazuDraggerShow(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    Particles snow = null!;

    public override void InitBehaviour()
    {
        snow = Spout.DropsOf(View);
        snow.Stop();
    }

    protected override void ExtraBeginDragHandle(TazuGesture gesture) => snow.Play();

    protected override void ExtraEndDragHandle(TazuGesture gesture) => snow.Stop();

    public override void StateReset() => snow.Stop();

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        snow.Order = baseOrder + 2;
    }
}
