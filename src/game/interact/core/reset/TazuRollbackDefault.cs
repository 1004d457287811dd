namespace QuorrinWorld.Interact;

/// <summary>Back into the holder where the unit belongs; gone when it belongs nowhere, or in another scene.</summary>
public class TazuRollbackDefault(ITazuUnit inner, int behaviourId) : TazuRollbackDecoratorBase(inner, behaviourId)
{
    public override void RollbackTargetUnit(DKValue<int, UnitRollbackData?> data)
    {
        if (data.value is { } place && TazuIndex.TryFindIndByInsId(place.Parent, out var holder) && UnitInScene?.SceneUnitDict.ContainsKey(holder) == true)
        {
            Send(EGameEvent.HOLDER_ROLLBACK_INIT_PLACER, new DKValue<int, int, bool?>(place.Parent, place.insId, null));
            return;
        }
        DeleteUnitExtraHandle();
        DeleteUnit();
    }

    /// <summary>The unit is about to be gone.</summary>
    public virtual void DeleteUnitExtraHandle() { }
}
