using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    /// <summary>A class, because the queries over a struct would be compiled in the frame of the first reset.</summary>
    sealed record Resetting(int InsId, UnitRollbackData? Place);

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
            .Select(insId => new Resetting(insId, DefRollbackData.Find(insId)))
            .OrderBy(one => one.Place?.Layer ?? int.MaxValue)
            .ToList();

        foreach (var (insId, _) in units) Events.RESET_UNIT_STATE_PREPARE_ROLLBACK.Send(insId);
        foreach (var (insId, place) in units)
        {
            var hadDefaultContents = place != null && (place.Childs.Count > 0 || TazuHolderRoleNew.IsCharacter(insId));
            DropRecords(insId, hadDefaultContents);
            RemoveFrom(UnitDirtyDict.Values.SelectMany(records => records.DirtyDatas.Values), insId);
            if (place != null) AddToDefaultHoldersRecords(insId, place);
            Events.ROLLBACK_TARGET_UNIT.Send(new(insId, place));
            KeepUnitThatStayed(insId, place);

            // A deleted thing is there again when its holder is next built: the mud on the puppy, the broccoli in the wok.
            // Characters aren't built anew at each visit.
            if (place != null && UnitOf(insId) == null && !TazuHolderRoleNew.IsCharacter(place.Parent))
                AddDefaultContent(UnitOf(place.Parent)?.DirtyData, insId, place);
        }
        foreach (var (insId, place) in units)
            if (place == null) ForgetDeletedUnit(insId);
    }

    /// <summary>Deletes a unit that no reset takes, and everything that the save has of it.</summary>
    internal void DeleteForGood(TazuIndex unit)
    {
        DeleteUnit(unit);
        UnitDirtyDict.Remove(unit.InsId);
        ForgetDeletedUnit(unit.InsId);
    }

    /// <summary>What was made in play is gone for good, and the next thing like it gets an identity of its own.</summary>
    void ForgetDeletedUnit(int insId)
    {
        if (UnitOf(insId) != null || !TazuIndex.TryFindIndByInsId(insId, out var index) || AbsTazuDirty.IsRole(index.Uid)) return;
        var isBuiltAgain = TazuIndex.SceneIndDict.Values.Any(roots => roots.Contains(insId));
        if (!isBuiltAgain) TazuIndex.Forget(index);
    }

    /// <summary>
    /// A unit without a rollback behaviour, or one that its default holder refuses, stays in the scene. That holder's record
    /// must not list it, or the unit would be saved in two holders; and the unit must not hang in the air.
    /// </summary>
    void KeepUnitThatStayed(int insId, UnitRollbackData? place)
    {
        if (UnitOf(insId)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { UnitInScene: not null } placer) return;
        var isHome = place != null && placer.PlacerHolder?.UnitIndex.InsId == place.Parent;
        if (isHome) return;
        if (place != null && UnitDirtyDict.TryGetValue(place.Parent, out var records)) RemoveFrom(records.DirtyDatas.Values, insId);
        if (placer.PlacerHolder == null) placer.FallOff();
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
        if (!UnitDirtyDict.Remove(insId, out var dropped)) return;
        if (hadDefaultContents)
        {
            var blank = UnitDirtyDict[insId] = new UnitDirtyData(insId);
            foreach (var (behaviourId, record) in dropped.DirtyDatas)
                if (record is AbsHolderDirty) blank[behaviourId] = RecordClasses.Create(behaviourId);
        }

        // A content that was reset earlier, while this holder was elsewhere or in this very reset, exists only in the dropped records.
        foreach (var content in dropped.Contents.Where(IsAtHome))
            if (DefRollbackData.Find(content.InsId) is { } place) AddToDefaultHoldersRecords(content.InsId, place);

        bool IsAtHome(TazuIndex content) => UnitOf(content.InsId) == null || RollbackGraph.SourceOf(content.InsId) == insId;
    }

    static void RemoveFrom(IEnumerable<ITazuDirty> records, int insId)
    {
        foreach (var record in records)
            if (record.ContainsUnitDirty(insId)) record.RemoveUnitDirty(insId);
    }

    /// <summary>Also works while the default holder is in another scene: the unit is there again at the next visit.</summary>
    void AddToDefaultHoldersRecords(int insId, UnitRollbackData place) =>
        AddDefaultContent(UnitDirtyDict.GetValueOrDefault(place.Parent), insId, place);

    /// <summary>Lists a unit among its default holder's contents.</summary>
    static void AddDefaultContent(UnitDirtyData? records, int insId, UnitRollbackData place)
    {
        if (records == null || TazuBehaviourDecoratorBase.DefRollbackData[place.Parent] is not { } holder) return;
        if (!TazuIndex.TryFindIndByInsId(insId, out var index) || !TazuIndex.TryFindIndByInsId(place.Parent, out var parent)) return;
        var behaviours = DataManager.Instance.GetTazuUnitItemByID(parent.Uid)?.behaviourID ?? [];
        foreach (var behaviourId in behaviours)
            if (records[behaviourId] is AbsHolderDirty record) record.AddDirtyByRollback(index, holder);
    }
}
