namespace QuorrinWorld.Interact;

/// <summary>The placer of a big book. By this kind a <see cref="TazuHolderPlacerBook"/> knows what may lie on it.</summary>
public sealed class TazuPlacerPlacerBook(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId);
