namespace QuorrinWorld.Interact;

/// <summary>A pot with a lid that came with the furniture.</summary>
public sealed class TazuHolderWithCover_EditMode(ITazuUnit inner, int behaviourId) : TazuHolderWithCover(inner, behaviourId), ITazuEdit;
