using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    /// <summary>
    /// Sends a unit with everything in it back to where it belongs, outer holders first. What belongs nowhere, because
    /// it was made during play, is gone then.
    /// </summary>
    void RollbackTargetUnitHandle(TazuIndex target)
    {
        if (!AllUnitDict.TryGetValue(target, out var unit)) return;
        if (unit.GetTargetBehaviourDecorator<TazuRollbackDecoratorBase>()?.CanBeRollbackNow() != true) return;

        PutOutCharacters(target.InsId);
        var units = TazuInteractUtils.WithContents(target.InsId)
            .Select(insId => (insId, place: DefRollbackData.Find(insId))).OrderBy(one => one.place?.Layer ?? int.MaxValue).ToList();

        foreach (var (insId, _) in units) Events.RESET_UNIT_STATE_PREPARE_ROLLBACK.Send(insId);
        foreach (var (insId, place) in units)
        {
            UnitDirtyDict.Remove(insId, out var own);
            ForgetWhoHolds(insId);
            if (place != null) PutBackIntoRecords(insId, place);
            Events.ROLLBACK_TARGET_UNIT.Send(new(insId, place));

            // A holder without records would be filled again tomorrow, next to what it holds.
            if (own != null && UnitOf(insId) != null) UnitDirtyDict.TryAdd(insId, own);
        }
    }

    /// <summary>Characters aren't reset with the chair on which they sit. They fall off, with all that they carry.</summary>
    void PutOutCharacters(int holder)
    {
        foreach (var held in RollbackGraph.From(holder).ToArray())
        {
            if (UnitOf(held)?.GetTargetBehaviourDecorator<TazuPlacerRole>() is { } character) character.FallOff();
            else PutOutCharacters(held);
        }
    }

    void ForgetWhoHolds(int insId)
    {
        foreach (var records in UnitDirtyDict.Values)
            foreach (var record in records.DirtyDatas.Values)
                if (record.ContainsUnitDirty(insId)) record.RemoveUnitDirty(insId);
    }

    /// <summary>The holder in which the unit belongs remembers it again.</summary>
    void PutBackIntoRecords(int insId, UnitRollbackData place)
    {
        if (place.Parent == 0 || DefRollbackData[place.Parent] is not { } holder) return;
        if (!UnitDirtyDict.TryGetValue(place.Parent, out var records) || !TazuIndex.TryFindIndByInsId(insId, out var index)) return;
        foreach (var record in records.DirtyDatas.Values)
            if (record is AbsHolderDirty) record.AddDirtyByRollback(index, holder);
    }
}
