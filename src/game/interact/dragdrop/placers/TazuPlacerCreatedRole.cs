namespace QuorrinWorld.Interact;

/// <summary>A character that was put together in the character creator.</summary>
public class TazuPlacerCreatedRole(ITazuUnit inner, int behaviourId) : TazuPlacerRole(inner, behaviourId);
