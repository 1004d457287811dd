namespace QuorrinWorld.Interact;

/// <summary>A swimming ring: it stays while somebody floats in it.</summary>
public sealed class TazuRollbackSwimmingRing(ITazuUnit inner, int behaviourId) : TazuRollbackHolderOnlyEmptyValid(inner, behaviourId);
