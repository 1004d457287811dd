using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bowl of batter: it pours while it is carried, fills every tin under its lip, and never gets empty.</summary>
[Needs(Spout.VALIDATE_NODE)]
[Needs<Particles>(Spout.DROP_NODE)]
[Needs<Animator>("/")]
public sealed class TazuDragCakeliquid(ITazuUnit inner, int behaviourId) : TazuDragCakeEat(inner, behaviourId)
{
    Spout spout = null!;

    protected override void InitView() => (drinkValidate, spout) = (Find(Spout.VALIDATE_NODE), new Spout(View));

    protected override void ExtraBeginDragHandle(TazuGesture gesture) => spout.Pour();

    protected override void ExtraEndDragHandle(TazuGesture gesture) => spout.Rest();

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (HoverProbe.UnitAt(drinkValidate.Position, AbsCakeLiquid.AllCakeLiquid, LacksBatter) is not { } tin) return;
        Puff(drinkValidate.Position);
        Send(Events.TRY_TO_FULLFILL_CAKE_CONTAINER, new(tin.UnitIndex, liquidContainer.liquidState));
    }

    bool LacksBatter(AbsCakeLiquid tin) => tin.UnitIndex != UnitIndex && tin.liquidState != ECakeState.Full;
}
