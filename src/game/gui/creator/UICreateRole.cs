using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The window in which a child makes characters of its own: a carousel of twenty slots, and a panel of parts and colours for the slot
/// that is opened.
/// </summary>
public sealed partial class UICreateRole : UIBase
{
    /// <summary>The unit of the creator room before whose door new characters arrive.</summary>
    const int ArrivalUnit = 23086;

    [Sound] const int BackSound = 2307;

    readonly Listeners listeners;
    Routine? building;

    public UICreateRole() => listeners = new Listeners(this);

    public override UIPanelID WindowID => UIPanelID.CreateRole;

    /// <summary>False for the moments in which the panel switches cells on by itself, which is to be silent.</summary>
    public static bool IfAudioPlay { get; set; }

    /// <summary>The sparkle that is copied to a slot whose character comes or goes.</summary>
    public Node trsEffect { get; private set; } = null!;

    /// <summary>Plays a sound of the panel, unless <see cref="IfAudioPlay"/> forbids it.</summary>
    public static AudioClipBase? PlaySound(
        int audioId,
        Action? finishHandle = null,
        EAudioFinHandleType handleType = EAudioFinHandleType.Default,
        EAudioPlayType playType = EAudioPlayType.Multiple) =>
        IfAudioPlay ? Extensions.PlaySound(audioId, finishHandle, handleType, playType) : null;

    static void MuteFor(int ticks)
    {
        IfAudioPlay = false;
        WaitHandle.StartAfterFrames(ticks, () => IfAudioPlay = true);
    }

    protected override void InitUI()
    {
        trsEffect = Node.Find("effect")!;
        UUIEventMultListener.Get(Node.Find("tl/btn_back")!, ifPlayCommonAudio: false).OnClick = BtnBackHandle;
        UUIEventMultListener.Get(Node.Find("tl/btn_random")!, ifPlayCommonAudio: false).OnClick = BtnRandomHandle;
        InitCarousel();
        InitPanel();
    }

    protected override void LoadWinData(object[] args)
    {
        AddEvent();
        GameCore.Modules.AnalyticsModule.EnterCreateRolePanel();
        building = Node.Run(Build());
    }

    void AddEvent()
    {
        listeners.On(Events.CENTER_TO_TARGET_ROLE, TryToCenterOnTargetHandle);
        listeners.On(Events.CLICK_ADD_ROLE_BTN, ClickAddRoleBtnHandle);
        listeners.On(Events.BEGIN_DRAG_ROLE_SCROLLRECT, OnBeginDragScrollrectHandle);
        listeners.On(Events.END_DRAG_ROLE_SCROLLRECT, OnDragEndScrollrectHandle);
        listeners.On(Events.SHOW_TARGET_BANNER_DETAILS, ShowBannerDetails);
        listeners.On(Events.SHOW_SLOT_COLOR_DETAILS, ShowBannerColors);
        listeners.On(Events.SAVE_CREATE_ROLE_DATA, ShowChange);
        World.Closing.Add(SaveBeforeQuitting);
        listeners.AtEnd(() => World.Closing.Remove(SaveBeforeQuitting));
    }

    IEnumerator Build()
    {
        MainState = HIDDEN_MAIN_ANIM_NAME;
        RemoveAmtState = DOWN_ANIM_NAME;
        LoadBanners();    // before the slots, whose figures are put together by the banners
        LoadRoles();
        yield return null;
        Events.FOCUS_FIRST_BANNER.Send();
        carousel = Node.Run(Centre(AllRoles[0]));
    }

    /// <summary>Leaves the opened slot; from the carousel, leaves the creator for its room.</summary>
    void BtnBackHandle(Node button)
    {
        Extensions.PlaySound(BackSound);
        if (ifBackToExit) Leave();
        else isZoomedIn = false;
    }

    void Leave()
    {
        SaveAllCreateRoles();
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
        UILoading.FakeLoad(WakeRoom, finishhandle: null);

        void WakeRoom()
        {
            Events.RESUME_TAZUSCENE.Send();
            Events.TRY_SYNC_CREATEROLE_TO_SCENE.Send(new(ArrivalUnit, RoleChange));
        }
    }

    public override void OnClose()
    {
        base.OnClose();
        GameCore.Modules.AnalyticsModule.ExitCreateRolePanel();
        listeners.End();
        animSeq?.Kill();
        building?.Stop();
        carousel?.Stop();
        AllRoles.ContainerClear();
        ClearPanel();
        (RoleItem.CurCenter, RoleItem.AddOuterClickValidate, RoleItem.DragScrollRectValidate) = (null, null, null);
    }

    protected override void OnDestroyed()
    {
        BannerBtnItem.BannerItem.AllBanners.Clear();
        GroupLayouts.Clear();
        bannerLayouts.Clear();
    }

    /// <summary>Sends an animator to a state, in place of the one that was last asked for.</summary>
    static void Switch(Animator animator, ref string asked, string state)
    {
        animator.ResetTrigger(asked);
        animator.SetTrigger(asked = state);
    }

    /// <summary>Waits until an animator has played one of two states to its end.</summary>
    static IWait EndOf(Animator animator, string move, string rest) =>
        Wait.Until(() => animator.State == rest || animator.State == move && animator.NormalizedTime >= 1);
}
