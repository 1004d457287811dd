using System.Globalization;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A present a day: the spring pass, and the Christmas pass in December.</summary>
public class PresentADayTests : StoryTest
{
    const int SugarHouse = 39, Express = 30;

    /// <summary>What lies in the robot mother's belly in every new world.</summary>
    const int FirstParcels = 3;

    static GUIModule Windows => GameCore.Modules.GuiModule;

    static OrderedDictionary<int, int> Gifts => CommonGiftManager.Instance.GiftSaveProfile.ReceivedGifts;

    static int Parcels => Manager.CurScene!.SceneUnitDict.Values.Count(unit => unit.TazuUnitCfg.unitName is "crown_box" or "peacock_box");

    Finder Finder => new(World);

    void GoToTown()
    {
        Until(() => Finder.Nodes("btn_start/start").Any(button => Finder.Spot(button) != null));
        Do("tap btn_start/start");
        Until(() => Questions.Shown() == "town");
        Do("wait 2");
    }

    void Until(Func<bool> isSo)
    {
        for (var ticks = 60 * 60; !isSo(); ticks--)
        {
            Assert.True(ticks > 0, "it never happens");
            World.Tick();
        }
    }

    PassPage OpenPass(UIPanelID id, string button)
    {
        Do($"tap tr/{button}");
        Until(() => Windows.CurShowPanelID == id);
        Do("wait 2");
        return (PassPage)Windows.GetExistedPanel(id)!;
    }

    PassPage OpenSpring() => OpenPass(UIPanelID.SpringPass, "btn_springpass2023");

    PassPage OpenChristmas() => OpenPass(UIPanelID.ChristmasPass, "btn_christmas");

    /// <summary>Taps a present, looks at it and puts its page away. False when nothing comes of the tap.</summary>
    bool Take(PassPresent present)
    {
        var page = Windows.CurShowPanelID;
        while (Finder.Spot(present.Root) == null)
        {
            Do("drag 1500 640 700 640");
            Do("wait 1");
        }
        new Finger(World).Press(Finder.Spot(present.Root)!.Value).LetGo();
        Do("wait .1");
        if (Windows.CurShowPanelID == page) return false;
        Do("wait 3");
        if (Windows.CurShowPanelID is UIPanelID.SpringPassReward or UIPanelID.ChristmasPassReward) Do("tap 960 1040");
        Do("wait .5");
        return true;
    }

    [Fact]
    public void All_flowers_are_picked_once_and_with_the_last_the_sugar_house_rises()
    {
        GoToTown();
        Assert.Null(Finder.Entrance(SugarHouse));
        foreach (var stone in OpenSpring().MileStones)
        {
            Assert.True(Take(stone.vipReward));
            Assert.True(Take(stone.freeReward));
        }
        new Finger(World).Press(Finder.Entrance(SugarHouse)!.Value).LetGo();
        Until(() => Questions.Shown() == $"scene {SugarHouse}");
        Enter(Express);
        Assert.Equal(FirstParcels + 26, Parcels);

        ReopenAfterPowerCut();
        GoToTown();
        Assert.False(Take(OpenSpring().MileStones[0].freeReward));
        Assert.Equal(Enumerable.Repeat(1, 28), Gifts.Values);
        Enter(Express);
        Assert.Equal(FirstParcels + 26, Parcels);
    }

    [Fact]
    public void The_stockings_hang_every_year_until_14_January_also_when_the_game_is_never_closed()
    {
        GoToTown();
        var button = Finder.Nodes("tr/btn_christmas").Single();
        string[] moments = ["2027-11-30T23:59:59", "2027-12-01", "2028-01-14T23:59:59", "2028-01-15", "2028-12-24", "2029-02-28"];
        Assert.Equal([false, true, true, false, true, false], moments.Select(moment =>
        {
            World.Clock.Calendar = () => DateTime.Parse(moment, CultureInfo.InvariantCulture);
            World.Tick();
            World.Tick();
            return button.Active;
        }));
    }

    [Fact]
    public void In_December_two_stockings_are_filled_each_day_also_in_a_new_world()
    {
        var evening = new DateTime(2027, 12, 20, 18, 0, 0);
        for (var day = 0; day < 7; day++) TakeTodaysPresents(day);
        Assert.Equal(Enumerable.Repeat(1, 14), Gifts.Values);

        Assert.True(TazuInteractUtils.Instance.ClearLocalDirty());
        for (var day = 0; day < 2; day++) TakeTodaysPresents(day);
        Assert.Equal(Enumerable.Repeat(1, 14), Gifts.Values);

        void TakeTodaysPresents(int day)
        {
            Reopen(evening);
            evening = evening.AddDays(1);
            GoToTown();
            var windows = OpenChristmas().MileStones;
            Assert.Equal([day], Enumerable.Range(0, 7).Where(i => Take(windows[i].freeReward)));
            Assert.True(Take(windows[day].vipReward));
        }
    }
}
