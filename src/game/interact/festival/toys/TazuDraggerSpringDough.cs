namespace QuorrinWorld.Interact;

/// <summary>A lump of dough: a tap turns it into one of six toys, which then falls to the floor with the dough inside.</summary>
public sealed class TazuDraggerSpringDough(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    [Sound] const int Jumps = 3809;

    static readonly int[] AllFlaurToyIds = [38401, 38402, 38403, 38404, 38405, 38406];

    protected override void TouchEndHandle(TazuGesture gesture)
    {
        if (!IsTap(gesture) || Become(Chance.OneOf(AllFlaurToyIds)) is not { } toy)
        {
            base.TouchEndHandle(gesture);
            return;
        }
        EndHold();
        toy.GetTargetBehaviourDecorator<TazuHolderDoughOnly>()!.SetPlacerOnHolder(
            Sibling<TazuPlacerDecoratorBase>()!, HoldId.Polygon, View.Position, ifOrder: false, ifImmediately: true);
        LetFall(toy);
    }

    ITazuUnit? Become(int row)
    {
        if (Produce(row, View.Position) is not { } toy) return null;
        Puff(View.Position);
        PlaySound(Jumps);
        return toy;
    }
}
