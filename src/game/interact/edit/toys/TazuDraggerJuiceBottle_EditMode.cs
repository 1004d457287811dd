using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bottle that comes with the furniture. Carried, it fills all that is under its neck, and never gets empty.</summary>
[Needs(Spout.VALIDATE_NODE)]
[Needs<Particles>(Spout.DROP_NODE), Needs<Animator>("/")]
public sealed class TazuDraggerJuiceBottle_EditMode(ITazuUnit inner, int behaviourId)
    : TazuDraggerPeopleDrinkContainer_EditMode(inner, behaviourId)
{
    Spout spout => field ??= new Spout(View);

    protected override Node? drinkValidate => Find(Spout.VALIDATE_NODE);

    protected override void ExtraBeginDragHandle(TazuGesture gesture) => spout.Pour();

    protected override void ExtraEndDragHandle(TazuGesture gesture) => spout.Rest();

    protected override void ExtarDraggingHandle(TazuGesture gesture) => liquidContainer.PourAt(ProbePoint);
}
