namespace QuorrinWorld.Interact;

/// <summary>Moves furniture that stands on the floor.</summary>
public class TazuDraggerFloorBased_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId);
