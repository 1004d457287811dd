namespace QuorrinWorld.Interact;

/// <summary>Moves a shelf.</summary>
public sealed class TazuDraggerShelf_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId);
