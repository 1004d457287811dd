namespace QuorrinWorld.Interact;

/// <summary>The placer of everything that a character can wear.</summary>
public abstract partial class TazuPlacerRoleRelated_RoleWear(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    /// <summary>The garment's type, and how it is drawn on a body.</summary>
    public abstract AbsRoleWear? WearData { get; }
}
