namespace QuorrinWorld.Interact;

// Records of behaviours that are yet to be written; each moves to the foot of its behaviour's file then.
// A member that is null was never saved: the behaviour then starts as its row says.

/// <summary>A record without members.</summary>
public class NothingBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID);
