using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A sifter: it snows and rattles while it is carried.</summary>
[Needs<Particles>(Spout.DROP_NODE)]
[Reads("loop", nameof(tazuDraggerBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class TazuDraggerShow(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    Particles snow = null!;
    AudioClipBase? clipBase;

    public override void InitBehaviour()
    {
        snow = Spout.DropsOf(View);
        snow.Stop();
        AtEnd(StopLoop);
    }

    protected override void BeginDragHandle(TazuGesture gesture)
    {
        base.BeginDragHandle(gesture);
        snow.Play();
        StopLoop();
        clipBase = Extensions.PlaySound(DraggerBehaviourCfg.relatedIntVal, null, EAudioFinHandleType.Circulate, EAudioPlayType.Unique);
    }

    protected override void DragEndHandle(TazuGesture gesture)
    {
        StopLoop();
        snow.Stop();
    }

    void StopLoop()
    {
        Extensions.StopSound(clipBase);
        clipBase = null;
    }

    public override void StateReset() => snow.Stop();

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        snow.Order = baseOrder + 2;
    }
}
