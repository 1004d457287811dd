using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The express office: the mother robot's presents, the robot with the tray, and the wall whose shelves climb for ever.</summary>
public class PresentTests : MealTest
{
    const int Express = 30, Toy = 30231, OtherToy = 30232;
    const float Floor = -8.3f;

    static readonly Vector2 BeforeMother = new(9.5f, -8.1f);

    public PresentTests() => Enter(Express);

    static TazuHolderRobotSender Mother => The<TazuHolderRobotSender>("mother");

    static IEnumerable<ITazuUnit> Presents => All("crown_box").Concat(All("peacock_box"));

    static IEnumerable<ITazuUnit> Toys => All("present_snowglobe").Concat(All("present_top")).Concat(All("present_robot"));

    static string HolderOf(ITazuUnit thing) => thing.Holder()?.TazuUnitCfg.unitName ?? "nobody";

    /// <summary>Makes a toy that a child would have brought along, and lets it fall to the floor.</summary>
    ITazuUnit Bring(float x)
    {
        var toy = TazuInteractUtils.Instance.GenerateSceneUnit(Toy, Manager.CurScene)!;
        toy.UnitView.TrsTazu.Position = new(x, Floor, 0);
        Events.UNIT_PLACE_INVALID_TRY_TO_DROP.Send(toy.UnitIndex);
        Do("wait 1");
        return toy;
    }

    void Tap(ITazuUnit thing)
    {
        new Finger(World).TakeHold(thing).LetGo();
        Do("wait 1");
    }

    void WaitUntil(Func<bool> isSo, int seconds)
    {
        for (var ticks = 60 * seconds; !isSo(); ticks--)
        {
            Assert.True(ticks > 0, "it never happens");
            World.Tick();
        }
    }

    // The mother

    [Fact]
    public void A_friend_who_is_let_go_before_the_table_leaves_the_parcel_on_it_in_sight()
    {
        Drop(Thing("teddy"), OnTop("table"));
        Do("wait 3");
        var parcel = Assert.Single(All("box_stars").Concat(All("box_fish")).Concat(All("box_strawberry")));
        BringFriendTo(parcel.Place() - new Vector2(0, 0.4f), "otis", tab: "people");
        Assert.Equal(parcel, Manager.UnitsAt(Over(parcel))[0]);
    }

    [Fact]
    public void She_wakes_up_for_a_friend_and_has_three_presents()
    {
        Assert.Equal((3, ESwitchState.Off), (Presents.Count(), Mother.SwitchState));
        BringFriendTo(BeforeMother);
        Do("wait 1");
        Assert.Equal(ESwitchState.On, Mother.SwitchState);

        var present = Presents.First();
        Carry(present, new(8, Floor));
        Assert.NotEqual("mother", HolderOf(present));
        Assert.Equal(2, Presents.Count(box => HolderOf(box) == "mother"));
    }

    [Fact]
    public void Her_presents_are_there_once_in_every_world()
    {
        ReopenAfterPowerCut();
        Enter(Express);
        Assert.Equal(3, Presents.Count());
        Reopen();
        Enter(Express);
        Assert.Equal(3, Presents.Count());

        Enter(TazuInteractManager.Map);
        Assert.True(TazuInteractUtils.Instance.ClearLocalDirty());
        Enter(Express);
        Assert.Equal(3, Presents.Count());
    }

    [Fact]
    public void An_older_world_gets_the_presents_of_the_updates_that_it_has_missed()
    {
        const int Newest = CurVersionDefine.CUR_GAME_VER_TARGET_UPDATEID;
        PlayerManager.Instance.playerData.CurUpdateId = Newest - 2;
        foreach (var update in (int[])[Newest - 2, Newest - 1, Newest + 1])
            DataManager.Instance.p_updateGift!.Dict[update] = new() { id = update, tazuunitIds = [Toy] };
        Events.ON_SCENE_LOAD_FINISH.Send(Express);
        Assert.Equal(3 + 1 + 3, Presents.Count());

        ReopenAfterPowerCut();
        Enter(Express);
        Assert.Equal(3 + 1 + 3, Presents.Count());
    }

    [Fact]
    public void She_hums_every_day_until_somebody_has_seen_her_presents()
    {
        const int PresentsWait = 3008;
        Reopen();
        Enter(Express);
        Assert.Contains(PresentsWait, Sounds);
        BringFriendTo(BeforeMother);
        Do("wait 1");
        Assert.DoesNotContain(PresentsWait, Sounds);
        Reopen();
        Enter(Express);
        Assert.DoesNotContain(PresentsWait, Sounds);
    }

    [Fact]
    public void What_falls_into_her_belly_while_it_shuts_lies_there_when_it_is_opened_again()
    {
        var toy = Bring(8);
        Mother.SwitchState = ESwitchState.On;
        new Finger(World).TakeHold(toy).Carry(CentreOf("mother", "duzi/droparea")).LetGo();
        Mother.SwitchState = ESwitchState.Off;
        Do("wait 1");
        Assert.Equal(("mother", false), (HolderOf(toy), toy.UnitView.TrsTazu.ActiveInTree));

        Reopen();
        Enter(Express);
        Mother.SwitchState = ESwitchState.On;
        Carry(All("present_snowglobe").Single(thing => HolderOf(thing) == "mother"), new(8, Floor));
    }

    [Fact]
    public void A_present_that_is_opened_in_her_belly_leaves_its_toy_there()
    {
        Mother.SwitchState = ESwitchState.On;
        Do("wait 1");
        Tap(Presents.First(box => HolderOf(box) == "mother"));
        Assert.Equal(2, Presents.Count());
        Assert.Single(Toys, toy => HolderOf(toy) == "mother");
        Assert.DoesNotContain(Toys, toy => toy.Holder() == null && !toy.IsPackedAway());
    }

    [Fact]
    public void What_was_earned_elsewhere_is_delivered_once_also_when_it_is_earned_during_the_visit()
    {
        const int First = 1, Second = 2, Unknown = 3;
        var (tables, received) = (DataManager.Instance, CommonGiftManager.Instance.GiftSaveProfile.ReceivedGifts);
        foreach (var gift in (int[])[First, Second])
        {
            tables.p_commonReward!.Dict[gift] = new() { id = gift, relatedIntVal = Toy };
            tables.p_commonGift!.Dict[gift] = new() { id = gift, relatedIntVals = [Unknown, gift] };
        }
        tables.p_commonReward!.Dict[Second] = new() { id = Second, relatedIntVal = OtherToy };

        received[First] = received[Unknown] = 1;
        Assert.Equal((4, 4, 4), (Visit(), Visit(), Visit()));
        received[Second] = 2;
        Assert.Equal((5, 5), (Visit(), Visit()));

        int Visit()
        {
            Events.ON_SCENE_LOAD_FINISH.Send(Express);
            return Presents.Count();
        }
    }

    // The robot with the tray

    [Fact]
    public void He_carries_a_toy_to_the_end_of_his_way_and_comes_back()
    {
        var (toy, start) = (Bring(10), Thing("carrier").Place());
        Carry(toy, OnTop("carrier"));
        Assert.Equal("carrier", HolderOf(toy));
        Do("wait 12");
        Assert.NotEqual("carrier", HolderOf(toy));
        Assert.InRange(toy.Place().X, 19, 21);
        Do("wait 9");
        Assert.True(Vector2.Distance(start, Thing("carrier").Place()) < 0.1f);
    }

    [Fact]
    public void A_toy_that_is_taken_while_he_lifts_it_stays_in_the_hand_and_he_comes_back_for_more()
    {
        var toy = Bring(10);
        Carry(toy, OnTop("carrier"));
        WaitUntil(() => toy.Holder() == null, seconds: 11);
        GoTo(20);
        var finger = new Finger(World).TakeHold(toy).Carry(new(17, Floor));
        Do("wait 1");
        Assert.True(toy.IsInHand());
        finger.LetGo();
        Do("wait 11");
        Carry(toy, OnTop("carrier"));
        Do("wait 2");
        Assert.Equal("carrier", HolderOf(toy));
        Assert.True(Thing("carrier").Place().X > 12);
    }

    [Fact]
    public void A_toy_that_he_is_just_lifting_when_the_game_is_closed_is_on_his_tray_the_next_day()
    {
        var toy = Bring(10);
        Carry(toy, OnTop("carrier"));
        WaitUntil(() => toy.Holder() == null, seconds: 11);
        Reopen();
        Enter(Express);
        Assert.Equal("carrier", HolderOf(Assert.Single(All("present_snowglobe"), thing => thing.Holder() != null)));
    }

    // The wall

    [Fact]
    public void What_lies_on_the_wall_rides_up_and_comes_round_again()
    {
        var toy = Bring(17);
        GoTo(18);
        Carry(toy, OnTop("gift_shelf2"));
        var shelf = toy.Holder()!;
        var height = Above();
        Assert.IsType<TazuHolderGiftWall>(shelf);

        var (lowest, highest) = (float.MaxValue, float.MinValue);
        for (var i = 0; i < 16; i++)
        {
            Do("wait 1");
            Assert.Equal((shelf, height), (toy.Holder(), Above()));
            (lowest, highest) = (MathF.Min(lowest, toy.Place().Y), MathF.Max(highest, toy.Place().Y));
        }
        Assert.True(highest - lowest > 8);

        Reopen();
        Enter(Express);
        Assert.Equal(shelf.TazuUnitCfg.unitName, HolderOf(Assert.Single(All("present_snowglobe"), thing => thing.Holder() != null)));

        float Above() => MathF.Round(toy.Place().Y - shelf.UnitView.TrsTazu.Position.Y, 2);
    }
}
