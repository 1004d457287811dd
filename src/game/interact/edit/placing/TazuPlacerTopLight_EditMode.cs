namespace QuorrinWorld.Interact;

/// <summary>A lamp or decoration that hangs on the ceiling's rail. Let go anywhere else, it falls.</summary>
public class TazuPlacerTopLight_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerCommon_EditMode(inner, behaviourId);
