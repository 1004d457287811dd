using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>What the apartment's ground floor promises, played with its real furniture.</summary>
public class DownstairsTests : MealTest
{
    const int Downstairs = 40, Upstairs = 41;

    /// <summary>In the middle, between the two seats.</summary>
    static readonly Vector2 WhereOneLies = new(0, -0.8f);

    [Theory]
    [InlineData("hall_bench_left"), InlineData("petbed")]
    public void A_thing_that_is_let_go_on_a_sitter_throws_nobody_out(string seat)
    {
        Enter(Downstairs);
        var friend = BringFriendTo(Middle(seat));
        Assert.Equal(seat, Holder(friend));
        Carry("boots", Middle(seat));
        Assert.Equal((seat, true), (Holder(friend), Holder("boots") != seat));
    }

    [Fact]
    public void Four_sit_at_the_kitchen_table_and_the_tea_comes_on_its_tray()
    {
        Enter(Downstairs);
        string[] seats = ["corner_bench_left", "corner_bench_right", "chair_left", "chair_right"];
        var guests = seats.Select(seat => BringFriendTo(Middle(seat))).ToList();
        Carry("tray", OnTop("kitchen_table") + new Vector2(1, 0.1f + Finger.Miss));    // above the guests' hands

        Assert.Equal(seats, guests.Select(Holder));
        Assert.Equal(("kitchen_table", "tray"), (Holder("tray"), Holder("cup")));
    }

    [Theory]
    [InlineData("finn")]
    [InlineData("hana")]
    public void Small_and_tall_friends_eat_an_apple_that_is_held_before_their_eyes(string friend)
    {
        Enter(Downstairs);
        BringFriendTo(Middle("chair_left"), friend, tab: "people");
        Drop(Thing("apple"), BodyOf(friend).Head!.GetMouseWorldPos().AsVector2() + new Vector2(0, 0.4f));
        Assert.True(BodyOf(friend).Head!.IsEating);
    }

    [Theory]
    [InlineData(0.4f), InlineData(0.8f), InlineData(1.2f)]
    public void What_is_let_go_above_the_kitchen_table_falls_to_its_top(float height)
    {
        Enter(Downstairs);
        var board = Thing("kitchen_table").UnitView.TrsTazu.Find("max")!.Position.AsVector2();
        Carry("orange", board + new Vector2(-1, height));

        Assert.Equal("kitchen_table", Holder("orange"));
        Assert.Equal(board.Y, Thing("orange").TrsDropRoot.Position.Y, 0.05f + Finger.Miss);
    }

    [Fact]
    public void A_tap_makes_the_birthday_cake_a_slice_and_it_is_whole_again_after_the_meal()
    {
        Enter(Downstairs);
        Tap("fridge_door2");
        Carry("birthday_cake", OnTheFloor(12));
        Tap("birthday_cake");
        Assert.NotEqual("fridge_inside", Holder("birthday_cake"));
        Feed(Assert.Single(All("birthday_cake_slice")), to: BringFriendTo(OnTheFloor(9)));
        Assert.Empty(All("birthday_cake_slice"));
        Assert.Equal("fridge_inside", Holder("birthday_cake"));
    }

    [Theory]
    [InlineData("television")]
    [InlineData("rabbit_clock")]
    public void The_room_is_pulled_by_the_television_and_the_clock_which_takes_no_tap_for_that(string thing)
    {
        Enter(Downstairs);
        var (camera, channel) = (Manager.TazuCam.Node.Position.X, The<ClickChangeState_CB>("television").CurIndex);
        var finger = new Finger(World).Touch(Thing(thing));
        for (var i = 0; i < 20; i++) finger.Move(finger.Place - new Vector2(20, 0));
        finger.LetGo();
        Do("wait 1");
        Assert.True(Manager.TazuCam.Node.Position.X > camera + 2);
        Assert.Equal(channel, The<ClickChangeState_CB>("television").CurIndex);

        finger.Touch(Thing("television"));
        finger.Move(finger.Place + new Vector2(40, 0)).LetGo();    // a tap that slips
        Assert.NotEqual(channel, The<ClickChangeState_CB>("television").CurIndex);
    }

    [Fact]
    public void An_orange_is_pressed_and_a_banana_and_an_apple_make_a_salad()
    {
        Enter(Downstairs);
        GoTo(Thing("stove").UnitView.TrsTazu.Position.X);
        var finger = new Finger(World).TakeHold(Thing("orange")).Carry(Thing("juicer").Place() + new Vector2(0, 2));
        for (var i = 0; i < HoverProbe.Validate_Rate; i++) finger.Move(finger.Place + Vector2.UnitX);
        finger.LetGo();
        Carry("banana", Thing("apple").Place() + new Vector2(0, 0.3f));

        Reopen();
        Enter(Downstairs);
        var glass = Thing("juicer_glass").GetTargetBehaviourDecorator<AbsLiquidContainer>()!;
        Assert.Equal((ELiquidState.Full, ELiquidType.orange), (glass.liquidState, glass.curLiquidType));
        Assert.Equal(("bowl", "plate"), (Holder("orange"), Holder("fruit_salad")));
    }

    [Fact]
    public void An_open_pot_takes_an_orange_at_its_foot_too_and_none_hangs_on_the_hooks_above()
    {
        Enter(Downstairs);
        Carry("orange", OnTop("pot"));
        Assert.Equal("ground_front", Holder("orange"));

        Carry("pot_lid", OnTheFloor(20));
        Carry("ladle", OnTheFloor(21));
        Carry("orange", Thing("pot").Place() + new Vector2(0, 0.3f));
        Carry("ladle", OnTop("rail_hooks") + new Vector2(0, 0.6f));
        Assert.Equal(("pot", "rail_hooks"), (Holder("orange"), Holder("ladle")));
    }

    [Fact]
    public void On_the_sofa_one_lies_or_two_sit()
    {
        Enter(Downstairs);
        Carry("rabbit", WhereOneLies);
        Carry("cat", Middle("sofa_right"));
        Assert.Equal("sofa_nap", Holder("rabbit"));
        Assert.NotEqual("sofa_right", Holder("cat"));

        Carry("rabbit", OnTheFloor(6));
        Carry("cat", Middle("sofa_right"));
        Carry("rabbit", WhereOneLies - new Vector2(0.6f, 0));
        Assert.Equal(("sofa_left", "sofa_right"), (Holder("rabbit"), Holder("cat")));
    }

    [Fact]
    public void The_sun_is_found_in_the_kitchen_too_and_every_window_follows_it()
    {
        Enter(Downstairs);
        GoTo(Thing("stove").UnitView.TrsTazu.Position.X);
        new Finger(World).Press(OnScreen(Thing("sky").UnitView.TrsTazu.Find("root/sun")!.Position)).LetGo();
        Do("wait 1");

        Assert.All(["hills", "orchard", "garden"], view => Assert.Equal((false, true), (IsShown(view, "day"), IsShown(view, "night"))));
    }

    [Fact]
    public void The_bell_rings_the_radio_hums_and_the_film_runs_on_its_own_channel()
    {
        Enter(Downstairs);
        Tap("doorbell");
        Assert.True(IsShown("doorbell", "liang"));
        Do("wait 3");
        Assert.False(IsShown("doorbell", "liang"));

        var hum = Thing("radio").GetTargetBehaviourDecorator<ClickChangeActive_CB>()!.CustomBehaviourCfg.relatedIntVal;
        Tap("radio");
        Assert.Contains(hum, GameCore.Modules.AudioModule.Sounding);

        var television = Thing("television").UnitView.TrsTazu;
        var film = television.GetBelow<ClickChangeStateEveHandler>()!;
        for (var tap = 0; tap < film.Target!.Children.Count; tap++)
        {
            Tap("television");
            Assert.Equal(IsShown("television", "state/film"), film.Video!.Enabled);
        }
    }

    [Fact]
    public void A_visitor_finds_the_key_hangs_it_up_and_takes_the_lift()
    {
        Enter(Downstairs);
        var visitor = BringFriendTo(OnTop("doorstep"));
        Assert.Equal("doorstep", Holder(visitor));

        Tap("front_door");
        Tap("doormat");
        Carry("key", Middle("key_rack") + Vector2.UnitX);
        var hook = Thing("key_rack").UnitView.TrsTazu.Find("points/2")!;
        Assert.True(Vector3.Distance(hook.Position, Thing("key").UnitView.TrsTazu.Position) < 0.01f);

        Carry(visitor, Middle("lift_cabin"));
        Do("wait 8");
        Assert.Equal(Upstairs, Manager.CurScene!.TazuSceneCfg.id);
        Assert.Equal(41165, Thing(visitor).Holder()!.TazuUnitCfg.id);
    }
}
