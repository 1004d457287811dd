using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of all save records. The public fields are what is saved; the behaviour reads them when it starts, and writes
/// them when its state changes.
/// </summary>
public abstract class AbsTazuDirty(int behaviourID) : ITazuDirty
{
    public EDirtyType DirtyType { get; } = new BehaviourId(behaviourID).DirtyType;

    public int BehaviourID { get; } = behaviourID;

    /// <summary>
    /// The units that loading this record builds. The check of a save counts them, so every record that names such units
    /// lists them here. <see cref="TazuIndex.Uid"/> is 0 where the record has only the instance number.
    /// </summary>
    internal virtual IEnumerable<TazuIndex> Contents => [];

    /// <summary>Takes a unit out of <see cref="Contents"/>, also where <see cref="RemoveUnitDirty"/> leaves it in.</summary>
    internal virtual void DropContent(int insId) => RemoveUnitDirty(insId);

    /// <summary>
    /// The record, new or loaded, becomes part of the running game. Whatever reaches beyond the record, such as a
    /// listener, starts here and not in the constructor: the check of a save constructs records too.
    /// </summary>
    protected internal virtual void JoinGame() { }

    /// <summary>The record that the unit keeps once this one has joined the game: another, if several units share one.</summary>
    internal virtual ITazuDirty Shared => this;

    public virtual void Dispose() { }

    public virtual void LoadFromDirty(ITazuUnit layer) => (layer as TazuBehaviourDecoratorBase)?.RestoreState();

    public virtual void SetDirtyFromUnit(ITazuUnit layer) { }

    public virtual bool ContainsUnitDirty(int insId) => false;

    public virtual void RemoveUnitDirty(int insId) { }

    public virtual void AddDirtyByRollback(TazuIndex target, UnitRollbackData rollback) { }

    /// <summary>Whether a unit's row is that of a character.</summary>
    internal static bool IsRole(int unitId) =>
        DataManager.Instance.p_tazuRole?.Dict.Values.Any(role => role.tazuUnitId == unitId && role.isRealRole == 1) ?? false;

    /// <summary>Builds a unit that a record names by its instance number and its row.</summary>
    internal static ITazuUnit? Rebuild(int insId, int unitId, ITazuScene? scene) =>
        GenerateTazuUnitWithDirty(unitId, scene, TazuIndex.TryFindIndByInsId(insId, out var index) ? index : default(TazuIndex?));

    /// <summary>Builds a saved unit and applies its own records. A character is not built, but fetched from the strip.</summary>
    public static ITazuUnit? GenerateTazuUnitWithDirty(int unitId, ITazuScene? scene, TazuIndex? index = null)
    {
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

/// <summary>Records of rollback behaviours.</summary>
public abstract class AbsRollbackDirty(int behaviourID) : AbsTazuDirty(behaviourID);
