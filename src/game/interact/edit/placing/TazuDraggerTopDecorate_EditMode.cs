namespace QuorrinWorld.Interact;

/// <summary>Moves a decoration along the upper edge of the screen.</summary>
public sealed class TazuDraggerTopDecorate_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId);
