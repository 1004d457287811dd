namespace QuorrinWorld.Interact;

/// <summary>A group of characters. The group builds, saves and finds its own characters.</summary>
public interface IRoleData<out T> : IDisposable where T : AbsRoleUnitData
{
    ERoleType RoleType { get; }

    /// <summary>The characters that the strip lists while they are in no scene.</summary>
    IEnumerable<T> AllRoles { get; }

    /// <summary>Every character that the group has built, listed or not.</summary>
    IEnumerable<T> TotalRoles { get; }

    string GetSaveTag();

    string GetSaveData();

    void LoadSaveData(string val);

    /// <summary>Builds the characters of a new world.</summary>
    void LoadDefData();

    T? FindRoleUnitByIndex(TazuIndex index);

    T? FindRoleUnitByUnitId(int uid);

    /// <summary>Characters have come or gone: brings <see cref="AllRoles"/> up to date.</summary>
    void ReGeneratorRoles(UICreateRole.DRoleChange rchange);

    /// <summary>Called once the strip shows the change.</summary>
    void RegenerateRoleFinishHandle();

    /// <summary>Ends the group's event subscriptions.</summary>
    void RemoveEvent();

    /// <summary>Deletes the units of all the group's characters.</summary>
    void ClearAll();
}
