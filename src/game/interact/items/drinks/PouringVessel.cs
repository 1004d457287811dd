using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the bottles and bowls that tilt and pour while they are carried, into whatever is under their lip.</summary>
[Needs(Spout.VALIDATE_NODE)]
[Needs<Particles>(Spout.DROP_NODE)]
[Needs<Animator>("/")]
public abstract class PouringVessel(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    Spout spout => field ??= new Spout(View);

    protected override Node? drinkValidate => Find(Spout.VALIDATE_NODE);

    protected override void ExtraBeginDragHandle(TazuGesture gesture) => spout.Pour();

    protected override void ExtraEndDragHandle(TazuGesture gesture) => spout.Rest();
}
