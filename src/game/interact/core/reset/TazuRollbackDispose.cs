namespace QuorrinWorld.Interact;

/// <summary>Deletes a unit in a reset, even when the unit has a default place.</summary>
public class TazuRollbackDispose(ITazuUnit inner, int behaviourId) : TazuRollbackDecoratorBase(inner, behaviourId)
{
    public override void RollbackTargetUnit(DKValue<int, UnitRollbackData?> data) => DeleteUnit();
}
