/*
 * Runs the map's buttons and the widgets of its activities. InitButtons connects each click to a
 * panel or the character creator, shows the campaign buttons by date, and registers a tick handler
 * that keeps the vote button up to date. The activities are created from the version's list
 * through the attribute on each enum member, and are held until ClearActivities disposes them.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    /// <summary>Seconds from one look at the vote button to the next.</summary>
    const float CheckEvery = 1;

    static readonly Vector2 BesideSpringPass = new(200, 0);

    /// <summary>The buttons of the activities, while the map is shown.</summary>
    readonly Dictionary<EMapAcitivityType, AbsMapActivity> AvaliableActivities = [];

    Node btn_vote = null!;
    RectTransform spring = null!;
    float time;

    void InitButtons()
    {
        btn_vote = Button("btn_vote", ShowVote);
        var btn_thanks = Button("btn_thanks", ShowThanks);
        var btn_update = Button("btn_update", UpLog);
        Button("btn_role", BtnMapHandle);
        Button("btn_back", BackStart);
        spring = Node.Find("tr/btn_springpass2023")!.Get<RectTransform>()!;

        // Read once, so a date that changes while the map is open doesn't show or hide these
        // buttons.
        var now = World.Clock.Calendar();
        btn_vote.Active = Campaigns.AsksForVotes(now) && !HasVoted;
        btn_thanks.Active = Campaigns.SaysThanks(now);
        btn_update.Active = Campaigns.ShowsWhatIsNew(now);
        // Registered last, because the handler uses btn_vote and spring without a null check.
        World.EachTick.Add(UpdateBtnState);
    }

    bool HasVoted => World.Preferences.Int(UIVote.VotedKey) != 0;

    Node Button(string name, Action<Node> clicked)
    {
        var button = Node.Find("tr/" + name)!;
        UUIEventMultListener.Get(button).OnClick = clicked;
        return button;
    }

    /// <summary>Leads into the character creator.</summary>
    static void BtnMapHandle(Node button)
    {
        GameCore.Modules.AnalyticsModule.LogClickMapCreateRoleBtnTimes();
        UICreateRole.ForceEnter(UICreateRole.EEnterType.Bigmap);
    }

    static void ShowThanks(Node button) => GameCore.Modules.GuiModule.ShowPanel(UIPanelID.Thanks);

    static void UpLog(Node button)
    {
        GameCore.Modules.AnalyticsModule.PassSmallAdBtn();
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.UpdateWindow);
    }

    static void ShowVote(Node button) => GameCore.Modules.GuiModule.ShowPanel(UIPanelID.Vote);

    /// <summary>Shows the title again, over the town.</summary>
    static void BackStart(Node button) => GameCore.Modules.GuiModule.ShowPanel(UIPanelID.FakeStart);

    /// <summary>The vote button goes when a vote has arrived. It lies beside the button of the spring pass, or in its place.</summary>
    void UpdateBtnState()
    {
        time += World.Clock.Delta;
        // The time beyond a full second is dropped: with ticks of 0.4 s the check runs on every
        // third one, at 1.2 s.
        if (time < CheckEvery) return;
        time = 0;
        // Only ever hides the button, so one that the date kept hidden stays so.
        if (HasVoted) btn_vote.Active = false;
        // Computed afresh from the pass's position, so the offset doesn't add up: with the pass at
        // x = -300 the button goes to -100, or to -300 when the pass is hidden.
        btn_vote.Get<RectTransform>()!.AnchoredPosition = spring.AnchoredPosition + (spring.Node.Active ? BesideSpringPass : Vector2.Zero);
    }

    void InitAvaliableActivities()
    {
        foreach (var type in CurVersionDefine.UIAvaliableTazuActivities)
        {
            var info = type.GetSpecificAttrFromEnum<MapActivityAttribute>()!;
            // The arguments are matched at run time, so each activity class needs a public
            // constructor that takes the activity id and the transform.
            var activity = (AbsMapActivity)Activator.CreateInstance(info.actUIType, info.tazuActivityId, RTransform)!;
            activity.Init();
            AvaliableActivities.Add(type, activity);
        }
    }

    /// <summary>
    /// Emptying the dictionary lets InitAvaliableActivities run again; its Add throws for a type
    /// that is still held.
    /// </summary>
    void ClearActivities()
    {
        foreach (var activity in AvaliableActivities.Values) activity.Dispose();
        AvaliableActivities.Clear();
    }
}
