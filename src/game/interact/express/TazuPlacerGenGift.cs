namespace QuorrinWorld.Interact;

/// <summary>The placer of wrapped gifts, by which a wrapping table knows them.</summary>
public sealed class TazuPlacerGenGift(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId);
