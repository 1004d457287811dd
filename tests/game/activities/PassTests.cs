using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Two passes, each with a present for the first day and one for the third.</summary>
public class PassTests : PlayTest
{
    const int Spring = 1001, Christmas = 1002;
    const int FirstInSpring = 1, ThirdInSpring = 2, FirstAtChristmas = 3;

    readonly List<string> heard = [];
    DateTime now = new(2027, 12, 24, 23, 59, 30);

    public PassTests()
    {
        Toys.Passes(Spring, Christmas);
        foreach (var reward in new[] { FirstInSpring, ThirdInSpring, FirstAtChristmas })
        {
            Toys.Add(new springPassReward2023Item { id = reward, relatedGiftId = GiftOf(reward) });
            Toys.Add(new commonGiftItem
            {
                id = GiftOf(reward),
                giftType = (int)ECommonGiftType.MultiCommonRewards,
                receiveType = (int)ECommonGiftReceiveType.Once,
            });
        }
        Begin();
    }

    static int GiftOf(int reward) => 10000 + reward;

    static ContinusGamePassActivitySaveData Record(int pass) =>
        (ContinusGamePassActivitySaveData)TazuActivityManager.Instance.ActivitySaveProfile.GetActivitySaveDataById(pass)!;

    static int GiftsReceived(int reward) => CommonGiftManager.Instance.GiftSaveProfile.ReceivedGifts.GetValueOrDefault(GiftOf(reward));

    void Begin()
    {
        Open();
        World.Clock.Calendar = () => now;
        TazuActivityManager.Instance.Init();
        CommonGiftManager.Instance.Init();
        var listeners = new Listeners(this);
        listeners.On(Events.UPDATE_CONTINUSGAMEPASS_MILESTONE_INDEX, (pass, days) => heard.Add($"{pass}: day {days}"));
        listeners.On(Events.CONTINUS_GAMEPASS_ACTIVITY_PROFIT_RECEIVED, reward => heard.Add($"reward {reward}"));
    }

    void StartAgain()
    {
        Restart();    // as after a power cut
        Begin();
    }

    static void Take(int pass, int reward) => Send(Events.TRY_RECEIVE_CONTINUS_GAMEPASS_ACTIVITY_PROFIT, new(pass, reward));

    void Wait2Seconds() => Ticks(121);

    [Fact]
    public void Days_are_counted_from_the_first_look_at_a_pass_and_change_at_midnight()
    {
        Assert.Equal(-1, Record(Christmas).CurMillstoneIndex);
        Send(Events.USER_BEGIN_TAZUACTIVITY, Christmas);
        Assert.Equal((14, -1), (Record(Christmas).CurMillstoneIndex, Record(Spring).CurMillstoneIndex));
        Wait2Seconds();

        now = now.AddSeconds(40);
        Wait2Seconds();
        Assert.Equal(15, Record(Christmas).CurMillstoneIndex);

        now = now.AddDays(-3);    // somebody has set the clock back
        Send(Events.USER_BEGIN_TAZUACTIVITY, Christmas);
        StartAgain();
        Assert.Equal(16, Record(Christmas).CurMillstoneIndex);
        Assert.Equal(["1002: day 0", "1002: day 1"], heard);
    }

    [Theory]
    [InlineData("2027-12-24T01:00:00+14:00")]
    [InlineData("2027-12-24T23:00:00-12:00")]
    public void A_journey_changes_nothing_about_the_day_on_which_a_child_has_begun(string begin)
    {
        Send(Events.USER_BEGIN_TAZUACTIVITY, Christmas);
        var saved = Encoding.UTF8.GetString(World.Saves.Files["TazuActivity.dat"]);
        var travelled = Regex.Replace(saved, "2027-12-24T[^\"]*", begin);
        World.Saves.Save([new("TazuActivity.dat", Encoding.UTF8.GetBytes(travelled))]);
        now = now.AddDays(3);
        StartAgain();
        Assert.Equal(17, Record(Christmas).CurMillstoneIndex);
    }

    [Fact]
    public void A_power_cut_after_a_tap_on_a_reward_loses_and_doubles_nothing()
    {
        var sets = NumberOfSaves();
        Take(Spring, FirstInSpring);
        Assert.Equal(sets + 1, NumberOfSaves());    // so there is no moment at which only half of it is on the disk
        StartAgain();
        Assert.Equal([FirstInSpring], Record(Spring).ReceivedReward);
        Assert.Equal(1, GiftsReceived(FirstInSpring));

        int NumberOfSaves() => int.Parse(Path.GetFileName(World.Saves.NewestFolder ?? "0"));
    }

    [Fact]
    public void A_pass_is_saved_with_its_class_under_its_number()
    {
        const string Saved = """
            TazuActivity:{"ActSaveDataDict":{"1002":{
            "$type":"com.orbelin.apps.TazuInteract.ContinusGamePassActivitySaveData, QuorrinWorld.Game",
            "CurMillstoneIndex":-1,"ReceivedReward":[3],"ActivityCfgId":1002,"UserBeginTime":"0001-01-01T00:00:00"}
            """;
        var text = Saved.ReplaceLineEndings("");
        World.Saves.Save([new("TazuActivity.dat", Encoding.UTF8.GetBytes(text.Replace(":1002,", ":0,") + "}}\n"))]);
        StartAgain();
        Assert.Equal([FirstAtChristmas], Record(Christmas).ReceivedReward);

        Take(Christmas, FirstAtChristmas);    // the gift is new to this child, but the reward stands in the list already
        Assert.StartsWith(text, Encoding.UTF8.GetString(World.Saves.Files["TazuActivity.dat"]));
    }

    [Fact]
    public void A_record_that_was_only_read_to_check_a_save_leaves_no_listeners()
    {
        var record = ReadRecord();
        GC.Collect();
        Assert.False(record.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference ReadRecord() => new(SaveJson.Read<ContinusGamePassActivitySaveData>("{}", nameof(PassTests)));
    }

    [Fact]
    public void Each_pass_hears_only_of_its_own_rewards()
    {
        Take(Spring, FirstInSpring);
        Take(Christmas, FirstAtChristmas);
        Take(Spring, ThirdInSpring);
        Assert.Equal(["reward 1", "reward 3", "reward 2"], heard);
        Assert.Equal([FirstInSpring, ThirdInSpring], Record(Spring).ReceivedReward);
        Assert.Equal([FirstAtChristmas], Record(Christmas).ReceivedReward);
    }

    [Fact]
    public void A_new_world_has_its_passes_from_the_start_and_gets_no_gift_twice()
    {
        Send(Events.USER_BEGIN_TAZUACTIVITY, Spring);
        Take(Spring, FirstInSpring);
        Wait2Seconds();
        var before = Record(Spring);

        Assert.True(TazuInteractUtils.Instance.ClearLocalDirty());
        Assert.Equal((-1, 0), (Record(Spring).CurMillstoneIndex, Record(Spring).ReceivedReward.Count));
        Send(Events.USER_BEGIN_TAZUACTIVITY, Spring);
        Take(Spring, FirstInSpring);
        Take(Spring, ThirdInSpring);
        Wait2Seconds();
        Assert.Equal(["reward 1", "1001: day 0", "reward 1", "reward 2", "1001: day 0"], heard);
        Assert.Equal((1, 1), (GiftsReceived(FirstInSpring), GiftsReceived(ThirdInSpring)));
        Assert.Equal([FirstInSpring], before.ReceivedReward);    // the old record no longer listens
    }
}
