namespace QuorrinWorld.Interact;

/// <summary>What a person holds and wears, and whose choices in the creator it goes by.</summary>
public sealed class HumanRoleHolderDirty(int behaviourID) : RoleHolderDirty(behaviourID)
{
    /// <summary>The key of the person's choices; 0 for a figure that only stands in the creator.</summary>
    public int saveInd;
}
