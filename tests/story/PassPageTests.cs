using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The snail's road and Santa's wall, where a child takes a present a day, and the robot mother who shows each.</summary>
[Trait("Category", "Stories")]
public class PassPageTests : WholeGameTest
{
    const int Apartment = 40, Express = 30, SnailHouse = 26, SugarHouse = 39;

    public PassPageTests() => GoToTown();

    static GUIModule Windows => GameCore.Modules.GuiModule;

    static PassPage? Page(UIPanelID id) => Windows.GetExistedPanel(id) as PassPage;

    static PassPage Spring => Page(UIPanelID.SpringPass)!;

    static PassPage Christmas => Page(UIPanelID.ChristmasPass)!;

    static int Scene => Manager.CurScene!.TazuSceneCfg.id;

    static bool IsTaken(PassPresent present) => present.Root.Find("claimed")!.Active;

    static bool IsWaiting(PassPresent present) => present.Root.Find("flare")!.Active;

    void GoToTown()
    {
        Do($"scene {Apartment}");
        Do("tap tl/btn_back");
        Do("wait 6");
    }

    void Open(string button)
    {
        Do($"tap {button}");
        Do("wait 3");
    }

    Vector2 SpotOf(Node node) => new Finder(World).Spot(node) ?? throw new InvalidOperationException($"no finger reaches {node}");

    void Tap(Node node, Vector2 slip = default)
    {
        var at = SpotOf(node);
        new Finger(World).Press(at).Move(at + slip).LetGo();
        Do("wait 0.1");
    }

    // The snail's road

    [Fact]
    public void A_tap_that_slips_takes_a_present_and_the_robots_have_it()
    {
        Open("btn_springpass2023");
        var boat = Spring.MileStones[1].freeReward;
        Assert.True(IsWaiting(boat));
        Tap(boat.Root, slip: new(20, 0));
        Assert.Equal((true, false), (IsTaken(boat), IsWaiting(boat)));
        var mother = (PassRewardPage)Windows.GetExistedPanel(UIPanelID.SpringPassReward)!;
        Assert.Equal(boat.SpringPassCfg.id, mother.WinData.springPassRewardId);

        Do("tap 200 300");    // too early: the present is still being shown
        Do("wait 2.5");
        Do("tap 200 300");
        Assert.Equal((null, UIPanelID.SpringPass), (Windows.GetExistedPanel(UIPanelID.SpringPassReward), Windows.CurShowPanelID));
        Tap(boat.Root);
        Assert.Equal(UIPanelID.SpringPass, Windows.CurShowPanelID);    // nothing is given twice

        Tap(Spring.MileStones[2].vipReward.Root);
        Do("wait 3");
        Do("tap btn_enter");
        Do("wait 6");
        Assert.Equal((Express, null, null), (Scene, Page(UIPanelID.SpringPass), Windows.GetExistedPanel(UIPanelID.Map)));
    }

    [Fact]
    public void Two_fingers_take_one_present_after_the_other()
    {
        Open("btn_springpass2023");
        PassPresent can = Spring.MileStones[0].freeReward, duck = Spring.MileStones[1].vipReward;
        Finger left = new(World), right = new(World, number: 1);
        left.Press(SpotOf(can.Root));
        right.Press(SpotOf(duck.Root));
        left.LetGo();
        right.LetGo();
        Assert.Equal((true, false), (IsTaken(can), IsTaken(duck)));
    }

    [Fact]
    public void Whoever_drags_a_flower_drags_the_road()
    {
        Open("btn_springpass2023");
        var flower = Spring.MileStones[3].freeReward;
        var before = flower.Root.Position.X;
        Tap(flower.Root, slip: new(-500, 0));
        Assert.True(flower.Root.Position.X < before - 4, "the road stays");
        Assert.False(IsTaken(flower));
    }

    [Fact]
    public void The_last_flower_is_a_house_in_town()
    {
        Open("btn_springpass2023");
        for (var i = 0; i < 5; i++) Do("drag 1500 712 200 712 0.3");
        Do("wait 1");
        Tap(Spring.MileStones[^1].freeReward.Root);
        Do("wait 2");
        Assert.Equal((UIPanelID.Map, null), (Windows.CurShowPanelID, Page(UIPanelID.SpringPass)));
        Do("tap 39_sugar/c2d");
        Do("wait 6");
        Assert.Equal(SugarHouse, Scene);

        Reopen();
        GoToTown();
        Open("btn_springpass2023");
        Assert.True(IsTaken(Spring.MileStones[^1].freeReward));
    }

    [Theory]
    [InlineData(0, "Day 1", 0)]
    [InlineData(4, "Day 5", 4)]
    [InlineData(40, "Day 14", 13)]
    public void The_snail_is_at_the_stone_of_the_day_and_all_flowers_are_open(int later, string day, int stone)
    {
        var now = new DateTime(2027, 5, 12, 10, 0, 0);
        World.Clock.Calendar = () => now;
        Open("btn_springpass2023");
        Windows.ClosePanel(UIPanelID.SpringPass);
        now = now.AddDays(later);
        Do("wait 3");
        Open("btn_springpass2023");
        Assert.Equal(day, Spring.Node.Find("panel/house/day/num")!.Get<Label>()!.Text);
        var snail = Spring.Node.Find("panel/road/Viewport/Content/tu")!;
        Assert.Equal(Spring.MileStones[stone].Obj!.Position.X, snail.Position.X, 0.01f);
        Assert.All(Spring.MileStones, each => Assert.True(IsWaiting(each.freeReward) && IsWaiting(each.vipReward)));
    }

    // Santa's wall

    void OpenChristmas()
    {
        GameCore.Instance!.firstchri = false;    // as the button in the town does
        Windows.ShowPanel(UIPanelID.ChristmasPass);
        Do("wait 3");
    }

    [Fact]
    public void In_December_two_more_stockings_are_filled_each_day()
    {
        var now = new DateTime(2027, 12, 5, 10, 0, 0);
        World.Clock.Calendar = () => now;
        OpenChristmas();
        Assert.Equal([true, false, false, false, false, false, false], Christmas.MileStones.Select(day => IsWaiting(day.vipReward)));
        Assert.Equal("Day 1", Christmas.Node.Find("panel/house/day/num")!.Get<Label>()!.Text);
        Tap(Christmas.MileStones[1].freeReward.Root);
        Assert.False(IsTaken(Christmas.MileStones[1].freeReward));
        Windows.ClosePanel(UIPanelID.ChristmasPass);

        now = now.AddDays(6);
        Do("wait 3");
        OpenChristmas();
        Assert.Equal("Day 7", Christmas.Node.Find("panel/house/day/num")!.Get<Label>()!.Text);
        Tap(Christmas.MileStones[^1].vipReward.Root);
        Assert.True(IsTaken(Christmas.MileStones[^1].vipReward));
        Assert.Equal((1, 0), (World.Preferences.Int("christmas2023"), World.Preferences.Int("christmas2023free")));
    }

    [Theory]
    [InlineData(true)]    // the map warms the page up by itself
    [InlineData(false)]    // the pass has never taken place
    public void A_page_that_is_not_to_be_seen_is_in_nobodys_way(bool hasPass)
    {
        if (!hasPass) TazuActivityManager.Instance.ActivitySaveProfile.ActSaveDataDict.Remove(UIChristmas.RELATED_ACTIVITY_ID);
        GameCore.Instance!.firstchri = hasPass;
        Windows.ShowPanel(UIPanelID.ChristmasPass);
        Do("wait 0.1");
        Assert.Contains(World.Pointers.Under(new(960, 540)), node => node.Name == nameof(UIMap));
        Do("wait 0.6");
        Assert.Equal((null, UIPanelID.Map), (Page(UIPanelID.ChristmasPass), Windows.CurShowPanelID));
    }

    // The robot mother

    [Theory]
    [InlineData(UIPanelID.SpringPassReward, 1001, Express)]
    [InlineData(UIPanelID.SpringPassReward, 2014, SnailHouse)]
    [InlineData(UIPanelID.ChristmasPassReward, 1015, Express)]
    [InlineData(UIPanelID.ChristmasPassReward, 2021, SnailHouse)]
    public void Her_button_leads_to_where_the_present_is(UIPanelID window, int reward, int scene)
    {
        Windows.ShowPanel(window, new DSpringPassReward(reward));
        Do("wait 3");
        Do("tap btn_enter");
        Do("wait 6");
        Assert.Equal((scene, null), (Scene, Windows.GetExistedPanel(UIPanelID.Map)));
    }

    [Fact]
    public void Without_a_town_her_button_leads_nowhere()
    {
        Do($"scene {Apartment}");
        Windows.ShowPanel(UIPanelID.ChristmasPassReward, new DSpringPassReward(1015));
        Do("wait 3");
        Do("tap btn_enter");
        Do("wait 3");
        Assert.Equal((Apartment, null), (Scene, Windows.GetExistedPanel(UIPanelID.ChristmasPassReward)));
    }
}
