using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A place on a grill: it takes one piece of food, and lays it on its side.</summary>
public sealed class TazuHolderGrilledShelf_ForestIsland(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    const float OnItsSide = 90, Seconds = 0.3f;

    protected override bool Wants(TazuPlacerDecoratorBase placer) =>
        ((TazuBehaviourDecoratorBase)placer.Outermost).BehaviourType.HasFlag(ETazuBehaviourType.Eatable);

    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately) =>
        Settle(placer, Vector3.Zero, ifImmediately, view => new Sequence(view)
            .Append(view.MoveLocal(Vector3.Zero, Seconds).SetEase(Ease.OutQuad))
            .Join(view.TurnLocalTo(OnItsSide, Seconds).SetEase(Ease.OutQuad)));

    /// <summary>The base sets the food upright, and food that is restored has no move that would turn it afterwards.</summary>
    protected override void SetPlacerFinalHandle(TazuPlacerDecoratorBase placer)
    {
        base.SetPlacerFinalHandle(placer);
        if (!placer.IsHeadingSomewhere) placer.UnitView.TrsTazu.LocalAngle = OnItsSide;
    }
}

public class GrilledShelfForestIslandHolderDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID);
