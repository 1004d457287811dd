namespace QuorrinWorld.Interact;

/// <summary>A human that was made in the character creator.</summary>
public sealed class TazuRollbackHuman(ITazuUnit inner, int behaviourId) : TazuRollbackDefault(inner, behaviourId);
