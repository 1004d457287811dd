namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    /// <summary>
    /// Resets a unit and everything in it, outer holders first: drops their records, then lets each rollback behaviour
    /// return its unit to its default place or delete it.
    /// </summary>
    void RollbackTargetUnitHandle(TazuIndex target)
    {
        if (!AllUnitDict.TryGetValue(target, out var unit)) return;
        if (unit.GetTargetBehaviourDecorator<TazuRollbackDecoratorBase>()?.CanBeRollbackNow() != true) return;

        DropCharacters(target.InsId);
        var units = TazuInteractUtils.WithContents(target.InsId)
            .Select(insId => (insId, place: DefRollbackData.Find(insId)))
            .OrderBy(one => one.place?.Layer ?? int.MaxValue)
            .ToList();

        foreach (var (insId, _) in units) Events.RESET_UNIT_STATE_PREPARE_ROLLBACK.Send(insId);
        foreach (var (insId, place) in units)
        {
            var hadDefaultContents = place != null && (place.Childs.Count > 0 || TazuHolderRoleNew.IsCharacter(insId));
            DropRecords(insId, hadDefaultContents);
            RemoveFromOtherRecords(insId);
            if (place != null) AddToDefaultHoldersRecords(insId, place);
            Events.ROLLBACK_TARGET_UNIT.Send(new(insId, place));
        }
    }

    /// <summary>Characters aren't reset with the chair on which they sit. They fall off, with all that they carry.</summary>
    void DropCharacters(int holder)
    {
        foreach (var held in RollbackGraph.From(holder).ToArray())
        {
            if (UnitOf(held)?.GetTargetBehaviourDecorator<TazuPlacerRole>() is { } character) character.FallOff();
            else DropCharacters(held);
        }
    }

    /// <summary>
    /// A holder that has had default contents is left with a blank holder record: without any, its next build would create
    /// those contents a second time.
    /// </summary>
    void DropRecords(int insId, bool hadDefaultContents)
    {
        if (!UnitDirtyDict.Remove(insId, out var dropped) || !hadDefaultContents) return;
        var blank = UnitDirtyDict[insId] = new UnitDirtyData(insId);
        foreach (var (behaviourId, record) in dropped.DirtyDatas)
            if (record is AbsHolderDirty) blank[behaviourId] = RecordClasses.Create(behaviourId);
    }

    void RemoveFromOtherRecords(int insId)
    {
        foreach (var record in UnitDirtyDict.Values.SelectMany(records => records.DirtyDatas.Values))
            if (record.ContainsUnitDirty(insId)) record.RemoveUnitDirty(insId);
    }

    /// <summary>Also works while the default holder is in another scene: the unit is there again at the next visit.</summary>
    void AddToDefaultHoldersRecords(int insId, UnitRollbackData place)
    {
        if (DefRollbackData[place.Parent] is not { } holder || !UnitDirtyDict.TryGetValue(place.Parent, out var records)) return;
        if (!TazuIndex.TryFindIndByInsId(insId, out var index)) return;
        foreach (var record in records.DirtyDatas.Values.OfType<AbsHolderDirty>()) record.AddDirtyByRollback(index, holder);
    }
}
