namespace QuorrinWorld.Interact;

/// <summary>
/// The placer of a human from the character creator. Humans differ in size, which needs nothing here: holders multiply a
/// unit's drop and seat offsets by the unit's scale.
/// </summary>
public class TazuPlacerCreatedRole(ITazuUnit inner, int behaviourId) : TazuPlacerRole(inner, behaviourId);
