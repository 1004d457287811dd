namespace QuorrinWorld.Interact;

/// <summary>A box that never gets empty: each finger that touches it carries a new thing away. The box itself never moves.</summary>
public class TazuDraggerGenerateArea(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    /// <summary>The unit that the latest touch has created; null between touches.</summary>
    public ITazuUnit? CurCreateUnit { get; private set; }

    public override void OnTouchStartUnit(TazuGesture gesture)
    {
        if (!gesture.IsOn(UnitIndex)) return;
        LatestGestureFingerIndex = gesture.FingerIndex;
        CurCreateUnit = NewUnit(gesture);
        if (CurCreateUnit is not { } unit) return;
        Send(Events.GENAREA_CREATE_ITEM_SUCCESS, new(UnitIndex, unit.UnitIndex));
        TazuInteractManager.Instance.PlayStarEffAtPos(unit.UnitView.TrsTazu.Position);
        HandDragTo(unit, gesture);
    }

    public override void OnTouchEndUnit(TazuGesture gesture)
    {
        if (gesture.FingerIndex != LatestGestureFingerIndex) return;
        if (!gesture.HasDragged) CurCreateUnit?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.IsHandedOut = true;
        CurCreateUnit = null;
    }

    /// <summary>Creates one of the units that the row lists, chosen at random, under the finger.</summary>
    protected virtual ITazuUnit? NewUnit(TazuGesture gesture)
    {
        var rows = Row.relatedIntVals;
        if (rows.Length == 0 || TazuInteractManager.Instance.CurScene is not { } scene) return null;
        if (AbsTazuDirty.GenerateTazuUnitWithDirty(Chance.OneOf(rows), scene) is not { } unit) return null;
        unit.LoadDefUnitRotAndScaleData();
        var view = unit.UnitView.TrsTazu;
        view.SetParent(scene.TazuScene);
        view.Position = cam.ScreenToWorld(gesture.ScreenPos) with { Z = View.Position.Z };
        return unit;
    }
}
