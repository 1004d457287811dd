namespace QuorrinWorld.Interact;

/// <summary>Base of the groups in which a character can exist before the strip lists it.</summary>
public abstract class UnlockedRoleData : AbsRoleData<CommonRoleUnitData>
{
    protected override List<CommonRoleUnitData> Built { get; } = [];

    public override string GetSaveData()
    {
        var saved = NewSaveData();
        (saved.InsId, saved.AllInsId) = (InsIds(Listed), InsIds(Built));
        return SaveJson.Write(saved);
    }

    protected virtual SceneAvailableData NewSaveData() => new();

    static List<int> InsIds(List<CommonRoleUnitData> roles) => roles.ConvertAll(role => role.RoleInstance!.UnitIndex.InsId);

    public override void LoadSaveData(string val)
    {
        Listed.Clear();
        Built.Clear();
        if (SaveJson.Read<SceneAvailableData>(val, SaveFiles.RoleSavePath) is not { } saved) return;
        foreach (var insId in saved.AllInsId)
        {
            if (Rebuild(insId, new()) is not { } role) continue;
            Built.Add(role);
            if (IsListed(insId, saved)) Listed.Add(role);
        }
    }

    /// <summary>Whether a saved character is listed after loading.</summary>
    protected virtual bool IsListed(int insId, SceneAvailableData saved) => saved.InsId.Contains(insId);

    /// <summary>The instance numbers of the listed characters, and of all.</summary>
    public class SceneAvailableData
    {
        public List<int> InsId = [], AllInsId = [];
    }
}
