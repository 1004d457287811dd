using QuorrinWorld.Data;
using QuorrinWorld.Desktop;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The town's houses and the scenes belong together.</summary>
public class HouseTests : EverySceneTest
{
    /// <summary>The character creator's room is entered by a button.</summary>
    const int CreatorRoom = 23;

    /// <summary>The gift without which the sugar house isn't shown.</summary>
    const int SugarHouseGift = 10014;

    /// <summary>Pulls of half a screen: twice round the town.</summary>
    const int MostPulls = 30;

    [Theory, MemberData(nameof(Scenes))]
    public void A_tap_on_its_house_leads_into_the_scene_and_the_button_back_out(string scene)
    {
        var id = IdOf(scene);
        GoToTown();
        if (id == CreatorRoom)
        {
            Assert.Null(Finder.House(id));
            return;
        }
        Assert.True(Finder.House(id) != null, $"the town has no house for scene {id}");

        for (var pull = 0; pull < MostPulls && Finder.Entrance(id) == null; pull++)
        {
            Do("drag 1400 150 440 150");
            Do("wait 1");
        }
        var entrance = Finder.Entrance(id);
        Assert.True(entrance != null, "a finger never reaches the house");
        new Finger(World).Press(entrance.Value).LetGo();
        PlayUntilShown($"scene {id}");

        Do("tap tl/btn_back");
        PlayUntilShown("town");
    }

    [Fact]
    public void Every_house_has_a_scene()
    {
        GoToTown();
        AssertNone(Finder.Houses.Where(house => DataManager.Instance.GetTazuSceneItemByID(Finder.SceneOf(house)) == null)
            .Select(house => $"{house.Name} leads nowhere"));
    }

    void GoToTown()
    {
        PlayUntil(() => Finder.Nodes("btn_start/start").Any(button => Finder.Spot(button) != null));
        CommonGiftManager.Instance.GiftSaveProfile.ReceivedGifts[SugarHouseGift] = 1;
        Do("tap btn_start/start");
        PlayUntilShown("town");
        Do("wait 1");
    }

    void PlayUntilShown(string what) => PlayUntil(() => Questions.Shown() == what);

    /// <summary>Plays on for at most a minute.</summary>
    void PlayUntil(Func<bool> isSo)
    {
        for (var seconds = 0; !isSo(); seconds++)
        {
            Assert.True(seconds < 60, $"it stays at: {Questions.Shown()}");
            Do("wait 1");
        }
    }
}
