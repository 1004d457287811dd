namespace QuorrinWorld.Interact;

/// <summary>A holder that can be reset only while it is empty.</summary>
public class TazuRollbackHolderOnlyEmptyValid(ITazuUnit inner, int behaviourId) : TazuRollbackDefault(inner, behaviourId)
{
    public override bool CanBeRollbackNow() => Sibling<TazuHolderDecorator>() is { ContainedUnits.Count: 0 };
}
