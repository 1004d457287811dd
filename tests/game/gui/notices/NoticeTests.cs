using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>What lies over the town of the real game, on an ordinary day and on the days of 2023.</summary>
public class NoticeTests : WholeGameTest
{
    static readonly string[] Dated = ["btn_vote", "btn_thanks", "btn_update"];

    static GUIModule Windows => GameCore.Modules.GuiModule;

    static UIMap Map => (UIMap)Windows.GetExistedPanel(UIPanelID.Map)!;

    static Node Button(string name) => Map.Node.Find("tr/" + name)!;

    void GoToMap(DateTime day)
    {
        World.Clock.Calendar = () => day;
        Do("scene 40");
        Do("tap btn_back");
        Do("wait 8");
    }

    [Fact]
    public void Each_button_has_its_days()
    {
        GoToMap(TestRun.Start.Date!.Value);
        foreach (var key in (string[])[UIVote.SeenKey, UIThanks.SeenKey, UIUpdateWindow.SeenKey]) World.Preferences.Set(key, 1);

        var shown = new List<string>();
        string[] days =
        [
            "2022-12-31", "2023-01-01", "2023-09-10", "2023-09-11", "2023-11-24", "2023-11-25", "2023-12-31", "2024-01-03", "2024-01-04",
            "2026-12-27",
        ];
        foreach (var day in days)
        {
            Windows.ClosePanel(UIPanelID.Map);
            World.Clock.Calendar = () => DateTime.Parse(day).AddHours(23);
            Windows.ShowPanel(UIPanelID.Map);
            shown.Add($"{day}: {string.Join(' ', Dated.Where(button => Button(button).Active))}");
        }
        Assert.Equal(
            [
                "2022-12-31: ", "2023-01-01: btn_vote btn_thanks btn_update", "2023-09-10: btn_vote btn_thanks btn_update",
                "2023-09-11: btn_thanks btn_update", "2023-11-24: btn_thanks btn_update", "2023-11-25: btn_update",
                "2023-12-31: btn_update", "2024-01-03: btn_update", "2024-01-04: ", "2026-12-27: ",
            ],
            shown);
    }

    [Fact]
    public void What_is_new_opens_over_the_town_one_after_another_and_never_again()
    {
        GoToMap(new DateTime(2023, 8, 5));
        Assert.Equal(
            [
                UIPanelID.Vote, UIPanelID.SpringPass, UIPanelID.Thanks, UIPanelID.UpdateWindow, UIPanelID.ChristmasPass,
                UIPanelID.UpdateWindow, UIPanelID.Map,
            ],
            SeenUntilTheTown());

        Reopen();
        GoToMap(new DateTime(2023, 8, 5));
        Assert.Equal([UIPanelID.Map], SeenUntilTheTown());
    }

    /// <summary>Closes whatever lies over the town, and gives what came next the time to open.</summary>
    List<UIPanelID> SeenUntilTheTown()
    {
        var seen = new List<UIPanelID> { OnTop() };
        while (seen[^1] != UIPanelID.Map && seen.Count < 12)
        {
            Do(seen[^1] is UIPanelID.SpringPass or UIPanelID.ChristmasPass ? "tap btn_close" : "tap close");
            Do("wait 4");
            seen.Add(OnTop());
        }
        return seen;

        static UIPanelID OnTop() =>
            Windows.GetExistedPanel(UIPanelID.UpdateWindow) != null ? UIPanelID.UpdateWindow : Windows.CurShowPanelID;
    }

    [Fact]
    public void The_vote_button_gives_way_to_the_spring_pass_which_may_come_late()
    {
        GoToMap(new DateTime(2023, 8, 5));
        SeenUntilTheTown();
        var (vote, pass) = (Button("btn_vote"), Button("btn_springpass2023"));
        var activities = TazuActivityManager.Instance.ActitvitiesDict;
        Assert.True(activities.Remove(1001, out var springPass));
        Do("wait 1.1");
        Assert.False(pass.Active);
        Assert.Equal(pass.Position, vote.Position);

        activities.Add(1001, springPass);
        Do("wait 1.1");
        Assert.True(pass.Active);
        Assert.Equal(pass.LocalPosition + new Vector3(200, 0, 0), vote.LocalPosition);

        World.Preferences.Set(UIVote.VotedKey, 1);
        Do("wait 1.1");
        Assert.False(vote.Active);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1440, 1080)]
    public void No_button_lies_over_another(int width, int height)
    {
        Do($"screen {width} {height}");
        GoToMap(TestRun.Start.Date!.Value);
        var buttons = Map.Node.Find("tr")!.Children;
        var middles = buttons.Select(button => button.LocalPosition).ToList();
        for (var one = 0; one < buttons.Count; one++)
            for (var other = 0; other < one; other++)
                Assert.True(Vector3.Distance(middles[one], middles[other]) >= 140, $"{buttons[one]} lies over {buttons[other]}");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Play_now_takes_the_road_of_the_village_house_or_none(bool hasHouse)
    {
        GoToMap(TestRun.Start.Date!.Value);
        if (!hasHouse) Map.mapController!.FindBuilding("37_christmasday")!.Root.Name = "37_gone";
        var notes = Windows.ShowPanel(UIPanelID.UpdateWindow)!.Node;
        Do("wait 4.5");    // until the village's card lies in front
        new Finger(World).Press(OnScreen(notes.Find("Scroll2")!.Get<ScrollView>()!.Content!.Node.Children[0].Find("play")!)).LetGo();
        Do("wait 12");

        Assert.Null(Windows.GetExistedPanel(UIPanelID.UpdateWindow));
        Assert.Equal(hasHouse ? 37 : null, Manager.CurScene?.TazuSceneCfg.id);
        Assert.Equal(hasHouse, Windows.GetExistedPanel(UIPanelID.Map) == null);
    }

    [Fact]
    public void A_card_goes_behind_when_it_is_pushed_aside_and_waits_while_it_is_held()
    {
        GoToMap(TestRun.Start.Date!.Value);
        var notes = Windows.ShowPanel(UIPanelID.UpdateWindow)!.Node;
        Do("wait 0.5");
        var (first, dots) = (notes.Find("Scroll1")!, (notes.Find("one")!.Get<Image>()!, notes.Find("two")!.Get<Image>()!));
        var (big, small) = (dots.Item1.Picture, dots.Item2.Picture);

        var finger = new Finger(World).Press(new Vector2(1100, 500)).Move(new Vector2(1000, 500));
        Do("wait 7");
        Assert.True(IsInFront());

        for (var x = 980; x > 300; x -= 20) finger.Move(new Vector2(x, 500));
        Assert.False(IsInFront());
        Assert.Equal((small, big), (dots.Item1.Picture, dots.Item2.Picture));
        finger.LetGo();
        Do("wait 1");
        Assert.False(IsInFront());
        Assert.Equal(notes.Find("Scroll2")!.Position.X, first.Get<ScrollView>()!.Content!.Node.Position.X, 3);

        bool IsInFront() => first.SiblingIndex > notes.Find("Scroll2")!.SiblingIndex;
    }

    Vector2 OnScreen(Node node) => Windows.UICamera.WorldToScreen(node.Position);
}
