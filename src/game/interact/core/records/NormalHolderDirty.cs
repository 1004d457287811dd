using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>What a holder holds, and where.</summary>
public class NormalHolderDirty(int behaviourID) : AbsHolderDirty(behaviourID)
{
    /// <summary>Stands for a unit that lies in none of the holder's areas.</summary>
    public const int REMOVE_HOLDER_ID = -1;

    /// <summary>By instance number: the unit's row, the area it lies in, and where in that area.</summary>
    public OrderedDictionary<int, KValue<int, int, Vector3>> PosDirty = [];

    internal override IEnumerable<TazuIndex> Others => PosDirty
        .Where(content => content.Value.value1 != REMOVE_HOLDER_ID)
        .Select(content => new TazuIndex { InsId = content.Key, Uid = content.Value.key });

    /// <summary>An entry that takes it for a unit of another row is damaged, and won't bring it back.</summary>
    internal override bool Remembers(TazuIndex other) => PosDirty.TryGetValue(other.InsId, out var content) && content.key == other.Uid;

    public override void SetDirtyFromUnit(ITazuUnit layer)
    {
        if (setTarUnit is { } target && layer is TazuHolderDecorator holder)
        {
            PosDirty.Remove(target.UnitIndex.InsId);
            if (holder.ContainedUnits.TryGetValue(target.UnitIndex, out var holdId))
                PosDirty.Add(target.UnitIndex.InsId, new(target.TazuUnitCfg.id, holdId, PlaceIn(holder.UsedHoldRootDict[holdId], target)));
        }
    }

    Vector3 PlaceIn(Node area, ITazuUnit target)
    {
        var place = TempDropPos ?? target.UnitView.TrsTazu.Position;
        return new Vector3(area.PointToLocal(place.AsVector2()), place.Z - area.Position.Z);
    }

    public override void SetRemovedDirty(ITazuUnit holder, ITazuUnit target)
    {
        var insId = target.UnitIndex.InsId;
        if (!PosDirty.Remove(insId, out var entry)) return;
        TazuInteractManager.Instance.LooseUnits.NoteLastPlace(target, holder, RecordAgain);

        Action? RecordAgain()
        {
            var capacity = holder.GetTargetBehaviourDecorator<TazuHolderDecorator>()!.HolderBehaviourCfg.containedNum;
            if (capacity >= 0 && PosDirty.Count >= capacity) return null;
            PosDirty[insId] = entry;
            return () => PosDirty.Remove(insId);
        }
    }

    public override bool ContainsUnitDirty(int insId) => PosDirty.ContainsKey(insId);

    public override void RemoveUnitDirty(int insId) => PosDirty.Remove(insId);

    public override void LoadFromDirty(ITazuUnit layer)
    {
        if (layer is TazuHolderDecorator holder)
            foreach (var (insId, content) in PosDirty.ToArray())
                if (content.value1 != REMOVE_HOLDER_ID && !PutBack(holder, insId, content)) PosDirty.Remove(insId);
        base.LoadFromDirty(layer);
    }

    /// <summary>False when the unit can't come: who claims that it is here would keep it from where it belongs.</summary>
    static bool PutBack(TazuHolderDecorator holder, int insId, KValue<int, int, Vector3> content)
    {
        var unit = BringBack(insId, content.key, holder.UnitInScene);
        if (unit?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } placer) return false;
        unit.LoadDefUnitRotAndScaleData();
        var area = holder.UsedHoldRootDict.GetValueOrDefault(content.value1) ?? holder.UnitView.TrsTazu;
        var place = new Vector3(area.PointToWorld(content.value2.AsVector2()), area.Position.Z + content.value2.Z);
        holder.ifLoadDirtyState = true;
        holder.SetPlacerOnHolder(placer, content.value1, place, ifOrder: false, ifImmediately: true);
        holder.ifLoadDirtyState = false;
        return true;
    }

    public override void LoadInitPlacers(TazuHolderDecorator holder)
    {
        var root = TazuBehaviourDecoratorBase.DefRollbackData;
        holder.DefaultRollbackDict = root.Find(holder.UnitIndex.InsId);
        if (holder.HolderBehaviourCfg.defaultHoldedPlacers.Length == 0) return;
        var places = holder.DefaultRollbackDict ??= new UnitRollbackData { insId = holder.UnitIndex.InsId, Parent = root.insId };
        foreach (var content in holder.HolderBehaviourCfg.defaultHoldedPlacers)
        {
            var (unitCfgId, holdId, place) = Read(content);
            var index = TazuRolesManager.Instance.FindRoleUnitByUnitId(unitCfgId)?.RoleInstance?.UnitIndex ?? TazuIndex.CreateNew(unitCfgId);
            PosDirty[index.InsId] = new(unitCfgId, holdId, place);

            var home = root[index.InsId] ?? places[index.InsId] ?? new UnitRollbackData { insId = index.InsId };
            (home.Parent, home.sceneId, home.holdId, home.localPos) = (places.insId, holder.UnitInScene?.TazuSceneCfg.id ?? 0, holdId, place);
            places[index.InsId] = home;
        }
        root[holder.UnitIndex.InsId] = places;
    }

    /// <summary>Reads "unit:area" or "unit:area|x,y,z". In an area that is no point, the place must be given.</summary>
    static (int UnitCfgId, int HoldId, Vector3 Place) Read(string content)
    {
        var (what, where) = content.Split('|') is [var first, var second] ? (first, second) : (content, "");
        var parts = what.Split(':');
        var holdId = int.Parse(parts[1], CultureInfo.InvariantCulture);
        if (holdId == HoldId.Polygon && where == "") throw new FormatException($"\"{content}\" needs a place, as in \"{content}|0,0,0\"");
        return (int.Parse(parts[0], CultureInfo.InvariantCulture), holdId, Extensions.String2Vec3(where.Replace(',', ';')));
    }

    public override void AddDirtyByRollback(TazuIndex target, UnitRollbackData rollback)
    {
        if (rollback[target.InsId] is { } place) PosDirty.TryAdd(target.InsId, new(target.Uid, place.holdId, place.localPos));
    }

    public override void Dispose() => PosDirty.Clear();
}
