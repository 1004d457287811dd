using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Finds entries for a live unit in the record of a holder that the unit has left. Such an entry is a fault of that
/// holder. It would put the unit into two holders, and every save would be refused until the game is closed.
/// </summary>
static class StaleEntries
{
    static TazuInteractManager Manager => TazuInteractManager.Instance;

    /// <summary>Removes and logs the entries. Call it while the scene's units are alive: they know their true holders.</summary>
    public static void Drop()
    {
        var stale =
            from unit in Manager.UnitDirtyDict.Values
            from record in unit.DirtyDatas.Values.OfType<AbsTazuDirty>()
            where record is not PeopleChangeSceneDirty    // paired holders share their contents
            from held in record.Contents
            where IsRecordedAtAnother(held.InsId, unit.InsId)
            select (Holder: unit.InsId, Record: record, Held: held.InsId);

        foreach (var (holder, record, held) in stale.ToList())
        {
            record.DropContent(held);
            Log.Fault(new InvalidDataException($"unit {held} has left, but was still recorded"), $"record of holder {holder}");
        }
    }

    static bool IsRecordedAtAnother(int insId, int holder)
    {
        if (Manager.RollbackGraph.SourceOf(insId) is not { } trueHolder || trueHolder == holder) return false;
        if (Manager.UnitOf(insId) is not { } unit) return false;
        if (AbsTazuDirty.IsRole(unit.TazuUnitCfg.id)) return false;    // a character may stand in several scenes
        return Manager.UnitDirtyDict.TryGetValue(trueHolder, out var records) && records.Contents.Contains(unit.UnitIndex);
    }
}
