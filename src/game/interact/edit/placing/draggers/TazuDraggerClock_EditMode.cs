namespace QuorrinWorld.Interact;

/// <summary>Moves a clock.</summary>
public sealed class TazuDraggerClock_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId);
