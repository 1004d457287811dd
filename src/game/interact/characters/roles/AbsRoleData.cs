using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the groups of characters. Each character is built once, outside all scenes, and lives on from there.</summary>
public abstract class AbsRoleData<T> : IRoleData<T> where T : AbsRoleUnitData
{
    /// <summary>What the group listens to, until the world is wiped.</summary>
    protected Listeners Listeners { get; }

    protected AbsRoleData()
    {
        Listeners = new Listeners(this);
        AddEvent();
    }

    public abstract ERoleType RoleType { get; }

    public IEnumerable<T> AllRoles => Met;

    public IEnumerable<T> TotalRoles => Built;

    protected List<T> Met { get; } = [];

    /// <summary>The same as <see cref="Met"/>, but for groups in which somebody waits to be met.</summary>
    protected virtual List<T> Built => Met;

    protected virtual void AddEvent() { }

    public void RemoveEvent() => Listeners.End();

    // Saving

    public string GetSaveTag() => RoleType.ToString();

    public abstract string GetSaveData();

    public abstract void LoadSaveData(string val);

    public abstract void LoadDefData();

    // Building

    /// <summary>Builds a character from its row; null when the row is only a pattern.</summary>
    protected T? Build(tazuRoleItem row, T role)
    {
        if (row.isRealRole != 1) return null;
        role.RoleCfg = row;
        return Bring(role, row.tazuUnitId, index: null);
    }

    /// <summary>Builds a character again that was there before; null when nobody remembers who it was.</summary>
    protected T? Rebuild(int insId, T role) => TazuIndex.TryFindIndByInsId(insId, out var index) ? Bring(role, index.Uid, index) : null;

    protected T? Bring(T role, int unitId, TazuIndex? index)
    {
        if (TazuInteractUtils.Instance.GenerateNewUnit(unitId, scene: null, index, ifSceneUnit: false) is not { } unit) return null;
        role.RoleInstance = unit;
        unit.LoadDefUnitRotAndScaleData();
        BeforeItDresses(role, unit);
        TazuInteractUtils.Instance.AddDirtyData(unit);
        role.RoleCfg ??= unit.GetTargetBehaviourDecorator<TazuHolderRoleNew>()?.TazuRoleCfg;
        unit.ReOrder(GameConfig.TAZU_ROLE_UI_BASE_ORDER, true);
        role.HideRole();
        return role;
    }

    /// <summary>A unit is there, but has nothing in its hands and nothing on yet.</summary>
    protected virtual void BeforeItDresses(T role, ITazuUnit unit) { }

    protected bool Has(tazuRoleItem row) => FindRoleUnitByUnitId(row.tazuUnitId) != null;

    // Finding

    public T? FindRoleUnitByUnitId(int uid) => Built.Find(role => role.RoleInstance?.TazuUnitCfg.id == uid);

    public T? FindRoleUnitByIndex(TazuIndex index) => Built.Find(role => role.RoleInstance?.UnitIndex == index);

    public virtual void ReGeneratorRoles(UICreateRole.DRoleChange rchange) { }

    public virtual void RegenerateRoleFinishHandle() { }

    // The end

    public void Dispose()
    {
        RemoveEvent();
        Met.ContainerClear();
    }

    public void ClearAll()
    {
        foreach (var role in Built) role.DelRole();
        Built.Clear();
        Met.Clear();
    }
}
