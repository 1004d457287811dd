namespace QuorrinWorld.Interact;

/// <summary>A human that was put together in the character creator.</summary>
public sealed class CreatedRoleUnitData : AbsRoleUnitData
{
    /// <summary>The save index handed out last.</summary>
    public static int IndexGenerator { get; set; }

    /// <summary>What each of them is made of, by save index.</summary>
    public static OrderedDictionary<int, TazuRolesManager.RoleGenData> CreatedRoleGenDict { get; set; } = [];

    public static void ClearCache()
    {
        IndexGenerator = 0;
        foreach (var created in CreatedRoleGenDict.Values) created.ClearData();
    }
}
