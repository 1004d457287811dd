namespace QuorrinWorld.Interact;

/// <summary>Deletes a unit in a reset, even when the unit has a default place, and calls the hook before.</summary>
public class TazuRollbackDirectDispose(ITazuUnit inner, int behaviourId) : TazuRollbackDefault(inner, behaviourId)
{
    public override void RollbackTargetUnit(DKValue<int, UnitRollbackData?> data)
    {
        DeleteUnitExtraHandle();
        DeleteUnit();
    }
}
