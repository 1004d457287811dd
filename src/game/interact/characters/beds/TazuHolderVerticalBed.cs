namespace QuorrinWorld.Interact;

/// <summary>A bed that is seen from its foot, so that the sleeper stands upright in the picture. Its row has the angle 0.</summary>
public class TazuHolderVerticalBed(ITazuUnit inner, int behaviourId) : TazuHolderBed(inner, behaviourId);

public class VerticalBedHolderDirty(int behaviourID) : RoleBedHolderDirty(behaviourID);
