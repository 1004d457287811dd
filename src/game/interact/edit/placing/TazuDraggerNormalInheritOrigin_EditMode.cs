namespace QuorrinWorld.Interact;

/// <summary>Moves furniture that is a toy as well, and can be carried about in play too.</summary>
public class TazuDraggerNormalInheritOrigin_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId);
