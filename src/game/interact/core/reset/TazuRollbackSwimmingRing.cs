namespace QuorrinWorld.Interact;

/// <summary>A swimming ring: it stays while somebody floats in it.</summary>
public sealed class TazuRollbackSwimmingRing(ITazuUnit inner, int behaviourId) : TazuRollbackDefault(inner, behaviourId)
{
    public override bool CanBeRollbackNow() => Sibling<TazuHolderDecorator>() is { ContainedUnits.Count: 0 };
}
