using System.Numerics;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Tests;

/// <summary>A morning on which the badger has burnt his toast again.</summary>
public class FireStationTests : MealTest
{
    const int Station = 14, Upstairs = 41, Washing = 1417, Hose = 1420, Pumping = 1421, Bell = 1422, Telephone = 1423;
    const int Caller = 1424;

    public FireStationTests() => Enter(Station);

    static int[] Pictures => [.. The<CenterScreen_Firedepartment_CB>("screens").AllScreens.Select(screen => screen.Index)];

    [Fact]
    public void The_telephone_rings_and_the_smoke_is_put_out()
    {
        var hero = BringFriendTo(SeatOf("lower_bunk"), tab: "people");
        Assert.True(BodyOf(hero).IfLying);
        Tap("phone");
        Assert.Contains(Telephone, Sounds);
        Tap("phone");
        Assert.Equal((false, true), (Sounds.Contains(Telephone), Sounds.Contains(Caller)));
        Tap("phone");

        Drop(Thing(hero), OnTheFloor(13));
        Drop(Thing("firehelmet_yellow"), Part(hero, EBodyColliderType.Head));
        Assert.True(Thing("firehelmet_yellow").IsWorn());

        Drop(Thing(hero), OnTop("basket"));
        var low = Thing(hero).Place();
        RaiseLadder().LetGo();
        Assert.Equal("basket", Holder(hero));
        Assert.True(Thing(hero).Place().Y > low.Y + 1);

        var home = Thing("nozzle").Place();
        var finger = Hold(Thing("nozzle"), Thing("nozzle").Place() + new Vector2(-2, 2));
        Assert.True(Thing("nozzle").IsInHand() && Sounds.Contains(Hose));
        finger.LetGo();
        Assert.Equal((home, false), (Thing("nozzle").Place(), Sounds.Contains(Hose)));

        Tap("attic_window");
        Assert.False(IsShown("attic_window", "on"));

        Tap("toaster");
        Assert.True(The<TazuEatableDecoratorBase>("next_toast").IfGrilled);
    }

    [Fact]
    public void The_engine_is_washed_and_the_toast_is_shared()
    {
        Assert.False(Thing("pedal_engine").UnitView.TrsTazu.ActiveInTree);
        Tap("gate");
        Do("wait 1");
        Drop(Thing("pedal_engine"), new(Thing("wash").Place().X, -3));
        Tap("wash");
        Assert.Contains(Washing, Sounds);

        var friend = BringFriendTo(SeatOf("left_stool"));
        Hold(Thing("toast"), MouthOf(friend)).LetGo();
        Assert.True(BodyOf(friend).Head!.IsEating);

        Reopen();
        Enter(Station);
        Assert.Equal(("ground", "toast_plate"), (Holder("pedal_engine"), Holder("toast")));
        Assert.Contains(Washing, Sounds);
    }

    [Fact]
    public void A_blanket_that_was_put_to_bed_lies_there_tomorrow_as_it_was_left()
    {
        Tap("blanket_shutter");
        Drop(Thing("blanket1"), SeatOf("upper_bunk"));
        var place = Thing("blanket1").Place();
        Reopen();
        Enter(Station);
        Assert.Equal("upper_bunk", Holder("blanket1"));
        Assert.InRange(Vector2.Distance(place, Thing("blanket1").Place()), 0, 0.01f);
    }

    [Fact]
    public void The_ladder_stops_at_its_limit_and_stands_there_with_its_rider_after_a_restart_in_mid_swing()
    {
        var rider = BringFriendTo(OnTop("basket"));
        var finger = RaiseLadder();
        var high = Thing(rider).Place();
        finger.Move(OnScreen(new(Thing("ladder").Place() + new Vector2(1, 3), 0)));
        Do("wait 0.2");
        Assert.InRange(Vector2.Distance(high, Thing(rider).Place()), 0, 0.01f);

        Reopen();
        Enter(Station);
        Assert.Equal("basket", Holder(rider));
        Assert.InRange(Vector2.Distance(high, Thing(rider).Place()), 0, 0.01f);
    }

    [Fact]
    public void However_the_ladder_is_pulled_its_rider_never_gets_behind_the_cab()
    {
        var rider = BringFriendTo(OnTop("basket"));
        var before = Thing(rider).Place().X;
        RaiseLadder().Move(OnScreen(new(Thing("ladder").Place() + new Vector2(-2, 0.3f), 0)));
        Do("wait 0.2");
        Assert.InRange(Thing(rider).Place().X, before - 0.5f, before + 0.5f);
    }

    [Fact]
    public void A_tap_on_the_frill_draws_the_curtain_before_a_friend_who_could_be_taken_out_until_then()
    {
        var curtain = Thing("starry_curtain");
        Tap("starry_curtain");
        Do("wait 1");
        var friend = BringFriendTo(OnTop("den"));
        Assert.Equal(friend, InFront());

        new Finger(World).Press(OnScreen(new(curtain.Place() + new Vector2(0, 2.6f), 0))).LetGo();
        Do("wait 1");
        Assert.Equal("starry_curtain", InFront());

        string InFront() => Manager.UnitsAt(curtain.Place() + new Vector2(0, 1.2f))[0].TazuUnitCfg.unitName;
    }

    /// <summary>Pulls the ladder further up than it goes, and keeps the finger down.</summary>
    Finger RaiseLadder()
    {
        GoTo(0);
        var finger = new Finger(World).Touch(Thing("ladder")).Move(OnScreen(new(Thing("ladder").Place() + new Vector2(-3, 3), 0)));
        Do("wait 0.2");
        return finger;
    }

    [Fact]
    public void The_screens_keep_their_pictures_and_ignore_saved_ones_that_do_not_exist()
    {
        Tap("screens");
        Reopen();
        Enter(Station);
        Assert.Equal([4, 1, 2, 3, 0], Pictures);

        var screens = The<CenterScreen_Firedepartment_CB>("screens");
        Tap("screens");
        ((CenterScreenFiredepartmentCustomDirty)screens.BehaviourDirty!).indexes = [-1, 5, 3, 2];
        Reopen();
        Enter(Station);
        Assert.Equal([0, 1, 3, 2, 4], Pictures);
    }

    [Fact]
    public void What_lies_behind_a_shutter_shows_from_the_first_gap_to_the_last_and_a_moving_shutter_takes_no_tap()
    {
        var (shutter, cone) = (Thing("cone_shutter"), Thing("cone1").UnitView.TrsTazu);
        GoTo(0);
        Assert.False(cone.ActiveInTree);
        new Finger(World).Touch(shutter).LetGo().Touch(shutter).LetGo();
        Assert.True(cone.ActiveInTree);
        Do("wait 2");
        Assert.True(cone.ActiveInTree);

        new Finger(World).Touch(shutter).LetGo();
        Assert.True(cone.ActiveInTree);
        Do("wait 2");
        Assert.False(cone.ActiveInTree);
    }

    [Fact]
    public void Alarm_and_pump_fall_silent_when_the_child_leaves_and_the_handle_stays_where_it_was_pushed()
    {
        Tap("alarm");
        GoTo(Thing("pump").Place().X);
        var finger = new Finger(World).Touch(Thing("pump"));
        finger.Move(finger.Place + new Vector2(500, 0)).Move(finger.Place);
        Assert.True(Sounds.Contains(Bell) && Sounds.Contains(Pumping));

        Enter(Upstairs);
        Enter(Station);
        Assert.False(Sounds.Contains(Bell) || Sounds.Contains(Pumping));
        Assert.Equal(NodeOf("pump", "r").LocalPosition.X, NodeOf("pump", "pump").LocalPosition.X);
    }

    [Theory]
    [InlineData("mouse", "animal", -0.8f)]
    [InlineData("elsie", "people", 0.8f)]
    public void A_friend_on_the_pole_is_there_the_next_day_and_hangs_nowhere_else(string friend, string tab, float side)
    {
        BringFriendTo(OnTheFloor(25), friend, tab);
        Drop(Thing(friend), new(Pole + side, 0));
        var place = Thing(friend).Place();
        ExpectHanging();

        Events.TRY_CHANGE_ROLE_EMOTION.Send(new(Thing(friend).UnitIndex, 1));    // a person with a feeling keeps a pose when carried
        Enter(Upstairs);
        BringFriendTo(OnTheFloor(15), friend, tab);
        Assert.False(BodyOf(friend).IfHanging);
        Enter(Station);
        ExpectHanging();
        Reopen();
        Enter(Station);
        ExpectHanging();

        Drop(Thing(friend), OnTheFloor(25));
        Assert.False(BodyOf(friend).IfHanging);

        void ExpectHanging()
        {
            Assert.Equal(("pole", true, side > 0), (Holder(friend), BodyOf(friend).IfHanging, Thing(friend).Place().X > Pole));
            Assert.InRange(Vector2.Distance(place, Thing(friend).Place()), 0, 0.02f);
        }
    }

    [Fact]
    public void Two_who_are_let_go_at_the_same_place_of_the_pole_hang_one_below_the_other()
    {
        string[] friends = [BringFriendTo(new(Pole + 0.8f, 0)), BringFriendTo(new(Pole + 0.8f, 0))];
        Assert.Equal(["pole", "pole"], friends.Select(Holder));
        Assert.Equal(0.6f, Thing(friends[0]).Place().Y - Thing(friends[1]).Place().Y, 0.01f);
    }

    [Fact]
    public void A_crowd_at_the_lower_end_of_the_pole_stays_above_the_mat()
    {
        for (var i = 0; i < 6; i++) BringFriendTo(new(Pole + 0.8f, -1));
        Assert.All(The<TazuHolderDecorator>("pole").HeldUnits, friend => Assert.True(friend.Place().Y > Thing("pole").Place().Y));
    }

    [Fact]
    public void Whoever_is_let_go_under_the_ceiling_slides_down_the_pole_until_the_face_is_seen()
    {
        var friend = BringFriendTo(new(Pole + 0.8f, 3.4f));
        Assert.Equal(("pole", NodeOf("pole", "top").Position.Y), (Holder(friend), Thing(friend).Place().Y));
    }

    [Fact]
    public void Nobody_lets_go_of_the_pole_for_a_habit_or_for_a_thing_that_is_carried_past()
    {
        const int LongestIdle = 14;
        var cup = Hold(Thing("cup_of_coffee"), new(Pole - 6, 0));    // the crowd is going to hide it
        var roles = TazuHolderRoleNew.AllRoles.FindAll(role => role.TazuRoleCfg!.isRealRole == 1);
        foreach (var (i, role) in roles.Index())
        {
            Manager.CurScene!.AddRoleDataToTargetScene(role);
            var placer = role.Outermost.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!;
            The<TazuHolderDecorator>("pole").SetPlacerOnHolder(placer, HoldId.Polygon, new(Pole + i % 2 - 0.5f, 0, 0), true, true);
        }
        ExpectAllToHoldOn();

        cup.Carry(new(Pole - 1.5f, -0.5f)).Carry(new(Pole - 6, 0));
        ExpectAllToHoldOn();

        void ExpectAllToHoldOn()
        {
            for (var moment = 0; moment < LongestIdle * 4; moment++)
            {
                Assert.All(roles, role => Assert.InRange(role.RoleUnitView!.MainBody.Arms.Values.Min(ToPole), 0, 0.06f));
                Do("wait 0.25");
            }
        }

        static float ToPole(AbsBodyArm arm) => MathF.Abs(arm.HandRoot.Position.X - Pole);
    }

    static float Pole => Thing("pole").Place().X;
}
