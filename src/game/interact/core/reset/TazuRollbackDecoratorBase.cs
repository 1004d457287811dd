using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the behaviours that take a unit home when it is reset, or out of the world when it has no home.</summary>
public abstract class TazuRollbackDecoratorBase : TazuBehaviourDecoratorBase, ITazuRollback
{
    protected TazuRollbackDecoratorBase(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        On(Events.ROLLBACK_TARGET_UNIT, RollbackUnitHandle);

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Rollback;

    public virtual ERollbackType RollbackType => (ERollbackType)new BehaviourId(BehaviourId).SubType;

    public tazuRollbackBehaviourItem RollbackCfg => field ??= DataManager.Instance.GetTazuRollbackBehaviourItemByID(BehaviourId) ?? new();

    public override void InitBehaviour() { }

    public virtual bool CanBeRollbackNow() => true;

    /// <summary>Takes the unit home.</summary>
    /// <param name="data">Its number and its place; no place when it has none.</param>
    public abstract void RollbackTargetUnit(DKValue<int, UnitRollbackData?> data);

    void RollbackUnitHandle(DKValue<int, UnitRollbackData?> data)
    {
        if (data.key != UnitIndex.InsId) return;
        RollbackTargetUnit(data);
        Send(Events.UNIT_ROLLBACK_FINISH, UnitIndex);
    }

    protected void DeleteUnit() => TazuInteractManager.Instance.DeleteUnit(UnitIndex);
}
