namespace QuorrinWorld.Interact;

/// <summary>A human that was put together in the character creator.</summary>
public sealed class CreatedRoleUnitData : AbsRoleUnitData
{
    /// <summary>Names what it is made of, and its unit, also in the save.</summary>
    public int SaveInd { get; init; }

    /// <summary>The save index handed out last.</summary>
    public static int IndexGenerator { get; set; }

    /// <summary>What each of them is made of, by save index.</summary>
    public static OrderedDictionary<int, TazuRolesManager.RoleGenData> CreatedRoleGenDict { get; set; } = [];

    public static int GetNewIndex() => ++IndexGenerator;

    public static void ClearCache()
    {
        IndexGenerator = 0;
        foreach (var created in CreatedRoleGenDict.Values) created.ClearData();
        CreatedRoleGenDict.Clear();
    }
}
