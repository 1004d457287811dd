using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bottle: it pours while it is carried, fills every vessel under its neck, and never gets empty.</summary>
[NeedsBefore(typeof(AbsLiquidContainer))]
public class TazuDraggerJuiceBottle(ITazuUnit inner, int behaviourId) : PouringVessel(inner, behaviourId)
{
    public AbsLiquidContainer liquidContainer => field ??= Sibling<AbsLiquidContainer>()!;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Under(AbsLiquidContainer.AllLiquidContainers, IsThirsty) is not { } vessel) return;
        Puff(ProbePoint);
        Send(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, new(vessel.UnitIndex, liquidContainer.curLiquidType, true));
    }

    bool IsThirsty(AbsLiquidContainer vessel) => vessel.UnitIndex != UnitIndex && vessel.liquidState != ELiquidState.Full;
}
