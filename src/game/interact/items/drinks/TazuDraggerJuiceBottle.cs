using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bottle: it pours while it is carried, fills every vessel under its neck, and never gets empty.</summary>
[Needs(Spout.VALIDATE_NODE)]
[Needs<Particles>(Spout.DROP_NODE)]
[Needs<Animator>("/")]
public class TazuDraggerJuiceBottle(ITazuUnit inner, int behaviourId) : TazuDraggerPeopleDrinkContainer(inner, behaviourId)
{
    Spout spout = null!;

    protected override void InitView() => (drinkValidate, spout) = (Find(Spout.VALIDATE_NODE), new Spout(View));

    protected override void ExtraBeginDragHandle(TazuGesture gesture) => spout.Pour();

    protected override void ExtraEndDragHandle(TazuGesture gesture) => spout.Rest();

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (HoverProbe.UnitAt(drinkValidate.Position, AbsLiquidContainer.AllLiquidContainers, IsThirsty) is not { } vessel) return;
        Puff(drinkValidate.Position);
        Send(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, new(vessel.UnitIndex, liquidContainer.curLiquidType, true));
    }

    bool IsThirsty(AbsLiquidContainer vessel) => vessel.UnitIndex != UnitIndex && vessel.liquidState != ELiquidState.Full;
}
