using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A character that waits on the strip, and its cell there. A drag that begins sideways scrolls the strip; one that begins upwards takes
/// the character along into the room.
/// </summary>
/// <param name="roleData">Null for a cell that shows no character.</param>
public class TazuRoleItem(UITazuInteract mainUI, AbsRoleUnitData? roleData) : IDisposable
{
    public const Layer UILayer = GameConfig.UILayer;
    public const SortingLayer TAZUROLE_LAYER_NAME = SortingLayer.TazuRoleUI;
    public const SortingLayer TAZUROLE_SORTINGLAYER_INSCENE_NAME = SortingLayer.Default;

    /// <summary>A drag that begins with a steeper slope hauls the character out.</summary>
    const float HAUL_OUT_THRESHOLD = 0.5f;

    /// <summary>From the cell's role root to where the character stands.</summary>
    static readonly Vector2 SortPointOffset = new(0.36f, 28);

    Listeners? listeners;
    PointerEvent? dragData;
    bool isDragged;

    // The window's operations, set by the window when it is loaded
    public static Action<TazuRoleItem>? HaulOutItemHandle { get; set; }
    public static Action<TazuRoleItem>? SetBackItemHandle { get; set; }
    public static Action? InterruptTimerHandle { get; set; }
    public static Action? CompleteInterruptHandle { get; set; }
    public static Action? ResetTimerHandle { get; set; }

    /// <summary>The item that a finger carries from the strip. There is one at a time.</summary>
    public static TazuRoleItem? CurHaulOutRole { get; internal set; }

    /// <summary>The item whose drag began last; only that drag scrolls the strip.</summary>
    public static TazuRoleItem? CurClickRole { get; private set; }

    public UITazuInteract MainUI => mainUI;

    public AbsRoleUnitData? RoleData => roleData;

    /// <summary>Null when the character has been deleted.</summary>
    public ITazuUnit? RoleInstance => roleData?.RoleInstance;

    public tazuRoleItem? TazuRoleCfg => roleData?.RoleCfg;

    public TazuDraggerRole? RoleDragger => RoleInstance?.GetTargetBehaviourDecorator<TazuDraggerRole>();

    /// <summary>The cell; null until the list has bound this item to one.</summary>
    public Node? Obj { get; set; }

    public RectTransform? rtsObj => Obj?.rtransform();

    /// <summary>A hauled-out character that is released in this rectangle goes back into its list.</summary>
    public RectTransform rts_tmpContent { get; init; } = mainUI.rts_tmpContent;

    public bool isHaulOut => CurHaulOutRole == this;

    ScrollView containedSR => mainUI.sr_roles;

    Node? trs_roleRoot => Obj?.Find("roleRoot");

    TazuRoleView? RoleView => RoleInstance?.UnitView as TazuRoleView;

    /// <summary>Wires the cell's pointer callbacks and the item's event listeners.</summary>
    public virtual void Init()
    {
        if (Obj == null) return;
        var pointer = UUIEventMultListener.Get(Obj);
        pointer.OnDown = OnDownHandle;
        pointer.OnUp = OnUpHandle;
        pointer.OnClickRetData = Click;
        pointer.OnBeginDragWithData = OnBeginDragWithDataHandle;
        pointer.OnDragWithData = OnDragWithDataHandle;
        pointer.OnDragEndWithData = OnDragEndWithDataHandle;

        listeners?.End();
        listeners = new Listeners(this);
        listeners.On(Events.APPLICATION_FOCUS_LOSE, LoseFocusHandle);
        listeners.On(Events.REFRESH_ROLE_FIGURE, RefreshRoleFigureHandle);
        listeners.On(Events.SYNC_BANNER_ROLE, SyncBannerRoleHandle);
    }

    /// <summary>Parks the character in the cell.</summary>
    public virtual void LoadData()
    {
        if (RoleInstance is not { } role || trs_roleRoot == null) return;
        role.ReOrder(GameConfig.TAZU_ROLE_UI_BASE_ORDER, true);
        role.UnitView.TrsTazu.SetParent(trs_roleRoot);
        TazuInteractUtils.ShowOnPanel(role);
        UpdateRoleLayout();
        RoleView?.ifOpenMoveInertiaEffect = false;
    }

    /// <summary>Stands the character in its cell, in the size that it has in the room.</summary>
    public void UpdateRoleLayout()
    {
        if (RoleInstance is not { } role || trs_roleRoot is not { } roleRoot) return;
        var view = role.UnitView.TrsTazu;
        view.LocalAngle = 0;
        view.LocalScale = new Vector3(role.DefaultScale.X / Picture.UnitsPerPixel);
        var foot = roleRoot.PointToLocal(role.TrsSortRoot.Position.AsVector2());
        view.LocalPosition += new Vector3(SortPointOffset - foot, 0);
    }

    void RefreshRoleFigureHandle(TazuIndex index)
    {
        if (RoleInstance?.UnitIndex == index) UpdateRoleLayout();
    }

    void SyncBannerRoleHandle(ITazuUnit role)
    {
        if (role == RoleInstance) DrawAboveOthers();
    }

    void DrawAboveOthers() => RoleInstance?.ReOrder(mainUI.GetCurRolesMaxOrder() + 1, true);

    // Fingers

    void Click(Node cell, PointerEvent pointer)
    {
        if (pointer.HasDragged) return;
        RoleItemClickHandle(cell);
        Extensions.PlaySound(GameConfig.COMMON_UI_CLICK_AUDIO_ID);
    }

    protected virtual void RoleItemClickHandle(Node cell) { }

    protected virtual void OnDownHandle(Node cell) => CompleteInterruptHandle?.Invoke();

    protected virtual void OnUpHandle(Node cell) => ResetTimerHandle?.Invoke();

    protected virtual void OnBeginDragWithDataHandle(Node cell, PointerEvent pointer)
    {
        if (mainUI.ifSwitchAnimPlaying) return;
        SetDragged(true);
        CurClickRole = this;
        var isUpwards = pointer.Delta.Y > HAUL_OUT_THRESHOLD * Math.Abs(pointer.Delta.X);
        if (CurHaulOutRole != null || !isUpwards)
        {
            containedSR.BeginDrag(pointer);
            return;
        }
        HaulOutItemHandle?.Invoke(this);
        SetInAir(true);
        DrawAboveOthers();
    }

    protected virtual void OnDragWithDataHandle(Node cell, PointerEvent pointer)
    {
        dragData = pointer;
        var place = GameCore.Modules.GuiModule.UICamera.ScreenToWorld(pointer.ScreenPosition);
        if (isHaulOut) cell.Position = place with { Z = cell.Position.Z };
        else if (CurClickRole == this) containedSR.Drag(pointer);
    }

    /// <summary>Runs also while the strip slides, or the character would stay hauled out for good.</summary>
    protected virtual void OnDragEndWithDataHandle(Node cell, PointerEvent pointer)
    {
        if (isHaulOut)
        {
            var isOverStrip = UITazuInteract.PlaceIn(rts_tmpContent, pointer.ScreenPosition) != null;
            if (RoleInstance == null) Dispose();    // deleted while it was carried
            else if (!isOverStrip && TazuInteractManager.Instance.CurScene is { } scene) EnterScene(scene, pointer);
            else GoBack();
        }
        else if (CurClickRole == this)
        {
            containedSR.EndDrag(pointer);
        }
        ForgetDrag();
    }

    void LoseFocusHandle()
    {
        if (isHaulOut && dragData != null) OnDragEndWithDataHandle(Obj!, dragData);
    }

    void ForgetDrag()
    {
        dragData = null;
        if (CurClickRole == this) CurClickRole = null;
        if (isHaulOut) CurHaulOutRole = null;
        SetDragged(false);
    }

    /// <summary>The strip's button and tabs take no taps while a cell is dragged.</summary>
    void SetDragged(bool isBegun)
    {
        if (isDragged == isBegun) return;
        isDragged = isBegun;
        if (isBegun || CurHaulOutRole == null) Events.UPDATE_ROLEPANEL_SWITCHBTN_STATE.Send(!isBegun);
    }

    void GoBack()
    {
        SetBackItemHandle?.Invoke(this);
        SetInAir(false);
        if (RoleView?.MainBody is TazuRoleView.RoleBody body)
        {
            body.PlayIdleAnim(0);
            body.SetAsIdleState();
        }
        RoleInstance?.ReOrder(GameConfig.TAZU_ROLE_UI_BASE_ORDER, true);
    }

    void EnterScene(AbsTazuScene scene, PointerEvent pointer)
    {
        if (RoleInstance is not { } role) return;
        TazuInteractManager.Instance.AddRoleBaseDataToScene(role, scene);
        PlayEnterSceneAudio();
        role.UnitView.TrsTazu.Position = TazuInteractUtils.ScreenPosToScenePos(pointer.ScreenPosition);
        TazuInteractUtils.ResetSortingLayer(role, TAZUROLE_SORTINGLAYER_INSCENE_NAME);
        role.LatestGestureFingerIndex = pointer.FingerIndex;
        var gesture = new TazuGesture
        {
            FingerIndex = pointer.FingerIndex,
            FirstCollider = RoleDragger?.DragCollider,
            ScreenPos = pointer.ScreenPosition,
        };
        RoleDragger?.OnDragEndDefault(gesture);
        RoleDragger?.OnTouchEndDefault(gesture);
        Dispose();
    }

    protected virtual void PlayEnterSceneAudio() => Extensions.PlaySound(TazuRoleCfg?.roleEnterAudioId ?? 0);

    /// <summary>In the air the character's limbs swing, and it has no shadow.</summary>
    void SetInAir(bool isInAir)
    {
        Obj?.Find("shadow")?.Active = !isInAir;
        if (RoleInstance is { } role) Events.UPDATE_SPECIFIC_ROLE_INERTIA_STATE.Send(new(role.UnitIndex, isInAir));
    }

    /// <summary>Destroys the cell. A character that is in no scene goes back to the hidden pool.</summary>
    public virtual void Dispose()
    {
        listeners?.End();
        ForgetDrag();
        if (RoleInstance is { UnitInScene: null }) roleData!.HideRole();
        Obj?.Destroy();
        Obj = null;
    }
}
