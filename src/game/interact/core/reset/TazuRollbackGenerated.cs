using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base for units that were made of others during play. The origin units stay hidden inside, below this unit in the
/// containment graph, so a reset returns them to their default places before it deletes this unit.
/// </summary>
public abstract class TazuRollbackGenerated(ITazuUnit inner, int behaviourId) : TazuRollbackDispose(inner, behaviourId)
{
    /// <summary>The inactive node of the drawing to which the origin units are parented.</summary>
    protected abstract Node hideRoot { get; }

    /// <summary>The origin units, as the record has them.</summary>
    protected abstract IReadOnlyList<TazuIndex> Origins { get; set; }

    /// <summary>A food that was snatched from a mouth and cut or wrapped is still reset when the meal is over, by itself.</summary>
    public override void InitBehaviour() => On(Events.RESET_UNIT_STATE_PREPARE_ROLLBACK, insId =>
    {
        if (Origins.Any(origin => origin.InsId == insId)) LetGo(insId);
    });

    protected void Hide(ITazuUnit origin)
    {
        origin.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.SetHolder(null);    // or it would be saved in two places
        AddPath(UnitIndex.InsId, origin.UnitIndex.InsId);
        origin.UnitView.TrsTazu.SetParent(hideRoot);
    }

    /// <summary>Rebuilds a saved origin unit and hides it.</summary>
    protected ITazuUnit? BringBack(TazuIndex origin)
    {
        if (AbsTazuDirty.Rebuild(origin.InsId, origin.Uid, UnitInScene) is not { } unit) return null;
        unit.LoadDefUnitRotAndScaleData();
        Hide(unit);
        return unit;
    }

    protected internal override void RestoreState() =>
        Origins = [.. Origins.Select(BringBack).OfType<ITazuUnit>().Select(unit => unit.UnitIndex)];

    public override void RollbackTargetUnit(DKValue<int, UnitRollbackData?> data)
    {
        foreach (var origin in Origins.ToArray()) LetGo(origin.InsId);
        base.RollbackTargetUnit(data);
    }

    /// <summary>Forgets an origin unit, and takes its nodes out so that they aren't destroyed with this unit's.</summary>
    protected void LetGo(int origin)
    {
        RemovePath(UnitIndex.InsId, origin);
        var view = TazuInteractManager.Instance.UnitOf(origin)?.UnitView.TrsTazu;
        if (view?.Parent == hideRoot) view.SetParent(UnitInScene?.TazuScene);
        Origins = [.. Origins.Where(other => other.InsId != origin)];
    }
}
