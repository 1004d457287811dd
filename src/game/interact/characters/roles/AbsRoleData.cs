using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the groups of characters. Each character is built once, outside any scene, and then parked.</summary>
public abstract class AbsRoleData<T> : IRoleData<T> where T : AbsRoleUnitData
{
    /// <summary>The group's event subscriptions; they end when the world is wiped.</summary>
    protected Listeners Listeners { get; }

    protected AbsRoleData()
    {
        Listeners = new Listeners(this);
        Init();
        AddEvent();
    }

    public abstract ERoleType RoleType { get; }

    public IEnumerable<T> AllRoles => Listed;

    public IEnumerable<T> TotalRoles => Built;

    protected List<T> Listed { get; } = [];

    /// <summary>The same list as <see cref="Listed"/>, except in groups that have unlisted characters.</summary>
    protected virtual List<T> Built => Listed;

    /// <summary>Hook: runs in the constructor, before the group subscribes to events.</summary>
    protected virtual void Init() { }

    protected virtual void AddEvent() { }

    public void RemoveEvent() => Listeners.End();

    // Saving

    public string GetSaveTag() => RoleType.ToString();

    public abstract string GetSaveData();

    public abstract void LoadSaveData(string val);

    public abstract void LoadDefData();

    // Building

    /// <summary>Builds a character from its row; null when the row is not a real character.</summary>
    protected T? Build(tazuRoleItem row, T role)
    {
        if (row.isRealRole != 1) return null;
        role.RoleCfg = row;
        return Pool(role, row.tazuUnitId, index: null);
    }

    /// <summary>Rebuilds a saved character; null when its identity is unknown.</summary>
    protected T? Rebuild(int insId, T role) =>
        TazuIndex.TryFindIndByInsId(insId, out var index) ? Pool(role, index.Uid, index) : null;

    /// <summary>Builds a character's unit, applies its saved records, and parks it.</summary>
    protected T? Pool(T role, int unitId, TazuIndex? index)
    {
        if (TazuInteractUtils.Instance.GenerateNewUnit(unitId, scene: null, index, ifSceneUnit: false) is not { } unit) return null;
        role.RoleInstance = unit;
        unit.LoadDefUnitRotAndScaleData();
        BeforeRecordsLoad(role, unit);
        TazuInteractUtils.Instance.AddDirtyData(unit);
        role.RoleCfg ??= unit.GetTargetBehaviourDecorator<TazuHolderRoleNew>()?.TazuRoleCfg;
        unit.ReOrder(GameConfig.TAZU_ROLE_UI_BASE_ORDER, true);
        role.HideRole();
        if (RoleType != ERoleType.INIT_ANIMAL_ROLE) Events.UPDATE_HOLDER_DIRTYVALID_STATE.Send(new(unit.UnitIndex, true));
        return role;
    }

    /// <summary>Hook: the unit is built, but its saved things and garments are not yet put on.</summary>
    protected virtual void BeforeRecordsLoad(T role, ITazuUnit unit) { }

    /// <summary>The rows of the role table, among those given, of which the group has built no character yet.</summary>
    protected List<tazuRoleItem> RowsNotBuilt(IEnumerable<int> roleIds) =>
    [
        .. roleIds
            .Where(id => !Built.Exists(role => role.RoleCfg?.id == id))
            .Select(id => DataManager.Instance.p_tazuRole?.Dict.GetValueOrDefault(id))
            .OfType<tazuRoleItem>(),
    ];

    // Finding

    public T? FindRoleUnitByUnitId(int uid) => Built.Find(role => role.RoleInstance?.TazuUnitCfg.id == uid);

    public T? FindRoleUnitByIndex(TazuIndex index) => Built.Find(role => role.RoleInstance?.UnitIndex == index);

    public virtual void ReGeneratorRoles(UICreateRole.DRoleChange rchange) { }

    public virtual void RegenerateRoleFinishHandle() { }

    // Disposal

    public void Dispose()
    {
        RemoveEvent();
        Listed.ContainerClear();
    }

    public void ClearAll()
    {
        foreach (var role in Built) role.DelRole();
        Built.Clear();
        Listed.Clear();
    }
}
