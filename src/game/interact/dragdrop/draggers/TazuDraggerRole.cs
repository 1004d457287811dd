using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A character. A touch on what it holds or wears takes that off it; any other picks up the character, which can also
/// be put back into the panel where characters wait.
/// </summary>
public class TazuDraggerRole : TazuDraggerDecorator
{
    bool ifChangeLayer;

    public TazuDraggerRole(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        OnMine(Events.RETURN_ROLE_BACK_TO_ROLE_PANEL, BackToRolePanelHandle);

    public TazuHolderRoleNew? RoleHolder => field ??= Sibling<TazuHolderRoleNew>();

    TazuRoleView.AbsRoleBody? Body => (UnitView as TazuRoleView)?.MainBody;

    /// <summary>It hangs from the finger by the point where it stands.</summary>
    public override Vector3 DragOffset => -new Vector3(SortNodeOffset, 0);

    /// <summary>Above the panel, too.</summary>
    protected override int OnTouchStartRenderOrder() => base.OnTouchStartRenderOrder() + GameConfig.TAZU_ROLE_UI_BASE_ORDER;

    public override bool CheckDragActionTrigger(TazuGesture gesture) =>
        gesture.FirstCollider is { } shape && Body?.ColliderTypeDict.ContainsKey(shape) == true;

    public override void OnTouchStartUnit(TazuGesture gesture)
    {
        if (IsInHand || !CanBeDragged || !CheckDragActionTrigger(gesture)) return;
        LatestGestureFingerIndex = gesture.FingerIndex;
        if (!Body!.IfLying && HandOver(gesture)) return;

        if (TazuInteractManager.RolePanel is { IsReady: true }) MoveToPanelLayer();
        OnTouchStartDefault(gesture);
        Body.ifOpenMoveInertiaEffect = true;
        Send(Events.TRIGGER_DRAGGER_ROLE_TOUCH_START_EVENT, Listener);
    }

    /// <summary>Gives the finger the thing that it has touched; the character stays where it is.</summary>
    protected bool HandOver(TazuGesture gesture)
    {
        if (RoleHolder?.PossessionUnder(gesture) is not { InsId: not 0 } item) return false;
        Send(Events.FORCE_TO_BEGIN_DRAG_TARGET_DRAGGER, new(item, gesture.FingerIndex));
        return true;
    }

    public override void OnTouchEndUnit(TazuGesture gesture)
    {
        if (!IsInHand || !IsMine(gesture)) return;
        if (TazuInteractManager.RolePanel is { IsReady: true } panel && panel.PlaceInList(cam.WorldToScreen(TrsSortRoot.Position)) is { } place)
        {
            LeaveScene();
            View.LocalScale = Outermost.DefaultScale;
            panel.AddRoleAtPos(Outermost, place);
            return;
        }
        if (ifChangeLayer) TazuInteractUtils.ResetSortingLayer(Outermost, SortingLayer.Default);
        ifChangeLayer = false;
        OnTouchEndDefault(gesture);
    }

    void BackToRolePanelHandle()
    {
        MoveToPanelLayer();
        View.Active = true;
        LeaveScene();
        Body?.ifOpenMoveInertiaEffect = false;
        TazuInteractManager.RolePanel?.AddRoleAtPosImmediately(Outermost, Vector3.Zero);
    }

    void MoveToPanelLayer()
    {
        TazuInteractUtils.ShowOnPanel(Outermost);
        ifChangeLayer = true;
    }

    void LeaveScene()
    {
        LetGo();
        (Body as TazuRoleView.RoleBody)?.SetAsIdleState();
        AbsTazuScene.RemoveRoleFromScene(Outermost, TazuInteractManager.Instance.CurScene);
    }
}
