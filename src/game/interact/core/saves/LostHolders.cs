using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Brings back things whose saved holder doesn't exist any more, because an update of the content has removed its unit or made another
/// kind of holder of it. They are reset; what was made in play, or belonged in that holder, falls to the floor.
/// </summary>
sealed class LostHolders
{
    readonly Queue<(AbsTazuDirty Record, int Content)> stranded = [];

    static TazuInteractManager Manager => TazuInteractManager.Instance;

    /// <summary>Notes the contents of those records that belong to none of the unit's behaviours.</summary>
    /// <param name="behaviours">The behaviours in the unit's row; none when the row is gone.</param>
    public void Note(UnitDirtyData unit, params int[] behaviours)
    {
        foreach (var (behaviourId, record) in unit.DirtyDatas)
        {
            if (behaviours.Contains(behaviourId) || record is PeopleChangeSceneDirty or not AbsTazuDirty) continue;
            var holder = (AbsTazuDirty)record;
            foreach (var content in holder.Contents) stranded.Enqueue((holder, content.InsId));
        }
    }

    /// <summary>Call it when the scene's holders are built. A thing that can't be built stays in its record.</summary>
    public void ResetContents(ITazuScene scene)
    {
        while (stranded.TryDequeue(out var lost))
        {
            if (!TazuIndex.TryFindIndByInsId(lost.Content, out var index)) continue;
            var isElsewhere = AbsTazuDirty.IsRole(index.Uid) || Manager.UnitOf(index.InsId) != null;
            var unit = isElsewhere ? null : AbsTazuDirty.Rebuild(index.InsId, index.Uid, scene);
            if (isElsewhere || unit != null) lost.Record.DropContent(index.InsId);
            if (unit == null) continue;

            Log.Info($"unit {index} of row {index.Uid} has lost its holder, and is reset");
            unit.LoadDefUnitRotAndScaleData();
            unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.FallOff();
            if (HasHome(index)) Events.TRY_ROLLBACK_TARGET_UNIT.Send(index);
        }
    }

    /// <summary>Whether a reset brings the unit back instead of deleting it.</summary>
    static bool HasHome(TazuIndex unit)
    {
        if (TazuIndex.SceneIndDict.Values.Any(roots => roots.Contains(unit.InsId))) return true;
        return Manager.DefRollbackData.Find(unit.InsId) is { } place
            && TazuIndex.TryFindIndByInsId(place.Parent, out var holder)
            && DataManager.Instance.GetTazuUnitItemByID(holder.Uid) != null;
    }
}
