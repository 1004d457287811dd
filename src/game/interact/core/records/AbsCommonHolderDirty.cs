using System.Globalization;
using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Base of the holder records that keep a map of their contents, and rebuild those units when they are loaded.</summary>
/// <typeparam name="T">One entry of the map, as it is saved.</typeparam>
public abstract class AbsCommonHolderDirty<T>(int behaviourID) : AbsHolderDirty(behaviourID) where T : class
{
    /// <summary>The hold id of an entry whose unit is not placed. Loading skips such an entry.</summary>
    public const int REMOVE_HOLDER_ID = -1;

    /// <summary>The contents, by instance number.</summary>
    public OrderedDictionary<int, T> PosDirty = [];

    /// <summary>The entry of an instance number; null when there is none.</summary>
    [System.Diagnostics.CodeAnalysis.DisallowNull]
    public virtual T? this[int insId]
    {
        get => PosDirty.GetValueOrDefault(insId);
        set => PosDirty[insId] = value;
    }

    internal override IEnumerable<TazuIndex> Contents =>
        from entry in PosDirty
        let content = Unpack(entry.Value)
        where content.HoldId != REMOVE_HOLDER_ID
        select new TazuIndex { InsId = entry.Key, Uid = content.UnitId };

    protected abstract T Pack(Content content);

    protected abstract Content Unpack(T entry);

    public override bool ContainsUnitDirty(int insId) => PosDirty.ContainsKey(insId);

    public override void RemoveUnitDirty(int insId) => PosDirty.Remove(insId);

    public override void Dispose() => PosDirty.Clear();

    // Recording

    public override void DefaultSetDirtyFromUnit(TazuPlacerDecoratorBase unit, Vector3 place)
    {
        PosDirty.Remove(unit.UnitIndex.InsId);    // the entry that came last is loaded last
        var root = unit.PlacerHolder!.UsedHoldRootDict[unit.CurHoldedId];
        var inRoot = new Vector3(root.PointToLocal(place.AsVector2()), place.Z - root.Position.Z);
        this[unit.UnitIndex.InsId] = Pack(new(unit.TazuUnitCfg.id, unit.CurHoldedId, inRoot));
    }

    public override void SetRemovedDirty(ITazuUnit holder, ITazuUnit target) => DefaultSetRemovedDirty(holder, target);

    /// <summary>Drops a unit's entry, and notes it for a save that comes before the unit has found another holder.</summary>
    protected void DefaultSetRemovedDirty(ITazuUnit holder, ITazuUnit target)
    {
        var insId = target.UnitIndex.InsId;
        if (!PosDirty.Remove(insId, out var entry)) return;
        TazuInteractManager.Instance.LooseUnits.NoteLastPlace(target, holder, RecordAgain);

        Action? RecordAgain()
        {
            if (holder.GetTargetBehaviourDecorator<TazuHolderDecorator>() is not { } layer || IsFull(layer)) return null;
            PosDirty[insId] = entry;
            return () => PosDirty.Remove(insId);
        }
    }

    /// <summary>Whether the holder couldn't be loaded with one entry more.</summary>
    protected virtual bool IsFull(TazuHolderDecorator holder) =>
        holder.HolderBehaviourCfg.containedNum is >= 0 and var capacity && PosDirty.Count >= capacity;

    // Loading

    /// <summary>Rebuilds the saved contents and places them in the holder. An entry whose unit can't be built is skipped.</summary>
    protected void DefaultLoadFromDirty(ITazuUnit unit)
    {
        if (unit.GetTargetBehaviourDecorator<TazuHolderDecorator>() is not { } holder) return;
        foreach (var (insId, entry) in PosDirty.ToArray())
        {
            var (unitId, holdId, place) = Unpack(entry);
            if (holdId == REMOVE_HOLDER_ID || Rebuild(insId, unitId, holder.UnitInScene) is not { } held) continue;
            held.LoadDefUnitRotAndScaleData();
            if (held.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } placer) continue;

            var root = holder.UsedHoldRootDict.GetValueOrDefault(holdId) ?? holder.UnitView.TrsTazu;
            var worldpos = new Vector3(root.PointToWorld(place.AsVector2()), root.Position.Z + place.Z);
            SetPlacerOnHolder(holder, placer, holdId, worldpos, ifOrder: false, ifImmediately: true);
        }
    }

    /// <summary>Places a rebuilt unit at once and without reordering, whatever the two flags say.</summary>
    protected virtual void SetPlacerOnHolder(
        TazuHolderDecorator holder, TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        holder.ifLoadDirtyState = true;
        holder.SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder: false, ifImmediately: true);
        holder.ifLoadDirtyState = false;
    }

    // Default contents

    public override void LoadInitPlacers(TazuHolderDecorator holder) => DefLoadInitPlacers(holder);

    /// <summary>Gives each default content of the holder's row an identity, an entry, and a node in the default-placement tree.</summary>
    protected void DefLoadInitPlacers(TazuHolderDecorator holder)
    {
        foreach (var content in holder.HolderBehaviourCfg.defaultHoldedPlacers.Select(Content.Parse))
        {
            var character = TazuRolesManager.Instance.FindRoleUnitByUnitId(content.UnitId)?.RoleInstance;
            var insId = (character?.UnitIndex ?? TazuIndex.CreateNew(content.UnitId)).InsId;
            this[insId] = Pack(content);
            AddDefaultPlace(holder, insId, content.HoldId, content.Place);
        }
    }

    public override void AddDirtyByRollback(TazuIndex target, UnitRollbackData rollback) => DefAddDirtyByRollback(target, rollback);

    /// <summary>Records a unit at its default place below the holder's node, unless the unit has an entry already.</summary>
    protected virtual void DefAddDirtyByRollback(TazuIndex target, UnitRollbackData parent)
    {
        if (parent[target.InsId] is { } place) PosDirty.TryAdd(target.InsId, Pack(new(target.Uid, place.holdId, place.localPos)));
    }

    /// <summary>What an entry says: the unit's row, the hold root under which it lies, and its position in that root's space.</summary>
    protected readonly record struct Content(int UnitId, int HoldId, Vector3 Place)
    {
        /// <summary>Reads "unit:holdId" or "unit:holdId|x,y,z" from a holder's row. A polygon hold needs the position.</summary>
        public static Content Parse(string text)
        {
            var (ids, place) = text.Split('|') is [var first, var second] ? (first, second) : (text, "");
            var numbers = Array.ConvertAll(ids.Split(':'), number => int.Parse(number, CultureInfo.InvariantCulture));
            if (numbers[1] == Interact.HoldId.Polygon && place == "")
                throw new FormatException($"\"{text}\" needs a place, as in \"{text}|0,0,0\"");
            return new Content(numbers[0], numbers[1], Extensions.String2Vec3(place.Replace(',', ';')));
        }
    }
}
