namespace QuorrinWorld.Interact;

/// <summary>A rack that takes nothing but pots.</summary>
public sealed class TazuHolderPotOnly(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    protected override bool IsWelcome(TazuPlacerDecoratorBase placer) =>
        placer.Outermost.GetTargetBehaviourDecorator<PotCommonBehaviour_CB>() != null && base.IsWelcome(placer);
}

/// <summary>Marks a unit as a pot.</summary>
public sealed class PotCommonBehaviour_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId);
