using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base for units that were made of others during play: those hide inside until this one is reset, and then go home
/// before it is gone.
/// </summary>
public abstract class TazuRollbackGenerated(ITazuUnit inner, int behaviourId) : TazuRollbackDecoratorBase(inner, behaviourId)
{
    /// <summary>The node of the drawing under which the others hide.</summary>
    protected abstract Node HideRoot { get; }

    /// <summary>What hides inside.</summary>
    protected abstract IReadOnlyList<TazuIndex> Origins { get; set; }

    protected void Hide(ITazuUnit origin, bool keepPose = true)
    {
        AddPath(UnitIndex.InsId, origin.UnitIndex.InsId);
        origin.UnitView.TrsTazu.SetParent(HideRoot, keepPose);
    }

    protected void Hide(TazuIndex origin, bool keepPose = true)
    {
        if (TazuInteractManager.Instance.AllUnitDict.TryGetValue(origin, out var unit)) Hide(unit, keepPose);
    }

    /// <summary>Builds again what hid inside when the unit was saved.</summary>
    protected ITazuUnit? BringBack(TazuIndex origin)
    {
        var unit = AbsTazuDirty.BringBack(origin.InsId, origin.Uid, UnitInScene);
        unit?.LoadDefUnitRotAndScaleData();
        if (unit != null) Hide(unit);
        return unit;
    }

    protected internal override void RestoreState() =>
        Origins = [.. Origins.Select(BringBack).OfType<ITazuUnit>().Select(unit => unit.UnitIndex)];

    public override void RollbackTargetUnit(DKValue<int, UnitRollbackData?> data)
    {
        foreach (var origin in Origins) RemovePath(UnitIndex.InsId, origin.InsId);
        Origins = [];
        DeleteUnit();
    }
}
