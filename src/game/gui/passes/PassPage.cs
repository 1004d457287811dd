using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The page of a pass: a road with a stop for each day, and two presents at each stop. The bird in the birdhouse sings when it is tapped.
/// </summary>
public abstract class PassPage : UIBase
{
    /// <summary>The marker moves when the road has been laid out.</summary>
    const float MarkerDelay = 0.3f;

    [Sound] const int SongSound = 5800;

    public static readonly IReadOnlyDictionary<string, string> NumberFormatDict =
        new Dictionary<string, string> { ["cn"] = "第{0}天", ["en"] = "Day {0}" };

    readonly Listeners listeners;
    readonly int activityId;
    readonly UIPanelID rewardWindow;

    BaseAdapter ba_roadreward = null!;
    Armature db_bird = null!;
    Node rts_day = null!;
    bool isOpen;

    /// <param name="activityId">Row of the activity to which the page belongs.</param>
    /// <param name="rewardWindow">Shows a present that was received here.</param>
    protected PassPage(int activityId, UIPanelID rewardWindow)
    {
        (this.activityId, this.rewardWindow) = (activityId, rewardWindow);
        listeners = new Listeners(this);
    }

    /// <summary>The stops, from the first day to the last.</summary>
    public List<PassDay> MileStones { get; } = [];

    /// <summary>The name of the nodes that are shown in the game's language.</summary>
    protected static string localizeStr => GameCore.IsChinese() ? "cn" : "en";

    protected Node Content { get; private set; } = null!;

    protected override void InitUI()
    {
        Content = Node.Find("panel/road/Viewport/Content")!;
        ba_roadreward = Content.Find("reward")!.Get<BaseAdapter>()!;
        ba_roadreward.callback = MilestoneItemDVCallback;
        rts_day = Node.Find("panel/house/day")!;

        var bird = Node.Find("panel/house/bird")!;
        db_bird = bird.Children[0].DB()!;
        db_bird.Completed += OnEndEventPlayer;
        UUIEventMultListener.Get(bird, ifPlayCommonAudio: false).OnClick = BirdClick;
        UUIEventMultListener.Get(Node.Find("panel/btn_close")!).OnClick = OnCloseClickHandle;
        listeners.On(Events.UPDATE_CONTINUSGAMEPASS_MILESTONE_INDEX, UpdateMilestoneIndexHandle);
        listeners.On(Events.CONTINUS_GAMEPASS_ACTIVITY_PROFIT_RECEIVED, ReceivedProfitHandle);
    }

    protected override void LoadWinData(object[] args)
    {
        Events.USER_BEGIN_TAZUACTIVITY.Send(activityId);
        var progress = TazuActivityManager.Instance.ActivitySaveProfile.GetActivitySaveDataById(activityId);
        Node.Run(progress is ContinusGamePassActivitySaveData pass ? ShowPage(pass) : GoUnseen());
    }

    public override void OnClose()
    {
        base.OnClose();
        listeners.End();
    }

    IEnumerator ShowPage(ContinusGamePassActivitySaveData pass)
    {
        LoadMillStoneData(pass);
        MoveToTargetMileStone(PresentStop(pass));
        yield return Appear();
        isOpen = true;
        while (isOpen) yield return null;
        yield return Disappear();
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
    }

    void LoadMillStoneData(ContinusGamePassActivitySaveData pass)
    {
        MileStones.AddRange(MakeDays(pass));
        ba_roadreward.Init(MileStones, AdapterReloadType.Clear);
    }

    /// <summary>Without a pass there is nothing to show. The window manager is still busy with opening the window.</summary>
    IEnumerator GoUnseen()
    {
        Node.LocalScale = new(0);
        yield return null;
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
    }

    /// <summary>The index of the stop at which the marker stands when the page opens.</summary>
    protected virtual int PresentStop(ContinusGamePassActivitySaveData pass) => pass.CurMillstoneIndex;

    protected abstract IEnumerable<PassDay> MakeDays(ContinusGamePassActivitySaveData pass);

    /// <summary>Starts the opening movement. The page can be closed when it is over.</summary>
    /// <returns>Its end; null when the page doesn't move.</returns>
    protected virtual IWait? Appear() => null;

    /// <summary>Starts the closing movement.</summary>
    /// <inheritdoc cref="Appear"/>
    protected virtual IWait? Disappear() => null;

    protected virtual void OnCloseClickHandle(Node button) => Leave();

    /// <summary>Closes the page, unless it is still appearing.</summary>
    protected void Leave() => isOpen = false;

    static void MilestoneItemDVCallback(Node view, object item, int position) => ((PassDay)item).Init(view);

    // The bird

    void BirdClick(Node bird)
    {
        db_bird.Play("dian", 1);
        Extensions.PlaySound(SongSound);
    }

    void OnEndEventPlayer(string clip) => db_bird.Play("huan");

    // Presents

    void ReceivedProfitHandle(int rewardId)
    {
        GameCore.Modules.GuiModule.ShowPanel(rewardWindow, new DSpringPassReward(rewardId));
        foreach (var day in MileStones) day.LoadDynamicData();
    }

    // The present day

    void UpdateMilestoneIndexHandle(int activity, int days)
    {
        if (activity == activityId) MoveToTargetMileStone(days);
    }

    void MoveToTargetMileStone(int index) => Node.Run(Move(index));

    IEnumerator Move(int index)
    {
        yield return Wait.Seconds(MarkerDelay);
        if (MileStones.Find(day => day.dayIndex == index) is not { Obj: { } stop } today) yield break;
        rts_day.Find("num")!.Get<Label>()!.Text = string.Format(NumberFormatDict[localizeStr], today.DayNumber);
        rts_day.Find("blank")!.Active = false;
        PlaceMarker(stop);
    }

    protected abstract void PlaceMarker(Node stop);
}
