namespace QuorrinWorld.Interact;

/// <summary>A rack that takes nothing but pots.</summary>
public sealed class TazuHolderPotOnly(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = UsedHoldRootDict.Keys.FirstOrDefault();
        var isPot = placer.Outermost.GetTargetBehaviourDecorator<PotCommonBehaviour_CB>() != null;
        return isPot && base.CanPlacerPutOnThisHolder(placer, out validHoldId);
    }
}

/// <summary>Marks a unit as a pot.</summary>
public sealed class PotCommonBehaviour_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId);
