namespace QuorrinWorld.Interact;

/// <summary>One character of a group.</summary>
public abstract class AbsRoleUnitData
{
    /// <summary>Its unit, which lives on from scene to scene.</summary>
    public virtual ITazuUnit? RoleInstance { get; set; }
}
