/*
 * Ties the window's life cycle to its strip, lists, feelings and edit panels, and handles scene
 * loading and the way back to the map. InitUI finds the nodes and registers the listeners, and
 * LoadWinData fills the lists that OnClose empties again. OnDispose ends what outlives a closing:
 * the listeners and the items' static callbacks. Leaving runs from the back button through an ad
 * request and a loading screen, during which the scene is left, to ShowMap, which reports a failed
 * or pending save.
 */
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Interact;

/// <summary>
/// The window over every scene: the button back to the map, the strip on which characters wait, the row of feelings, and the
/// panels of edit mode.
/// </summary>
public sealed partial class UITazuInteract : UIBase, IRolePanel
{
    const float MusicVolume = 0.7f;
    const int UnsavedTextId = 106;

    /// <summary>Tells the grown-up that the game itself has refused to save.</summary>
    const int FaultTextId = 108;

    readonly Listeners listeners;

    CanvasGroup cg_main = null!;
    Node btn_back = null!;
    Routine? adRequest;

    public UITazuInteract() => listeners = new Listeners(this);

    public override UIPanelID WindowID => UIPanelID.TazuInteract;

    public IReadOnlyList<Box> Buttons { get; private set; } = [];

    public RectTransform RtsuiCanvas => GameCore.Modules.GuiModule.CanvasRectTransform;

    protected override void InitUI()
    {
        cg_main = Node.GetOrAdd<CanvasGroup>();
        btn_back = Node.Find("tl/btn_back")!;
        UUIEventMultListener.Get(btn_back, ifPlayCommonAudio: false).OnClick = BtnBackClickHandle;
        InitStrip();
        InitLists();
        InitEditUI();
        InitEmoUI();
        InitEmoAnim();
        // Needs the strip, tabs and feelings set up above, since it moves and hides nodes of them
        // all. It also puts the buttons at their resting heights before they are measured below.
        ForceRolePanelHide();
        Buttons = [OverRoom(btn_back.Find("off")!), OverRoom(btn_switch.Find("off")!), OverRoom(img_emoswitch.Node)];
        AddEvent();
    }

    Box OverRoom(Node button)
    {
        // The rectangle is taken in world space and then made relative to the window's position: a
        // centre at x 500 in a window at x 480 gives 20.
        var shape = button.Get<RectTransform>()!.Rect.Under(button.ToWorld);
        return Box.Around(shape.Center - Node.Position.AsVector2(), shape.Size);
    }

    protected override void LoadWinData(object[] args)
    {
        TazuInteractManager.Instance.Init();
        // Builds the lists before the strip first opens; a later call by Come returns at once
        // unless they have been cleared.
        InitRoles();
        LoadAllEmos();
        Events.UPDATE_TAZUROOT_STATE.Send(true);
    }

    public override void OnClose()
    {
        // Stops the slide routine too, which would otherwise go on counting down to the automatic
        // hiding.
        ForceRolePanelHide();
        ClearAllRoles();
        ClearEmos();
        ClearFurniture();
        base.OnClose();
    }

    public override void OnDispose()
    {
        adRequest.StopRoutine();
        listeners.End();
        // The callbacks are static, so they would keep pointing at this window after its disposal.
        ConnectItems(null);
        DisposeEmos();
        deleteAnim.Dispose();
        base.OnDispose();
    }

    void AddEvent()
    {
        listeners.On(Events.ON_SCENE_LOAD_FINISH, OnSceneLoadedHandle);
        // Does nothing while the strip slides, as requests are dropped then; the forced reset
        // below also cuts off a running slide.
        listeners.On(Events.ON_SCENE_START_TO_HIDE, HideRolePanel);
        listeners.On(Events.ON_SCENE_START_TO_HIDE, ClearFurniture);
        listeners.On(Events.FORCE_RESET_ALL_PANEL, ForceRolePanelHide);
        listeners.On(Events.UPDATE_ROLEPANEL_SWITCHBTN_STATE, isValid => ifBtnSwitchValid = isValid);
        listeners.On(Events.ROLETYPE_ROLEDATA_CHANGED, RoleTypeRoleDataChangeHandle);
        listeners.On(Events.REFRESH_MAINUI_INPUT_STATE, takesTouches => cg_main.TakesTouches = takesTouches);
        ListenForFurniture();
        World.FocusLost.Add(TellFocusLost);
        // A named method, unlike a second lambda, gives Remove a delegate equal to the one that
        // was added.
        listeners.AtEnd(() => World.FocusLost.Remove(TellFocusLost));
    }

    static void TellFocusLost() => Events.APPLICATION_FOCUS_LOSE.Send();

    void OnSceneLoadedHandle()
    {
        if (TazuInteractManager.Instance.CurScene is not { } scene) return;
        if (TazuInteractUtils.Instance.IsHalfLoaded) TellFault();
        GameCore.Modules.AnalyticsModule.EnterScene(scene.TazuSceneCfg);
        GameCore.Modules.AudioModule.PlayBgm(scene.TazuSceneCfg.sceneBgmId, MusicVolume);
        if (scene is EditTazuScene) LoadFurniture();
        ifBtnSwitchValid = true;
    }

    // Back to the map

    /// <summary>Goes back to the map, after an ad if there is one. Taps during the ad are ignored.</summary>
    public void BtnBackClickHandle(Node button)
    {
        if (adRequest is { IsOver: false }) return;
        ShowTabs(false);
        adRequest = GameCore.Modules.AdsModule.ReqInterstitialAd(_ => BackToMap_Internal()).StartRoutine();
    }

    static void BackToMap_Internal()
    {
        GameCore.Modules.AdsModule.TryCacheInterstitalAd();
        var isSaved = true;
        // Both lambdas share isSaved: the first stores the result of leaving, and the second reads
        // it only when it is called.
        UILoading.FakeLoad(() => isSaved = TazuInteractManager.Instance.LeaveScene(), () => ShowMap(isSaved));
    }

    static void ShowMap(bool isSaved)
    {
        var player = PlayerManager.Instance.playerData;
        if (player.showHighPraise == 0)
        {
            player.showHighPraise = 1;
            PlayerManager.Instance.Save2Local();
            RoutineUtils.ShowHighPraise();
        }
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.Map);
        // At most one message appears, and a pending save takes precedence over a failed one.
        if (World.Current.Saves.IsPending) TazuUtils.ShowToast(SystemText.Of(UnsavedTextId), isLong: true);
        else if (!isSaved) TellFault();
    }

    internal static void TellFault() => TazuUtils.ShowToast(SystemText.Of(FaultTextId), isLong: true);
}
