using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A bowl of batter: it pours while it is carried, fills every tin that it or its stream reaches, and never gets empty.</summary>
[NeedsBefore(typeof(AbsCakeLiquid)), Needs(End)]
public sealed class TazuDragCakeliquid(ITazuUnit inner, int behaviourId) : PouringVessel(inner, behaviourId)
{
    const string End = "liquid/end";

    public AbsCakeLiquid liquidContainer => field ??= Sibling<AbsCakeLiquid>()!;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        var (lip, end) = (Find(Spout.DROP_NODE).Position, Find(End).Position);
        var middle = new Vector3(DragCollider!.Bounds.Center, 0);
        foreach (var point in (Vector3[])[ProbePoint, middle, Vector3.Lerp(lip, end, 0.5f), end])
        {
            if (HoverProbe.UnitAt(point, AbsCakeLiquid.AllCakeLiquid, LacksBatter) is not { } tin) continue;
            Puff(point);
            Send(Events.TRY_TO_FULLFILL_CAKE_CONTAINER, new(tin.UnitIndex, liquidContainer.liquidState));
            return;
        }
    }

    bool LacksBatter(AbsCakeLiquid tin) => tin.UnitIndex != UnitIndex && tin.liquidState != ECakeState.Full;
}
