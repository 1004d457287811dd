using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the behaviours that say what a reset does with a unit: return it to its default place, or delete it.</summary>
public abstract class TazuRollbackDecoratorBase : TazuBehaviourDecoratorBase, ITazuRollback
{
    protected TazuRollbackDecoratorBase(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        On(Events.ROLLBACK_TARGET_UNIT, RollbackUnitHandle);

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Rollback;

    public virtual ERollbackType RollbackType => (ERollbackType)new BehaviourId(BehaviourId).SubType;

    /// <summary>This behaviour's row in the rollback table.</summary>
    public tazuRollbackBehaviourItem RollbackCfg =>
        field ??= DataManager.Instance.GetTazuRollbackBehaviourItemByID(BehaviourId) ?? new();

    /// <summary>Short for <see cref="RollbackCfg"/>.</summary>
    protected tazuRollbackBehaviourItem Row => RollbackCfg;

    public override void InitBehaviour() { }

    public virtual bool CanBeRollbackNow() => true;

    /// <summary>Resets the unit. The unit has left its holder by now, and its records are dropped.</summary>
    /// <param name="data">The unit's instance number, and its node in the default-placement tree if it has one.</param>
    public abstract void RollbackTargetUnit(DKValue<int, UnitRollbackData?> data);

    void RollbackUnitHandle(DKValue<int, UnitRollbackData?> data)
    {
        if (data.key != UnitIndex.InsId) return;
        RollbackTargetUnit(data);
        Send(Events.UNIT_ROLLBACK_FINISH, UnitIndex);
    }

    protected void DeleteUnit() => TazuInteractManager.Instance.DeleteUnit(UnitIndex);
}
