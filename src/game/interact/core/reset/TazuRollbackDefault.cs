namespace QuorrinWorld.Interact;

/// <summary>Returns a unit to its default holder. A unit that has none, or whose holder is in another scene, is deleted.</summary>
public class TazuRollbackDefault(ITazuUnit inner, int behaviourId) : TazuRollbackDecoratorBase(inner, behaviourId)
{
    public override void RollbackTargetUnit(DKValue<int, UnitRollbackData?> data)
    {
        if (data.value is { } place && IsInOwnScene(place.Parent))
        {
            Send(Events.HOLDER_ROLLBACK_INIT_PLACER, new(place.Parent, place.insId, null));
            return;
        }
        DeleteUnitExtraHandle();
        DeleteUnit();
    }

    bool IsInOwnScene(int insId) =>
        TazuIndex.TryFindIndByInsId(insId, out var index) && UnitInScene?.SceneUnitDict.ContainsKey(index) == true;

    /// <summary>Hook: the unit is about to be deleted.</summary>
    public virtual void DeleteUnitExtraHandle() { }
}
