using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>The animals, who are there from the first day.</summary>
public sealed class InitAnimalRoleData : AbsRoleData<CommonRoleUnitData>
{
    public override ERoleType RoleType => ERoleType.INIT_ANIMAL_ROLE;

    public override void LoadDefData()
    {
        Met.Clear();
        BuildMissing();
    }

    public override string GetSaveData() => SaveJson.Write(Met.Count == 0 ? null : Met.Select(role => role.RoleInstance!.UnitIndex.InsId));

    public override void LoadSaveData(string val)
    {
        Met.Clear();
        if (SaveJson.TryRead<List<int>>(val, out var insIds))
            Met.AddRange(insIds.Select(insId => Rebuild(insId, new())).OfType<CommonRoleUnitData>());
        BuildMissing();
    }

    /// <summary>Also after a damaged save, and when a new version of the game brings somebody new.</summary>
    void BuildMissing()
    {
        for (var id = GameConfig.InitAnimalsRange.key; id <= GameConfig.InitAnimalsRange.value; id++)
            if (DataManager.Instance.p_tazuRole?.Dict.GetValueOrDefault(id) is { } row && !Has(row) && Build(row, new()) is { } animal) Met.Add(animal);
    }
}
