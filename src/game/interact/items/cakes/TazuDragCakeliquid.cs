namespace QuorrinWorld.Interact;

/// <summary>A bowl of batter: it pours while it is carried, fills every tin that its stream reaches, and never gets empty.</summary>
[NeedsBefore(typeof(AbsCakeLiquid))]
public sealed class TazuDragCakeliquid(ITazuUnit inner, int behaviourId) : PouringVessel(inner, behaviourId)
{
    public AbsCakeLiquid liquidContainer => field ??= Sibling<AbsCakeLiquid>()!;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Under(AbsCakeLiquid.AllCakeLiquid, LacksBatter) is not { } tin) return;
        Puff(ProbePoint);
        Send(Events.TRY_TO_FULLFILL_CAKE_CONTAINER, new(tin.UnitIndex, liquidContainer.liquidState));
    }

    bool LacksBatter(AbsCakeLiquid tin) => tin.UnitIndex != UnitIndex && tin.liquidState != ECakeState.Full;
}
