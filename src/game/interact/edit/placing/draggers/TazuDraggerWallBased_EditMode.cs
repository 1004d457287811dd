namespace QuorrinWorld.Interact;

/// <summary>Moves what hangs on a wall.</summary>
public class TazuDraggerWallBased_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId);
