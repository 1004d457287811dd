namespace QuorrinWorld.Interact;

/// <summary>One group of characters, which it builds, saves and finds again.</summary>
public interface IRoleData<out T> : IDisposable where T : AbsRoleUnitData
{
    /// <summary>The characters that wait in the panel when they are in no scene. All others are known, but not met yet.</summary>
    IEnumerable<T> AllRoles { get; }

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

    void ClearAll();
}
