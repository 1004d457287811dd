namespace QuorrinWorld.Interact;

/// <summary>Moves a rug.</summary>
public sealed class TazuDraggerCarpet_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId);
