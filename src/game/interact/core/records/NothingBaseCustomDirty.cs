namespace QuorrinWorld.Interact;

/// <summary>A record without members.</summary>
public class NothingBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID);
