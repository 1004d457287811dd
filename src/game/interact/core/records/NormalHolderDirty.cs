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

    internal override IEnumerable<int> Others => PosDirty.Keys;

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
        return new Vector3(area.PointToLocal(new Vector2(place.X, place.Y)), place.Z - area.Position.Z);
    }

    public override void SetRemovedDirty(ITazuUnit holder, ITazuUnit target) => RemoveUnitDirty(target.UnitIndex.InsId);

    public override bool ContainsUnitDirty(int insId) => PosDirty.ContainsKey(insId);

    public override void RemoveUnitDirty(int insId) => PosDirty.Remove(insId);

    public override void LoadFromDirty(ITazuUnit layer)
    {
        if (layer is TazuHolderDecorator holder)
            foreach (var (insId, content) in PosDirty.ToArray())
                if (content.value1 != REMOVE_HOLDER_ID) PutBack(holder, insId, content);
        base.LoadFromDirty(layer);
    }

    static void PutBack(TazuHolderDecorator holder, int insId, KValue<int, int, Vector3> content)
    {
        var unit = BringBack(insId, content.key, holder.UnitInScene);
        if (unit?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } placer) return;
        unit.LoadDefUnitRotAndScaleData();
        var area = holder.UsedHoldRootDict.GetValueOrDefault(content.value1) ?? holder.UnitView.TrsTazu;
        var place = new Vector3(area.PointToWorld(new Vector2(content.value2.X, content.value2.Y)), area.Position.Z + content.value2.Z);
        holder.ifLoadDirtyState = true;
        holder.SetPlacerOnHolder(placer, content.value1, place, ifOrder: false, ifImmediately: true);
        holder.ifLoadDirtyState = false;
    }

    public override void LoadInitPlacers(TazuHolderDecorator holder)
    {
        if (holder.HolderBehaviourCfg.defaultHoldedPlacers.Length == 0) return;
        var root = TazuBehaviourDecoratorBase.DefRollbackData;
        var places = root.Find(holder.UnitIndex.InsId) ?? new UnitRollbackData { insId = holder.UnitIndex.InsId, Parent = root.insId };
        if (places.Childs.Count > 0)
        {
            TakeBackWhatIsNowhere(holder.DefaultRollbackDict = places);
            return;
        }
        foreach (var content in holder.HolderBehaviourCfg.defaultHoldedPlacers)
        {
            var (unitCfgId, holdId, place) = Read(content);
            var insId = TazuRolesManager.Instance.FindRoleUnitByUnitId(unitCfgId)?.RoleInstance?.UnitIndex.InsId ?? TazuIndex.CreateNew(unitCfgId).InsId;
            PosDirty[insId] = new(unitCfgId, holdId, place);
            places[insId] = new UnitRollbackData
            {
                insId = insId, localPos = place, holdId = holdId, Parent = places.insId, sceneId = holder.UnitInScene?.TazuSceneCfg.id ?? 0,
            };
        }
        root[holder.UnitIndex.InsId] = holder.DefaultRollbackDict = places;
    }

    /// <summary>The holder was reset. What belongs into it may have stayed where it was carried.</summary>
    void TakeBackWhatIsNowhere(UnitRollbackData places)
    {
        foreach (var (insId, place) in places.Childs)
            if (TazuIndex.TryFindIndByInsId(insId, out var index) && !TazuInteractUtils.IsSomewhere(index)) PosDirty[insId] = new(index.Uid, place.holdId, place.localPos);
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
