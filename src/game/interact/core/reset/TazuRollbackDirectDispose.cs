namespace QuorrinWorld.Interact;

/// <summary>Gone, even when there is a place to go back to.</summary>
public class TazuRollbackDirectDispose(ITazuUnit inner, int behaviourId) : TazuRollbackDefault(inner, behaviourId)
{
    public override void RollbackTargetUnit(DKValue<int, UnitRollbackData?> data)
    {
        DeleteUnitExtraHandle();
        DeleteUnit();
    }
}
