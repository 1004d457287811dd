namespace QuorrinWorld.Interact;

/// <summary>A shelf on a wall.</summary>
public sealed class TazuPlacerWallShelf_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerWallBased_EditMode(inner, behaviourId);
