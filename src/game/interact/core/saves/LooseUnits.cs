using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>
/// Keeps units that no holder has, because they are on a finger or in flight, from being left out of a save. Such a
/// unit is recorded at its last holder, or on the nearest floor when that holder is gone or full.
/// </summary>
sealed class LooseUnits
{
    readonly Dictionary<int, (TazuHolderDecorator Holder, Func<Action?> RecordAgain)> lastPlaces = [];

    static TazuInteractManager Manager => TazuInteractManager.Instance;

    /// <summary>A record calls this when it drops the entry of a unit that leaves its holder.</summary>
    /// <param name="recordAgain">Puts the entry back and returns how to undo that; returns null when the place is taken.</param>
    public void NoteLastPlace(ITazuUnit unit, ITazuUnit holder, Func<Action?> recordAgain)
    {
        if (holder.GetTargetBehaviourDecorator<TazuHolderDecorator>() is { } layer) lastPlaces[unit.UnitIndex.InsId] = (layer, recordAgain);
    }

    /// <summary>For a unit that stays loose: it is recorded on the nearest floor.</summary>
    public void ForgetLastPlace(TazuIndex unit) => lastPlaces.Remove(unit.InsId);

    public void ForgetLastPlaces() => lastPlaces.Clear();

    /// <summary>Writes every loose unit of the current scene into a holder's record. Returns how to take them out again.</summary>
    public Action RecordAll()
    {
        Action undo = () => { };
        var recordedAt = new Dictionary<int, int>();
        foreach (var placer in Find())
        {
            foreach (var (holder, record) in PlacesFor(placer))
            {
                if (holder.ifDisposed || WasReset(holder) || IsInside(holder.UnitIndex.InsId, placer.UnitIndex.InsId, recordedAt)) continue;
                if (record() is not { } takeOut) continue;
                recordedAt[placer.UnitIndex.InsId] = holder.UnitIndex.InsId;
                undo += takeOut;
                break;
            }
        }
        return undo;
    }

    /// <summary>
    /// Corrects the records of units that were thrown out of a holder while the scene was loaded, when holders record
    /// nothing. That happens when a reset in another scene has returned a unit to a seat or a mannequin that was taken.
    /// </summary>
    public static void RecordEvicted(ITazuScene scene)
    {
        var evicted = new List<ITazuUnit>();
        foreach (var holder in scene.SceneUnitDict.Values)
        {
            var record = holder.GetTargetBehaviourDecorator<TazuHolderDecorator>()?.BehaviourDirty as AbsHolderDirty;
            if (record is not (NormalHolderDirty or RoleHolderDirty) or PeopleChangeSceneDirty) continue;
            foreach (var index in record.Contents.ToArray())
            {
                var isHeld = Manager.RollbackGraph.SourceOf(index.InsId) == holder.UnitIndex.InsId;
                if (isHeld || !scene.SceneUnitDict.TryGetValue(index, out var unit)) continue;
                record.RemoveUnitDirty(index.InsId);
                evicted.Add(unit);
            }
        }
        if (evicted.Count == 0) return;

        var recorded = RecordedIn(scene);
        foreach (var unit in evicted.Where(unit => !recorded.Contains(unit.UnitIndex)))
            unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.FallOff();    // once more, now that the floor records
    }

    /// <summary>A character may be recorded in other scenes as well, so only this scene's records count.</summary>
    static HashSet<TazuIndex> RecordedIn(ITazuScene scene) => [.. scene.SceneUnitDict.Values.SelectMany(unit => unit.DirtyData.Contents)];

    static List<TazuPlacerDecoratorBase> Find()
    {
        if (Manager.CurScene is not { } scene) return [];
        var loose = scene.SceneUnitDict.Values
            .Where(unit => Manager.RollbackGraph.SourceOf(unit.UnitIndex.InsId) == null)
            .Select(unit => unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()).OfType<TazuPlacerDecoratorBase>().ToList();
        var recorded = RecordedIn(scene);
        return loose.FindAll(placer => !recorded.Contains(placer.UnitIndex));
    }

    IEnumerable<(TazuHolderDecorator Holder, Func<Action?> Record)> PlacesFor(TazuPlacerDecoratorBase placer)
    {
        if (lastPlaces.TryGetValue(placer.UnitIndex.InsId, out var last)) yield return last;
        if (placer.UnitInScene!.OrderUnitDict.ContainsKey(placer.UnitIndex)) yield break;    // its scene builds a root
        if (AbsTazuDirty.IsRole(placer.TazuUnitCfg.id)) yield break;    // a character without a place waits on the strip

        var here = placer.UnitView.TrsTazu.Position.AsVector2();
        var landings = TazuHolderDropperCatcherBase.AllDropperCathcer.Values
            .Where(floor => floor.CanBeSearched(placer.Outermost))
            .Select(floor => (Floor: floor, Point: floor.GetTheLatestPointByDropper(placer, here)));
        foreach (var (floor, point) in landings.OrderBy(landing => Vector2.DistanceSquared(here, landing.Point)))
            yield return (floor, () => RecordOnFloor(placer, floor, point));
    }

    static Action? RecordOnFloor(TazuPlacerDecoratorBase placer, TazuHolderDecorator floor, Vector2 point)
    {
        if (floor.BehaviourDirty is not NormalHolderDirty record) return null;
        if (!floor.UsedHoldRootDict.TryGetValue(HoldId.Polygon, out var area)) return null;
        var place = point - placer.DropNodeOffset * placer.UnitView.TrsTazu.Scale.AsVector2();
        record.PosDirty[placer.UnitIndex.InsId] = new(placer.TazuUnitCfg.id, HoldId.Polygon, new Vector3(area.PointToLocal(place), 0));
        return () => record.PosDirty.Remove(placer.UnitIndex.InsId);
    }

    /// <summary>A reset has dropped the holder's records, so nothing more that is written into them would be saved.</summary>
    static bool WasReset(TazuHolderDecorator holder) =>
        Manager.UnitDirtyDict.GetValueOrDefault(holder.UnitIndex.InsId) != holder.DirtyData;

    /// <summary>With two fingers a child can put a holder into the unit that came out of it; recording both would make a ring.</summary>
    static bool IsInside(int holder, int unit, Dictionary<int, int> recordedAt)
    {
        if (holder == unit) return true;
        var outer = recordedAt.TryGetValue(holder, out var recorded) ? recorded : Manager.RollbackGraph.SourceOf(holder);
        return outer is { } next && IsInside(next, unit, recordedAt);
    }
}
