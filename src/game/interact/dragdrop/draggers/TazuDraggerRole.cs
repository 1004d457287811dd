using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A character's dragger. A touch on something that the character holds or wears pulls that thing off; any other touch
/// picks the character up. Released over the open strip, the character goes back into it.
/// </summary>
public class TazuDraggerRole : TazuDraggerDecorator
{
    bool ifChangeLayer;

    public TazuDraggerRole(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        OnMine(Events.RETURN_ROLE_BACK_TO_ROLE_PANEL, BackToRolePanelHandle);

    public override EDraggerType DraggerType => EDraggerType.RoleDragger;

    /// <summary>The in-scene window with the strip of characters; null while it isn't open.</summary>
    public static IRolePanel? MainTazuInteractPanel => TazuInteractManager.RolePanel;

    public virtual TazuHolderRoleNew? RoleHolder => field ??= Sibling<TazuHolderRoleNew>();

    protected TazuRoleView.AbsRoleBody? Body => (UnitView as TazuRoleView)?.MainBody;

    /// <summary>A character hangs from the finger by its sort point.</summary>
    public override Vector3 DragOffset => -new Vector3(SortNodeOffset, 0);

    /// <summary>A carried character is also drawn above those on the strip.</summary>
    protected override int OnTouchStartRenderOrder() => base.OnTouchStartRenderOrder() + GameConfig.TAZU_ROLE_UI_BASE_ORDER;

    public override bool CheckDragActionTrigger(TazuGesture gesture) =>
        gesture.FirstCollider is { } shape && Body?.ColliderTypeDict.ContainsKey(shape) == true;

    public override void OnTouchStartUnit(TazuGesture gesture)
    {
        if (IsInHand || !CheckDragActionTrigger(gesture)) return;
        LatestGestureFingerIndex = gesture.FingerIndex;
        if (!CanBeDragged) return;
        if (!Body!.IfLying && RoleHolder?.PossessionUnder(gesture) is { InsId: not 0 } item)
        {
            PullOff(item, gesture);
            return;
        }

        if (MainTazuInteractPanel is { IsReady: true }) MoveToPanelLayer();
        OnTouchStartDefault(gesture);
        Body.ifOpenMoveInertiaEffect = true;
        Send(Events.TRIGGER_DRAGGER_ROLE_TOUCH_START_EVENT, Listener);
    }

    /// <summary>Gives the rest of the touch to the dragger of a held or worn item.</summary>
    protected static void PullOff(TazuIndex item, TazuGesture gesture) =>
        Send(Events.FORCE_TO_BEGIN_DRAG_TARGET_DRAGGER, new(item, gesture.FingerIndex));

    public override void OnTouchEndUnit(TazuGesture gesture)
    {
        if (!IsInHand || !IsMine(gesture)) return;
        if (!gesture.WasCarried || !TryReturnToStrip()) base.OnTouchEndUnit(gesture);
    }

    bool TryReturnToStrip()
    {
        if (MainTazuInteractPanel is not { IsReady: true } panel) return false;
        if (panel.PlaceInList(cam.WorldToScreen(TrsSortRoot.Position)) is not { } place) return false;
        LeaveScene();
        View.LocalScale = Outermost.DefaultScale;
        panel.AddRoleAtPos(Outermost, place);
        return true;
    }

    protected override void TouchEndHandle(TazuGesture gesture)
    {
        if (ifChangeLayer) TazuInteractUtils.ResetSortingLayer(Outermost, SortingLayer.Default);
        ifChangeLayer = false;
        base.TouchEndHandle(gesture);
    }

    /// <summary>Takes the character out of the scene and puts it on the strip at once.</summary>
    public void BackToRolePanelHandle()
    {
        MoveToPanelLayer();
        View.Active = true;
        LeaveScene();
        Body?.ifOpenMoveInertiaEffect = false;
        MainTazuInteractPanel?.AddRoleAtPosImmediately(Outermost, Vector3.Zero);
    }

    void MoveToPanelLayer()
    {
        TazuInteractUtils.ShowOnPanel(Outermost);
        ifChangeLayer = true;
    }

    void LeaveScene()
    {
        EndHold();
        (Body as TazuRoleView.RoleBody)?.SetAsIdleState();
        AbsTazuScene.RemoveRoleFromScene(Outermost, TazuInteractManager.Instance.CurScene);
    }
}
