using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>The animals, who are there from the first day.</summary>
public sealed class InitAnimalRoleData : AbsRoleData<CommonRoleUnitData>
{
    public override ERoleType RoleType => ERoleType.INIT_ANIMAL_ROLE;

    public override void LoadDefData()
    {
        Met.Clear();
        for (var id = GameConfig.InitAnimalsRange.key; id <= GameConfig.InitAnimalsRange.value; id++)
            if (DataManager.Instance.p_tazuRole?.Dict.GetValueOrDefault(id) is { } row && Build(row, new()) is { } animal) Met.Add(animal);
    }

    public override string GetSaveData() => SaveJson.Write(Met.Count == 0 ? null : Met.Select(role => role.RoleInstance!.UnitIndex.InsId));

    public override void LoadSaveData(string val)
    {
        Met.Clear();
        var insIds = SaveJson.Read<List<int>>(val, SaveFiles.RoleFile) ?? [];
        Met.AddRange(insIds.Select(insId => Rebuild(insId, new())).OfType<CommonRoleUnitData>());
    }
}
