namespace QuorrinWorld.Interact;

/// <summary>Base of the groups in which a character can be there before it is met.</summary>
public abstract class UnlockedRoleData : AbsRoleData<CommonRoleUnitData>
{
    protected override List<CommonRoleUnitData> Built { get; } = [];

    public override string GetSaveData() => SaveJson.Write(new SceneAvailableData { InsId = InsIds(Met), AllInsId = InsIds(Built) });

    static List<int> InsIds(List<CommonRoleUnitData> roles) => roles.ConvertAll(role => role.RoleInstance!.UnitIndex.InsId);

    public override void LoadSaveData(string val)
    {
        Met.Clear();
        Built.Clear();
        if (SaveJson.Read<SceneAvailableData>(val, SaveFiles.RoleFile) is not { } saved) return;
        foreach (var insId in saved.AllInsId)
        {
            if (Rebuild(insId, new()) is not { } role) continue;
            Built.Add(role);
            if (IsMet(insId, saved)) Met.Add(role);
        }
    }

    /// <summary>Whether a character was met when this was saved.</summary>
    protected virtual bool IsMet(int insId, SceneAvailableData saved) => saved.InsId.Contains(insId);

    /// <summary>Instance numbers of those that were met, and of all.</summary>
    public sealed class SceneAvailableData
    {
        public List<int> InsId = [], AllInsId = [];
    }
}
