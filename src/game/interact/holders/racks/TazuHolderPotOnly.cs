namespace QuorrinWorld.Interact;

/// <summary>A rack that takes nothing but pots.</summary>
public sealed class TazuHolderPotOnly(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    protected override bool Wants(TazuPlacerDecoratorBase placer) =>
        placer.Outermost.GetTargetBehaviourDecorator<PotCommonBehaviour_CB>() != null;
}

/// <summary>Marks a unit as a pot.</summary>
public sealed class PotCommonBehaviour_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId);
