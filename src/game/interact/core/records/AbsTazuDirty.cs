using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of all records. Their public fields are what is saved; a behaviour reads and writes them itself as things
/// happen.
/// </summary>
public abstract class AbsTazuDirty(int behaviourID) : ITazuDirty
{
    public EDirtyType DirtyType { get; } = new BehaviourId(behaviourID).DirtyType;

    public int BehaviourID { get; } = behaviourID;

    /// <summary>The other units that it remembers. Where it knows only their numbers, they have no row.</summary>
    internal virtual IEnumerable<TazuIndex> Others => [];

    internal virtual bool Remembers(TazuIndex other) => Others.Contains(other);

    /// <summary>
    /// The record, new or loaded, becomes part of the running game. Whatever reaches beyond the record, such as a
    /// listener, starts here and not in the constructor: the check of a save constructs records too.
    /// </summary>
    protected internal virtual void JoinGame() { }

    public virtual void Dispose() { }

    public virtual void LoadFromDirty(ITazuUnit layer) => (layer as TazuBehaviourDecoratorBase)?.RestoreState();

    public virtual void SetDirtyFromUnit(ITazuUnit layer) { }

    public virtual bool ContainsUnitDirty(int insId) => false;

    public virtual void RemoveUnitDirty(int insId) { }

    public virtual void AddDirtyByRollback(TazuIndex target, UnitRollbackData rollback) { }

    /// <summary>Whether a unit's row is that of a character.</summary>
    internal static bool IsRole(int unitId) =>
        DataManager.Instance.p_tazuRole?.Dict.Values.Any(role => role.tazuUnitId == unitId && role.isRealRole == 1) ?? false;

    /// <summary>The unit that a record remembers by its number and its row.</summary>
    internal static ITazuUnit? BringBack(int insId, int unitId, ITazuScene? scene)
    {
        if (TazuIndex.TryFindIndByInsId(insId, out var index) && index.Uid == unitId) return GenerateTazuUnitWithDirty(unitId, scene, index);
        Log.Error($"a record takes unit {insId} for one of row {unitId}");
        return null;
    }

    /// <summary>Builds a unit again that a record remembers, with its own saved state.</summary>
    public static ITazuUnit? GenerateTazuUnitWithDirty(int unitId, ITazuScene? scene, TazuIndex? index = null)
    {
        // An update may have taken it out of the game: that the save still knows of it is no fault.
        if (index != null && DataManager.Instance.p_tazuUnit?.Dict.ContainsKey(unitId) == false) return null;

        if (IsRole(unitId))
        {
            var role = index is { } known ? TazuInteractManager.RolePanel?.AddRoleToScene(known.InsId, scene) : null;
            if (role == null) Log.Error($"创建角色为空 {index} {unitId}");
            return role;
        }
        var unit = TazuInteractUtils.Instance.GenerateNewUnit(unitId, scene, index, ifSceneUnit: true);
        if (unit != null) TazuInteractUtils.Instance.AddDirtyData(unit);
        return unit;
    }
}

/// <summary>Records of custom behaviours.</summary>
public abstract class AbsCustomDirty(int behaviourID) : AbsTazuDirty(behaviourID);

/// <summary>Records of draggers.</summary>
public abstract class AbsDraggerDirty(int behaviourID) : AbsTazuDirty(behaviourID);

/// <summary>Records of placers.</summary>
public abstract class AbsPlacerDirty(int behaviourID) : AbsTazuDirty(behaviourID);

/// <summary>Records of behaviours that take a unit back when it is reset.</summary>
public abstract class AbsRollbackDirty(int behaviourID) : AbsTazuDirty(behaviourID);
