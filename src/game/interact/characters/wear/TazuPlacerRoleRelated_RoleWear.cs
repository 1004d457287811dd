namespace QuorrinWorld.Interact;

/// <summary>The placer of everything that a character can wear.</summary>
public abstract partial class TazuPlacerRoleRelated_RoleWear(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    /// <summary>What kind of garment it is, and what it looks like on a body.</summary>
    public abstract AbsRoleWear? WearData { get; }
}
