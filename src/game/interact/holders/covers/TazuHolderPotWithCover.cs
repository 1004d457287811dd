namespace QuorrinWorld.Interact;

/// <summary>A pot with a lid of its own, which only goes on while the pot is empty.</summary>
public sealed class TazuHolderPotWithCover(ITazuUnit inner, int behaviourId) : TazuHolderWithCover(inner, behaviourId)
{
    protected override bool IfPlacerIsCover(TazuPlacerDecoratorBase placer) =>
        placer.Outermost.GetTargetBehaviourDecorator<Cover_CB>()?.tmpindex == UnitIndex.Uid;

    protected override bool CheckPlacerValidation(TazuPlacerDecoratorBase placer)
    {
        if (ifSetCover) return false;
        var isFood = placer is TazuPlacerRoleRelated { ifEatable: true };
        return isFood || !IfPlacerIsCover(placer) || ContainedUnits.Count == 0;
    }
}

public class CoverHolderDirty(int behaviourID) : AreaDropperWithCoverHolderDirty(behaviourID);
