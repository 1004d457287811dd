/*
 * Builds humans from creator choices, and saves each as a pair of save number and instance number.
 * LoadDefData starts from table rows, LoadSaveData from those pairs. Both end in the base's Pool,
 * which calls BeforeRecordsLoad to tie the new unit to its save number.
 */
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Humans that we have put together, as a child would in the character creator.</summary>
public class InitCreatedRoleData : AbsRoleData<CreatedRoleUnitData>
{
    public override ERoleType RoleType => ERoleType.INIT_CREATED_ROLE;

    IEnumerable<tazuRoleItem> OwnRows =>
        DataManager.Instance.p_tazuRole?.Dict.Values.Where(row => row.roleType == (int)RoleType && row.isRealRole == 1) ?? [];

    public override void LoadDefData()
    {
        Listed.Clear();
        foreach (var row in OwnRows)
        {
            var saveInd = CreatedRoleUnitData.GetNewIndex();
            var choices = DataManager.Instance.GetCreatedRoleDataItemByID(row.defCreatedDatId)?.defCreatedData ?? [];
            // Stored before Build, because building announces the character under this save
            // number; a row without choices gets an empty set.
            CreatedRoleUnitData.CreatedRoleGenDict.Add(saveInd, new(saveInd, choices));
            if (Build(row, new() { SaveInd = saveInd }) is { } human) Listed.Add(human);
        }
    }

    public override string GetSaveData() => SaveJson.Write(Listed.Count == 0
        ? null
        : Listed.Select(role => new KValue<int, int>(role.SaveInd, role.RoleInstance!.UnitIndex.InsId)));

    public override void LoadSaveData(string val)
    {
        Listed.Clear();
        var saved = SaveJson.Read<List<KValue<int, int>>>(val, SaveFiles.RoleSavePath) ?? [];
        // An unknown instance number makes Rebuild return null, which OfType drops.
        Listed.AddRange(saved.Select(human => Rebuild(human.value, new() { SaveInd = human.key })).OfType<CreatedRoleUnitData>());
    }

    protected override void BeforeRecordsLoad(CreatedRoleUnitData role, ITazuUnit unit)
    {
        if (unit.GetTargetBehaviourDecorator<TazuHolderRoleNew>() is { BehaviourDirty: { } record } body)
        {
            Events.INIT_HUMAN_DIRTY.Send(new(record, role.SaveInd));
            // Skipped for CustomCreatedRoleData, which inherits this hook but has another
            // RoleType.
            if (RoleType == ERoleType.INIT_CREATED_ROLE && body is TazuHolderRoleHuman human) human.Record.Claim(human);
            body.SetDirty(true);    // only a record that the manager has is applied
        }
        // A rebuilt human arrives without a row and gets the first of OwnRows with its unit id; a
        // row set by Build stays.
        role.RoleCfg ??= OwnRows.FirstOrDefault(row => row.tazuUnitId == unit.TazuUnitCfg.id);    // its body only knows its figure
        TazuRolesManager.Instance.AllCreatedRoleDict[role.SaveInd] = unit;
    }
}
