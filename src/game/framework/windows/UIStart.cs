/*
 * Plays the title, loads the save behind a waiting indicator and only then lets the buttons take
 * touches. ShowTitle drives this order as a routine that the base class starts in LoadWinData. The
 * start button leads through UILoading to EnterGame, the reset button through the parent gate to
 * UIReset. Notifications run beside this, set off by the globe's animation.
 */
using System.Collections;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>The first window: shows the title while the save is loaded, then the start button.</summary>
public sealed class UIStart : UITitle
{
    Node waiting = null!, resetButton = null!;

    public override UIPanelID WindowID => UIPanelID.Start;

    /// <summary>Whether the title's animation is over and its buttons answer.</summary>
    public bool IsResponsive { get; private set; }

    static string ReminderId => WebAddresses.AppId + ".notification";

    protected override void InitUI()
    {
        // Comes first, as it sets Center and may lift the start button, whose position is copied
        // below.
        base.InitUI();
        waiting = Center.Find("loading")!;
        waiting.Active = false;
        // The indicator stands where the button will appear. At an adapted screen height of 1000
        // the base class has lifted that by 145.5, from -318 to -172.5.
        waiting.Get<RectTransform>()!.AnchoredPosition = Center.Find("btn_start")!.Get<RectTransform>()!.AnchoredPosition;
        resetButton = Node.Find("tl/reset")!;
        UUIEventMultListener.Get(resetButton).OnClick = BtnResetHandle;
        // Without the globe or its armature, notifications are not started.
        Center.Find("earth")?.Get<Armature>()?.Completed += _ => StartNotifications();
    }

    protected override IEnumerator ShowTitle()
    {
        SetResponsive(false);
        yield return ShowLetters();

        waiting.Active = true;
        yield return null;    // draws the waiting indicator before loading blocks the thread
        LoadSave();
        yield return Wait.Until(() => TazuActivityManager.Instance.IfActivityLoaded);
        if (TazuInteractUtils.Instance.IsHalfLoaded) UITazuInteract.TellFault();
        if (UISaveReset.CheckIfShowResetPanel()) GameCore.Modules.GuiModule.ShowPanel(UIPanelID.SaveReset);
        // Switches the badge on before the start button is shown, so that both appear together.
        AnnounceGift();
        waiting.Active = false;

        yield return ShowStartButton();
        SetResponsive(true);
    }

    /// <summary>The buttons must come alive whatever loading throws.</summary>
    static void LoadSave()
    {
        Action[] steps = [TazuInteractManager.Instance.InitLocalData, TazuActivityManager.Instance.Init, CommonGiftManager.Instance.Init];
        foreach (var load in steps)
        {
            // Each step has its own try, so a fault in one is logged and the next still runs.
            try
            {
                load();
            }
            catch (Exception fault)
            {
                Log.Fault(fault, "loading the save");
            }
        }
    }

    protected override void BtnStartHandle(Node button)
    {
        GameCore.Modules.AnalyticsModule.LogEnterGameTimes();
        LoadingCpManager.Instance.DoInit();
        World.Find<CPStartPage>()?.Node.Destroy();
        // EnterGame is the start action of the middle one of three loading steps, so it runs
        // behind the loading window after the first step has ended.
        UILoading.FakeLoad(EnterGame, null);
    }

    void BtnResetHandle(Node button) => ParentVerify.Ask(isPassed =>
    {
        if (isPassed) GameCore.Modules.GuiModule.ShowPanel(UIPanelID.Reset);
    });

    static void EnterGame()
    {
        var player = PlayerManager.Instance.playerData;
        // Only 1 asks for the display. It becomes 2 and is saved first, so that a later entry
        // doesn't show it again.
        if (player.showHighPraise == 1)
        {
            player.showHighPraise = 2;
            PlayerManager.Instance.Save2Local();
            RoutineUtils.ShowHighPraise();
        }
        var windows = GameCore.Modules.GuiModule;
        // The order matters: TazuInteract is a HideAll window and would replace the map if it came
        // second.
        windows.ShowPanel(UIPanelID.TazuInteract);
        windows.ShowPanel(UIPanelID.Map);
    }

    /// <summary>Shows the start button's "new" badge, once for each update.</summary>
    void AnnounceGift()
    {
        var player = PlayerManager.Instance.playerData;
        // With 3 stored and 4 current, the badge shows and 4 is saved; the next start returns
        // here.
        if (player.giftversion == CurVersionDefine.CUR_GAME_VER_TARGET_UPDATEID) return;
        StartButton.Find("new")!.Active = true;
        player.giftversion = CurVersionDefine.CUR_GAME_VER_TARGET_UPDATEID;
        PlayerManager.Instance.Save2Local();
    }

    void SetResponsive(bool isResponsive)
    {
        IsResponsive = isResponsive;
        // The group is added at first use. Both buttons are switched together, so a reset can't be
        // tapped while the save is loading.
        StartButton.GetOrAdd<CanvasGroup>().TakesTouches = isResponsive;
        resetButton.GetOrAdd<CanvasGroup>().TakesTouches = isResponsive;
    }

    /// <summary>
    /// OnReady is handed over as a callback, so the reminders are set when the notification service
    /// calls it.
    /// </summary>
    static void StartNotifications() => TzNotification.Instance.Start(GameCore.Modules.AnalyticsModule.LogEvent, OnReady);

    static void OnReady()
    {
        var reminders = TzNotification.Instance;
        var title = GameCore.IsChinese() ? "Quorrin:世界" : "Quorrin World";
        // Number 1 is only removed; numbers 2 and 3 are added below, for Saturday 15:00 and
        // Thursday 17:30.
        reminders.RemoveNotification(ReminderId + "1");
        reminders.AddNotification(ReminderId + "2", title, GameCore.IsChinese()
            ? "Quorrin的居民很想念你~快来看看发生了什么有趣的事情！"
            : "The Quorriners are missing you! See what's new in town~", 15, 0, DayOfWeek.Saturday);
        reminders.AddNotification(ReminderId + "3", title, GameCore.IsChinese()
            ? "Quorrin来了新朋友!快来—起玩儿呀-"
            : "We've got new friends in Quorrin now! Play with them!", 17, 30, DayOfWeek.Thursday);
    }
}
