using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.GenEditBorder_CB;

namespace QuorrinWorld.Interact;

/// <summary>
/// Furniture, which a finger moves while the room is being edited and not otherwise. Held near the bin in the corner of the window, the
/// piece hangs on it, and is thrown away if the finger lets go there. What came with the house or with another piece flies home.
/// </summary>
public class TazuDraggerNormal_EditMode : TazuDraggerNormal, ITazuEdit, IEditDragger
{
    /// <summary>How near to the middle of the bin the finger must be, in units.</summary>
    const float DEL_VALIDATE_THRESHOLD = 2.5f;

    const float APPROACH_DURATION = 0.3f;
    const float DEL_DURATION = 0.5f;
    const float DEL_SCALE_VAL = 0.001f;

    /// <summary>In front of everything in the window.</summary>
    const int OrderOnBin = 1001;

    /// <summary>The piece that was picked up last, by its instance number. The bin stays until that one has found its end.</summary>
    static int CurDragEdit;

    TazuGesture? moveGesture;
    Vector2 DragStartCenterOffset;
    Routine? carrying, throwingAway;

    /// <summary>What the piece hangs on while it is drawn in the window instead of the room.</summary>
    Node? hook;

    public TazuDraggerNormal_EditMode(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        On(Events.BEFORM_SAVE_SCENE_DIRTY_DATA, () =>
        {
            if (throwingAway is { IsOver: false }) Delete();    // otherwise the piece would be saved at the place where it was picked up
        });

    /// <summary>Whether the piece is a toy as well, and can also be carried about in play.</summary>
    protected virtual bool IsToy => false;

    internal override bool OnlyMoves => InEditState && !IsToy;

    static Node? Bin => (GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.TazuInteract) as UITazuInteract)?.img_delete.Node;

    static Camera WindowCamera => GameCore.Modules.GuiModule.UICamera;

    bool IsFingerAtBin => Bin is { } bin && moveGesture is { } finger
        && Vector2.Distance(WindowCamera.ScreenToWorld(finger.ScreenPos).AsVector2(), bin.Position.AsVector2()) <= DEL_VALIDATE_THRESHOLD;

    Vector3 Middle => new(DragCollider!.Bounds.Center, View.Position.Z);

    /// <summary>In edit mode a locked piece stops the finger too: nobody means what stands behind it.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        IsToy ? base.CanBeSelected(hit, hits) : SelectsFurniture(hit, NotEditModeCanBeSelected(hit), evenIfLocked: true);

    /// <summary>Whether a finger finds this touch shape in play. Override it for a dragger that is tapped then.</summary>
    protected virtual bool NotEditModeCanBeSelected(DKValue<TazuIndex, RayHit> hit) => false;

    public override bool CheckDragActionTrigger(TazuGesture gesture) => (InEditState || IsToy) && base.CheckDragActionTrigger(gesture);

    /// <summary>In edit mode the grabbed point stays under the finger.</summary>
    public override Vector3 DragOffset => InEditState ? new Vector3(DragStartCenterOffset, 0) : base.DragOffset;

    /// <summary>Whoever stops furnishing with a piece in the hand puts it down first, while it still finds its place.</summary>
    public override void OnEditStatChangedHandle(ITazuScene scene)
    {
        var isOver = scene == UnitInScene && scene is IEditScene { InEditMode: false };
        if (isOver && carrying != null) InterruptHold(drops: true);
        base.OnEditStatChangedHandle(scene);
    }

    /// <summary>Where the finger wants the piece, and the surface it belongs to allows it.</summary>
    public virtual Vector3 RedirectUnitPos() => CalculateGesturePos(moveGesture!, ifExecute: true);

    /// <summary>Furniture doesn't grow in the hand.</summary>
    protected override void TouchStartTween(TazuGesture gesture)
    {
        if (IsToy) base.TouchStartTween(gesture);
    }

    protected override void TouchStartExtraHandle(TazuGesture gesture)
    {
        Send(Events.UPDATE_EDIT_BORDER_STATE, new(UnitIndex, EBorderState.Pressing));
        base.TouchStartExtraHandle(gesture);
        Send(Events.EDIT_FURNITURE_TOUCH_START, this);
        if (!InEditState) return;

        Send(Events.UPDATE_DELETE_TWEEN_STATE, true);
        CurDragEdit = UnitIndex.InsId;
        moveGesture = gesture;
        DragStartCenterOffset = View.Position.AsVector2() - gesture.WorldPos;
        carrying = Run(Carry());
    }

    IEnumerator Carry()
    {
        while (true)
        {
            while (!IsFingerAtBin)
            {
                MoveWithFinger(RedirectUnitPos());
                yield return null;
            }
            EnterDeleteStat(true);
            MoveOnHook(View.Move(hook!.Position + View.Position - Middle, APPROACH_DURATION).SetEase(Ease.OutQuart));
            while (IsFingerAtBin) yield return null;
            EnterDeleteStat(false);
        }
    }

    /// <summary>In edit mode <see cref="Carry"/> moves the piece.</summary>
    protected override void DraggingHandle(TazuGesture gesture)
    {
        if (carrying == null) base.DraggingHandle(gesture);
    }

    /// <summary>Only a finger that lets go at the bin throws the piece away, never a hold that was cut short.</summary>
    protected override void TouchEndHandle(TazuGesture gesture)
    {
        EndPress();
        if (carrying != null && gesture.IsLifted && IsFingerAtBin)
        {
            StopCarrying();
            throwingAway = Run(ThrowAway());
            return;
        }
        StopCarrying();
        EnterDeleteStat(false);
        base.TouchEndHandle(gesture);
        if (!gesture.IsLifted && HeldBy == TazuHolderFloating_EditMode.CurFloatingHolder?.UnitIndex) PutBack();
    }

    /// <summary>Puts the piece back where it was picked up. On the floating tray, it would be deleted when edit mode ends.</summary>
    void PutBack()
    {
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        View.Position = pickedUpAt;
        Send(Events.DRAGGER_MOVE_END, new(UnitIndex, TotalIns.GetDragEndValidatePos()));
    }

    /// <summary>The finger is gone. Part of <see cref="TouchEndHandle"/>, for overrides that don't call the base.</summary>
    protected void EndPress()
    {
        Send(Events.UPDATE_EDIT_BORDER_STATE, new(UnitIndex, EBorderState.Normal));
        Send(Events.EDIT_FURNITURE_TOUCH_END, this);
    }

    private protected override void OnHoldEnded(TazuGesture gesture)
    {
        base.OnHoldEnded(gesture);
        StopCarrying();
        if (throwingAway != null) return;
        EnterDeleteStat(false);
        HideBin();
    }

    void StopCarrying()
    {
        carrying?.Stop();
        carrying = null;
    }

    IEnumerator ThrowAway()
    {
        EnterDeleteStat(true);
        yield return MoveOnHook(new Sequence(View)
            .Append(View.ScaleTo(DEL_SCALE_VAL, DEL_DURATION).SetEase(Ease.OutQuart))
            .Join(View.MoveLocal(Vector3.Zero, DEL_DURATION).SetEase(Ease.OutQuart)));
        Delete();
    }

    void Delete()
    {
        throwingAway?.Stop();
        throwingAway = null;
        EnterDeleteStat(false);
        TotalIns.LoadDefUnitRotAndScaleData();
        if (Sibling<TazuRollbackDecoratorBase>()?.CanBeRollbackNow() == true)
        {
            Send(Events.BEGIN_TO_DELETE_EDIT_UNIT, UnitIndex);
            SendHome();
        }
        else Send(Events.DRAGGER_MOVE_END, new(UnitIndex, TotalIns.GetDragEndValidatePos()));
        HideBin();
    }

    void HideBin()
    {
        if (CurDragEdit == UnitIndex.InsId) Send(Events.UPDATE_DELETE_TWEEN_STATE, false);
    }

    /// <summary>Hangs the piece on the bin in the window, or puts it back into the room, at the same place of the screen.</summary>
    protected virtual void EnterDeleteStat(bool enter)
    {
        if (enter == (hook != null)) return;
        TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: false);
        var onScreen = (enter ? cam : WindowCamera).WorldToScreen(View.Position);
        var before = hook;
        hook = enter ? new Node("hook", Bin) : null;
        hook?.Add(new SortingGroup { Order = OrderOnBin });
        View.SetParent(hook ?? UnitInScene?.TazuScene);
        View.SetLayerBelow(enter ? GameConfig.UILayer : GameConfig.TazuLayer);
        View.Position = (enter ? WindowCamera : cam).ScreenToWorld(onScreen) with { Z = View.Position.Z };
        before?.Destroy();
        Bin?.Find("on")?.Active = enter;    // its lid
        Bin?.Find("off")?.Active = !enter;
    }

    Sequence MoveOnHook(Tween move) => TazuInteractManager.Instance.AddTweenAtUnit(UnitIndex, move);
}
