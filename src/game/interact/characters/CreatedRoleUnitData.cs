namespace QuorrinWorld.Interact;

/// <summary>A human that was put together in the character creator.</summary>
public sealed class CreatedRoleUnitData : AbsRoleUnitData
{
    /// <summary>The key of the human's creator choices and of its unit, also in the save file.</summary>
    public int SaveInd { get; init; }

    /// <summary>The save index handed out last.</summary>
    public static int IndexGenerator { get; set; }

    /// <summary>The creator choices of all made humans, by save index.</summary>
    public static OrderedDictionary<int, TazuRolesManager.RoleGenData> CreatedRoleGenDict { get; set; } = [];

    public static int GetNewIndex() => ++IndexGenerator;

    public static void ClearCache()
    {
        IndexGenerator = 0;
        foreach (var created in CreatedRoleGenDict.Values) created.ClearData();
        CreatedRoleGenDict.Clear();
    }
}
