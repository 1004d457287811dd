namespace QuorrinWorld.Interact;

/// <summary>A Halloween thing, which a reset deletes.</summary>
public sealed class TazuRollbackHalloweenDispose(ITazuUnit inner, int behaviourId) : TazuRollbackDispose(inner, behaviourId);
