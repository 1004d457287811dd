using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A character that waits on the strip, and its cell there. A finger that pulls it sideways scrolls the strip; one that
/// pulls it upwards takes it along into the room.
/// </summary>
public sealed class TazuRoleItem(UITazuInteract mainUI, AbsRoleUnitData roleData) : IDisposable
{
    /// <summary>A pull that is steeper than this goes upwards.</summary>
    const float HAUL_OUT_THRESHOLD = 0.5f;

    /// <summary>Who was pulled sideways at first comes along when the finger is so many pixels higher than where it came down.</summary>
    const float HighAboveStrip = 150;

    /// <summary>From the cell's role root to where the character stands.</summary>
    static readonly Vector2 SortPointOffset = new(0.36f, 28);

    Listeners? listeners;
    bool isPulled;

    /// <summary>The character that a finger carries from the strip. There is one at a time.</summary>
    public static TazuRoleItem? CurHaulOutRole { get; private set; }

    public AbsRoleUnitData RoleData => roleData;

    /// <summary>Null when the character is gone for good.</summary>
    public ITazuUnit? RoleInstance => roleData.RoleInstance;

    /// <summary>The cell; null until the strip has made one.</summary>
    public Node? Obj { get; private set; }

    /// <summary>Puts the character into a cell.</summary>
    public void Init(Node cell)
    {
        Obj = cell;
        var pointer = UUIEventMultListener.Get(cell);
        pointer.OnDown = _ => mainUI.InterruptComplete();
        pointer.OnUp = _ => mainUI.ResetWait();
        pointer.OnClickRetData = RoleItemClickHandle;
        pointer.OnBeginDragWithData = OnBeginDragWithDataHandle;
        pointer.OnDragWithData = OnDragWithDataHandle;
        pointer.OnDragEndWithData = OnDragEndWithDataHandle;

        listeners = new Listeners(this);
        listeners.On(Events.REFRESH_ROLE_FIGURE, index =>
        {
            if (RoleInstance?.UnitIndex == index) UpdateRoleLayout();
        });
        listeners.On(Events.SYNC_BANNER_ROLE, role =>
        {
            if (role == RoleInstance) DrawAboveOthers();
        });
        LoadData();
    }

    void LoadData()
    {
        if (RoleInstance is not { } role || Obj?.Find("roleRoot") is not { } roleRoot) return;
        role.ReOrder(GameConfig.TAZU_ROLE_UI_BASE_ORDER, true);
        role.UnitView.TrsTazu.SetParent(roleRoot);
        TazuInteractUtils.ShowOnPanel(role);
        UpdateRoleLayout();
    }

    /// <summary>Stands the character in its cell, in the size that it has in the room.</summary>
    void UpdateRoleLayout()
    {
        if (RoleInstance is not { } role || Obj?.Find("roleRoot") is not { } roleRoot) return;
        var view = role.UnitView.TrsTazu;
        (view.LocalAngle, view.LocalScale) = (0, new Vector3(role.DefaultScale.X / Picture.UnitsPerPixel));
        var foot = role.TrsSortRoot.Position;
        view.LocalPosition += new Vector3(SortPointOffset - roleRoot.PointToLocal(foot.AsVector2()), 0);
    }

    void DrawAboveOthers() => RoleInstance?.ReOrder(mainUI.GetCurRolesMaxOrder() + 1, true);

    // Fingers

    static void RoleItemClickHandle(Node cell, PointerEvent pointer)
    {
        if (!pointer.HasDragged) Extensions.PlaySound(GameConfig.COMMON_UI_CLICK_AUDIO_ID);
    }

    void OnBeginDragWithDataHandle(Node cell, PointerEvent pointer)
    {
        if (mainUI.ifSwitchAnimPlaying) return;
        Pull(true);
        if (CurHaulOutRole == null && pointer.Delta.Y > HAUL_OUT_THRESHOLD * Math.Abs(pointer.Delta.X)) HaulOut();
        else mainUI.sr_roles.BeginDrag(pointer);
    }

    void HaulOut()
    {
        CurHaulOutRole = this;
        mainUI.HaulOutRoltItem(this);
        LiftOff(true);
        DrawAboveOthers();
    }

    void OnDragWithDataHandle(Node cell, PointerEvent pointer)
    {
        if (CurHaulOutRole == null && isPulled && pointer.ScreenPosition.Y - pointer.PressPosition.Y > HighAboveStrip)
        {
            mainUI.sr_roles.EndDrag(pointer);
            HaulOut();
        }
        if (CurHaulOutRole != this) mainUI.sr_roles.Drag(pointer);
        else cell.Position = GameCore.Modules.GuiModule.UICamera.ScreenToWorld(pointer.ScreenPosition) with { Z = cell.Position.Z };
    }

    void OnDragEndWithDataHandle(Node cell, PointerEvent pointer)
    {
        if (CurHaulOutRole != this) mainUI.sr_roles.EndDrag(pointer);
        else
        {
            CurHaulOutRole = null;
            if (TazuInteractManager.Instance.CurScene is { } scene && mainUI.PlaceInList(pointer.ScreenPosition) == null) EnterScene(scene, pointer);
            else GoBack();
        }
        Pull(false);
    }

    /// <summary>The strip neither goes nor shows another class while somebody is pulled at.</summary>
    void Pull(bool isBegun)
    {
        if (isPulled == isBegun) return;
        isPulled = isBegun;
        if (isBegun || CurHaulOutRole == null) Events.UPDATE_ROLEPANEL_SWITCHBTN_STATE.Send(!isBegun);
    }

    void GoBack()
    {
        mainUI.SetCurHualOutItemBack(this);
        LiftOff(false);
        RoleInstance?.ReOrder(GameConfig.TAZU_ROLE_UI_BASE_ORDER, true);
    }

    void EnterScene(AbsTazuScene scene, PointerEvent pointer)
    {
        if (RoleInstance is not { } role) return;
        TazuInteractManager.Instance.AddRoleBaseDataToScene(role, scene);
        Extensions.PlaySound(roleData.RoleCfg?.roleEnterAudioId ?? 0);
        role.UnitView.TrsTazu.Position = TazuInteractUtils.ScreenPosToScenePos(pointer.ScreenPosition);
        TazuInteractUtils.ResetSortingLayer(role, SortingLayer.Default);
        role.LatestGestureFingerIndex = pointer.FingerIndex;
        role.GetTargetBehaviourDecorator<TazuDraggerRole>()?.OnTouchEndDefault(new TazuGesture { FingerIndex = pointer.FingerIndex, ScreenPos = pointer.ScreenPosition });
        Dispose();
    }

    /// <summary>In the air its limbs swing, and there is no shadow under it.</summary>
    void LiftOff(bool isInAir)
    {
        Obj?.Find("shadow")?.Active = !isInAir;
        if (RoleInstance is { } role)
            Events.UPDATE_SPECIFIC_ROLE_INERTIA_STATE.Send(new(role.UnitIndex, isInAir));
    }

    /// <summary>Gives up the cell. A character that is in no scene waits out of sight.</summary>
    public void Dispose()
    {
        listeners?.End();
        if (CurHaulOutRole == this) CurHaulOutRole = null;
        Pull(false);
        if (RoleInstance is { UnitInScene: null }) roleData.HideRole();
        Obj?.Destroy();
        Obj = null;
    }
}
