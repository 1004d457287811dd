namespace QuorrinWorld.Interact;

/// <summary>A bottle: it pours while it is carried, fills every vessel under its neck, and never gets empty.</summary>
[NeedsBefore(typeof(AbsLiquidContainer))]
public class TazuDraggerJuiceBottle(ITazuUnit inner, int behaviourId) : PouringVessel(inner, behaviourId)
{
    public AbsLiquidContainer liquidContainer => field ??= Sibling<AbsLiquidContainer>()!;

    protected override void ExtarDraggingHandle(TazuGesture gesture) => liquidContainer.PourAt(ProbePoint);
}
