namespace QuorrinWorld.Interact;

/// <summary>One group of characters, which it builds, saves and finds again.</summary>
public interface IRoleData<out T> : IDisposable where T : AbsRoleUnitData
{
    ERoleType RoleType { get; }

    /// <summary>The characters that wait in the panel when they are in no scene.</summary>
    IEnumerable<T> AllRoles { get; }

    /// <summary>These and those that are there, but not met yet.</summary>
    IEnumerable<T> TotalRoles { get; }

    string GetSaveTag();

    string GetSaveData();

    void LoadSaveData(string val);

    /// <summary>The characters of the first day.</summary>
    void LoadDefData();

    T? FindRoleUnitByIndex(TazuIndex index);

    T? FindRoleUnitByUnitId(int uid);

    /// <summary>Characters have come or gone: brings <see cref="AllRoles"/> up to date.</summary>
    void ReGeneratorRoles(UICreateRole.DRoleChange rchange);

    /// <summary>The panel shows the change.</summary>
    void RegenerateRoleFinishHandle();

    /// <summary>Hears no events any more.</summary>
    void RemoveEvent();

    /// <summary>Deletes all its characters.</summary>
    void ClearAll();
}
