namespace QuorrinWorld.Interact;

/// <inheritdoc/>
public sealed class TazuRollbackHalloweenDispose(ITazuUnit inner, int behaviourId) : TazuRollbackDirectDispose(inner, behaviourId);
