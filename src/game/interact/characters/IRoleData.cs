namespace QuorrinWorld.Interact;

/// <summary>One group of characters, which it builds, saves and finds again.</summary>
public interface IRoleData<out T> : IDisposable where T : AbsRoleUnitData
{
    string GetSaveTag();

    string GetSaveData();

    void LoadSaveData(string val);

    /// <summary>The characters of the first day.</summary>
    void LoadDefData();

    T? FindRoleUnitByUnitId(int uid);

    void ClearAll();
}
