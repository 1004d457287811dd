using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The farm's yard: from nest to chick, goods for presents, and what is left lying on the ground.</summary>
public class YardTests : FarmTest
{
    const int HenEgg = 32076, Cheese = 32066, Horse = 18250, Ring = 11422, BeltRunning = 3203;
    const float OpenGround = 25.8f;

    static readonly string[] Eggs = ["egg_hen", "egg_goose", "egg_duck"], Presents = ["toy_tractor", "toy_lamb", "toy_piglet"];

    static readonly Vector2 ByTheMachine = OnTheFloor(32);

    static IEnumerable<tazuUnitItem> AllRows => DataManager.Instance.p_tazuUnit!.Dict.Values;

    static bool IsTouchable(ITazuUnit thing) => thing.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!.Enabled;

    void PutOnBelt(ITazuUnit thing)
    {
        Hold(thing, SeatOf("swap_machine")).LetGo();
        Assert.IsType<TazuHolderGift>(thing.Holder());
    }

    [Theory]
    [InlineData("hen_white", "egg_hen", "tray_hen")]
    [InlineData("goose_grey", "egg_goose", "tray_goose")]
    [InlineData("duck_green", "egg_duck", "tray_duck")]
    public void A_bird_pushes_another_off_the_nest_and_lays_and_the_chick_is_taken_out(string bird, string egg, string tray)
    {
        Drop(Thing("cockerel"), SeatOf("nest"));
        Drop(Thing(bird), SeatOf("nest"));
        Assert.Equal((1, tray), (Eggs.Sum(CountOf), Holder(egg)));

        Drop(Thing(egg), SeatOf("incubator"));
        Assert.Equal((false, false), (IsTouchable(Thing(egg)), IsShown(egg, "target")));
        Do("wait 4");
        Drop(Thing(egg), OnTheFloor(OpenGround));
        Assert.True(IsShown(egg, "target"));
        Assert.IsType<TazuHolderFarmGroud>(Thing(egg).Holder());
    }

    [Fact]
    public void Three_eggs_lie_side_by_side_in_their_tray_and_stay_so()
    {
        foreach (var hen in (string[])["hen_white", "hen_ginger", "hen_speckled"]) Drop(Thing(hen), SeatOf("nest"));
        Do("wait 2");

        Assert.Equal(3, Places());
        Assert.Empty(ComeBackTomorrow());
        Assert.Equal(3, Places());

        static int Places() => All("egg_hen").Select(egg => MathF.Round(egg.Place().X, 1)).Distinct().Count();
    }

    [Fact]
    public void Eggs_for_which_the_tray_has_no_room_lie_side_by_side_on_the_floor()
    {
        string[] hens = ["hen_white", "hen_ginger", "hen_speckled"];
        foreach (var hen in hens.Concat(hens)) Drop(Thing(hen), SeatOf("nest"));
        var fallen = All("egg_hen").Where(egg => egg.Holder()?.TazuUnitCfg.unitName != "tray_hen")
            .Select(egg => egg.Place().X).Order().ToList();
        Assert.Equal(3, fallen.Count);
        Assert.All(fallen.Zip(fallen.Skip(1)), pair => Assert.True(pair.Second - pair.First > 0.3f));
    }

    [Fact]
    public void The_knitted_hen_squats_and_lays_nothing()
    {
        Drop(Thing("knitted_hen"), SeatOf("nest"));
        Do("wait 2");
        Assert.Equal(("dunxia_hd", 0), (NodeOf("knitted_hen", "").GetBelow<Armature>()!.LastClip, Eggs.Sum(CountOf)));
    }

    [Fact]
    public void Overnight_no_egg_is_laid_and_the_one_that_was_locked_in_hatches_in_the_morning()
    {
        Drop(Thing("hen_white"), SeatOf("nest"));
        Drop(Thing("egg_hen"), SeatOf("incubator"));

        ComeBackTomorrow();
        Do("wait 4");
        Assert.Equal(("nest", 1, true), (Holder("hen_white"), CountOf("egg_hen"), IsShown("egg_hen", "target")));
        Drop(Thing("egg_hen"), OnTheFloor(OpenGround));
        Assert.IsType<TazuHolderFarmGroud>(Thing("egg_hen").Holder());
    }

    [Fact]
    public void The_lid_that_has_opened_for_a_chick_is_shut_the_next_day_as_the_child_had_left_it()
    {
        Drop(Thing("hen_white"), SeatOf("nest"));
        Tap("incubator_door");
        Drop(Thing("egg_hen"), SeatOf("incubator"));
        Do("wait 6");
        Drop(Thing("egg_hen"), OnTheFloor(OpenGround));
        Assert.True(IsShown("incubator_door", "on"));
        ComeBackTomorrow();
        Assert.True(IsShown("incubator_door", "off"));
    }

    [Fact]
    public void Each_wanted_thing_earns_one_present_and_any_other_goes_home()
    {
        foreach (var thing in (ITazuUnit[])[Conjure(Cheese, ByTheMachine), Thing("duck_white"), Conjure(HenEgg, ByTheMachine)])
            PutOnBelt(thing);
        Do("wait 5");
        Assert.Equal(("duck_tub", true), (Holder("duck_white"), IsTouchable(Thing("duck_white"))));
        Assert.Equal((0, 0), (CountOf("farm_cheese"), CountOf("egg_hen")));
        Assert.DoesNotContain(BeltRunning, Sounds);

        var box = OnScreen(new(CentreOf("swap_machine", ""), 0));
        for (var taps = 0; taps < 3; taps++)
        {
            new Finger(World).Press(box).LetGo();
            Do("wait 2");
        }
        Assert.Equal((2, 0), (Presents.Sum(CountOf), TazuHolderGift.clickcount));
        var places = Presents.SelectMany(All).Select(present => present.Place().X).ToList();
        Assert.InRange(places.Max() - places.Min(), 0.5f, 2);    // neither hides the other
    }

    [Theory]
    [InlineData("tractor")]
    [InlineData("trailer")]
    public void A_friend_rides_along_and_is_there_the_next_day(string vehicle)
    {
        var friend = BringFriendTo(SeatOf(vehicle) - new Vector2(0, 0.4f));
        Carry(vehicle, OnTheFloor(32));
        Assert.Equal((vehicle, 32), (Holder(friend), MathF.Round(Thing(vehicle).Place().X)));
        Assert.Empty(ComeBackTomorrow());
        Assert.Equal((vehicle, 32), (Holder(friend), MathF.Round(Thing(vehicle).Place().X)));
    }

    [Fact]
    public void What_is_left_on_the_belt_rides_on_the_next_day()
    {
        PutOnBelt(Conjure(Cheese, ByTheMachine));
        Reopen();
        Enter(Farm);
        Do("wait 4");
        Tap("swap_machine");
        Assert.Equal((0, 1), (CountOf("farm_cheese"), Presents.Sum(CountOf)));
    }

    [Fact]
    public void An_earned_present_waits_while_the_child_looks_at_the_town()
    {
        PutOnBelt(Conjure(Cheese, ByTheMachine));
        Do("wait 4");
        Enter(TazuInteractManager.Map);
        Enter(Farm);
        Tap("swap_machine");
        Assert.Equal(1, Presents.Sum(CountOf));
    }

    [Fact]
    public void What_is_reset_on_the_belt_can_be_taken_again_and_what_is_deleted_there_earns_nothing()
    {
        var cheese = Conjure(Cheese, ByTheMachine);
        PutOnBelt(Thing("duck_white"));
        Events.TRY_ROLLBACK_TARGET_UNIT.Send(Thing("duck_white").UnitIndex);
        PutOnBelt(cheese);
        Manager.DeleteUnit(cheese);
        Do("wait 4");

        Assert.Equal((true, 0), (IsTouchable(Thing("duck_white")), TazuHolderGift.clickcount));
        Assert.DoesNotContain(BeltRunning, Sounds);
    }

    [Fact]
    public void What_cannot_be_reset_falls_off_the_belt()
    {
        var ring = Conjure(Ring, ByTheMachine);
        BringFriendTo(SeatOf("ring_red"));
        The<TazuHolderGift>("swap_machine").SetPlacerOnHolder(
            The<TazuPlacerDecoratorBase>("ring_red"), HoldId.Polygon, new(SeatOf("swap_machine"), 0), ifOrder: true, ifImmediately: false);
        Do("wait 4");

        Assert.IsType<TazuHolderFarmGroud>(ring.Holder());
        Assert.DoesNotContain(BeltRunning, Sounds);
    }

    [Fact]
    public void A_rider_who_is_on_the_belt_when_the_farm_is_left_can_be_taken_afterwards()
    {
        var horse = Conjure(Horse, ByTheMachine);
        var rider = Thing(BringFriendTo(SeatOf("rainbow_horse")));
        var shapes = rider.UnitView.TrsTazu.GetAllBelow<TouchShape>().Where(shape => shape.Enabled).ToList();
        PutOnBelt(horse);
        Assert.False(IsTouchable(rider));

        Enter(TazuInteractManager.Map);
        Assert.All(shapes, shape => Assert.True(shape.Enabled, shape.Node.Name));
    }

    [Theory]
    [InlineData("potato_sack", "potato", OpenGround)]
    [InlineData("sheaf", "loose_straw", OpenGround)]
    [InlineData("sheaf", "loose_straw", -14)]    // in the pen
    public void About_one_fall_in_three_leaves_something_behind_and_that_stays_single(string good, string litter, float x)
    {
        const int Falls = 45;
        GoTo(x);
        var (before, units) = (CountOf(litter), Manager.AllUnitDict.Count);
        for (var i = 0; i < Falls; i++) Fall(Thing(good), x);
        var left = CountOf(litter) - before;
        Assert.InRange(left, 4, 27);

        for (var i = 0; i < Falls / 3; i++) Fall(All(litter).Last(), x);
        Assert.Equal(units + left, Manager.AllUnitDict.Count);
    }

    [Fact]
    public void Wear_whose_number_is_that_of_a_unit_too_leaves_nothing_behind()
    {
        var data = DataManager.Instance;
        var thing = Conjure(AllRows.First(unit => unit.behaviourID.Any(IsSuchWear)).id, ByTheMachine);
        var units = Manager.AllUnitDict.Count;
        for (var i = 0; i < 20; i++) Fall(thing, OpenGround);
        Assert.Equal(units, Manager.AllUnitDict.Count);

        bool IsSuchWear(int behaviour) =>
            new BehaviourId(behaviour) is { Kind: ETazuBehaviourType.Placer, SubType: (int)EPlacerType.RoleRelated_RoleWear }
            && data.GetTazuPlacerBehaviourItemByID(behaviour) is { } wear && AllRows.Any(unit => unit.id == wear.relatedIntVal);
    }

    [Fact]
    public void The_rake_clears_straw_away()
    {
        Use(Thing("rake"), "ray", Over("straw1"));
        Assert.Equal(0, CountOf("straw1"));
    }

    /// <summary>Lets go of a thing in the air.</summary>
    void Fall(ITazuUnit thing, float x)
    {
        Events.START_MOVE_DRAGGER.Send(thing.UnitIndex);
        var place = thing.UnitView.TrsTazu.Position = new(x, -1, 0);
        Events.DRAGGER_MOVE_END.Send(new(thing.UnitIndex, place));
        Do("wait 1.5");
    }
}
