namespace QuorrinWorld.Interact;

/// <summary>Moves a lamp that hangs in a band below the ceiling.</summary>
public sealed class TazuDraggerCeilingYLimit(ITazuUnit inner, int behaviourId) : TazuDraggerCeilingBased_EditMode(inner, behaviourId);
