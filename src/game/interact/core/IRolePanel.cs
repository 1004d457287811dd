namespace QuorrinWorld.Interact;

/// <summary>What the scenes need of the window in which characters wait.</summary>
public interface IRolePanel
{
    /// <summary>Brings a waiting character into a scene; null when it isn't there.</summary>
    ITazuUnit? AddRoleToScene(int insId, ITazuScene? scene);

    void ClearAllRoles();
}
