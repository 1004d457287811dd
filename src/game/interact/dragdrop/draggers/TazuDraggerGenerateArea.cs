using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A box that never gets empty: whoever takes hold of it has a new thing in the hand.</summary>
public class TazuDraggerGenerateArea(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    TazuDraggerDecorator? taken;

    public override void OnTouchStartUnit(TazuGesture gesture)
    {
        if (!gesture.IsOn(UnitIndex) || taken is { IsInHand: true }) return;
        LatestGestureFingerIndex = gesture.FingerIndex;
        if (NewUnit(gesture) is not { } unit) return;
        Send(Events.GENAREA_CREATE_ITEM_SUCCESS, new(UnitIndex, unit.UnitIndex));
        TazuInteractManager.Instance.PlayStarEffAtPos(unit.UnitView.TrsTazu.Position);

        taken = unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>();
        var touch = gesture.Clone();
        touch.RaycastRes!.RemoveAt(0);
        touch.FirstCollider = taken?.DragCollider;
        taken?.OnTouchStartUnit(touch);    // from here on it follows the finger by itself
    }

    /// <summary>The area itself is never let go.</summary>
    public override void OnTouchEndUnit(TazuGesture gesture) { }

    ITazuUnit? NewUnit(TazuGesture gesture)
    {
        if (DraggerBehaviourCfg.relatedIntVals.Length == 0 || TazuInteractManager.Instance.CurScene is not { } scene) return null;
        var row = World.Current.Random.GetItems(DraggerBehaviourCfg.relatedIntVals, 1)[0];
        if (AbsTazuDirty.GenerateTazuUnitWithDirty(row, scene) is not { } unit) return null;
        unit.LoadDefUnitRotAndScaleData();
        var view = unit.UnitView.TrsTazu;
        view.SetParent(scene.TazuScene);
        view.Position = cam.ScreenToWorld(gesture.ScreenPos) with { Z = View.Position.Z };
        return unit;
    }
}
