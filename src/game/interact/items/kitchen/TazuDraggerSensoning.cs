using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A pepper mill: it tilts and sprinkles while it is carried.</summary>
[Needs<Particles>(Spout.DROP_NODE)]
[Needs<Animator>("/")]
public sealed class TazuDraggerSensoning(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    Spout spout = null!;

    public override void InitBehaviour()
    {
        spout = new Spout(View);
        spout.Drops.Stop();
    }

    protected override void ExtraBeginDragHandle(TazuGesture gesture) => spout.Pour();

    protected override void ExtraEndDragHandle(TazuGesture gesture) => spout.Rest();

    public override void StateReset() => spout.Drops.Stop();

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        spout.Drops.Order = baseOrder + 2;
    }
}
