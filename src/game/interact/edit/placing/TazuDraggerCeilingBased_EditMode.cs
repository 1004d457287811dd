namespace QuorrinWorld.Interact;

/// <summary>Moves what hangs from the ceiling. It never leaves the screen.</summary>
public class TazuDraggerCeilingBased_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId);
