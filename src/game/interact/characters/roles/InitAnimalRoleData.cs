namespace QuorrinWorld.Interact;

/// <summary>The animals, who are there from the first day.</summary>
public sealed class InitAnimalRoleData : AbsRoleData<CommonRoleUnitData>
{
    public override ERoleType RoleType => ERoleType.INIT_ANIMAL_ROLE;

    /// <summary>The first and the last role row that can be an animal.</summary>
    public DKValue<int, int> ValidRolesCfgIdRange => GameConfig.InitAnimalsRange;

    public override void LoadDefData()
    {
        var (first, last) = ValidRolesCfgIdRange;
        AllRolesInit();
        foreach (var row in RowsNotBuilt(Enumerable.Range(first, last - first + 1)))
            if (Build(row, new()) is { } animal) Listed.Add(animal);
    }

    public override string GetSaveData() =>
        SaveJson.Write(Listed.Count == 0 ? null : Listed.Select(role => role.RoleInstance!.UnitIndex.InsId));

    public override void LoadSaveData(string val)
    {
        AllRolesInit();
        var insIds = SaveJson.Read<List<int>>(val, SaveFiles.RoleSavePath) ?? [];
        Listed.AddRange(insIds.Select(insId => Rebuild(insId, new())).OfType<CommonRoleUnitData>());
    }

    void AllRolesInit() => Listed.Clear();
}
