using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuDraggerWaterContainer;
using static QuorrinWorld.Interact.TazuHolderRoleScroll;

namespace QuorrinWorld.Tests;

/// <summary>A day with the crew of the ship in the tree.</summary>
public class IslandTests : MealTest
{
    const int Island = 11, Upstairs = 41, Unrolling = 1111, Sizzle = 5026, Filling = 11028;
    const string Egg = "speckled_egg", Cup = "coconut_shell";

    static readonly Vector2 Shallows = new(42, -14.6f), Beach = new(25, -15.2f);

    public IslandTests() => Enter(Island);

    static List<ITazuUnit> Hatched => [.. All("parrot"), .. All("turtle")];

    static (ERoleScrollState Red, ERoleScrollState Blue) Sails =>
        (The<TazuHolderRoleScroll>("scroll_red").ScrollState, The<TazuHolderRoleScroll>("scroll_blue").ScrollState);

    /// <summary>All that is drawn of a unit and of what it wears, taken from the scene.</summary>
    static List<Renderer> Drawn(ITazuUnit unit) => [.. unit.UnitView.TrsTazu.GetAllBelow<Renderer>()];

    static float? WaterLineOf(Renderer part) =>
        part.Overrides.Float(MaterialSettings.IsInWater) == 1 ? part.Overrides.Float(MaterialSettings.WaterLine) : null;

    [Fact]
    public void The_far_half_of_the_sun_hats_brim_lies_behind_the_head()
    {
        GoTo(32);
        var friend = BringFriendTo(new(33, -15.6f), "bear");
        Carry("sun_hat", Part(friend, TazuRoleView.EBodyColliderType.Head));
        Assert.True(OrderOf("sun_hat", "back") < OrderOf(friend, "bodyRoot/head/db_head"));
        Assert.True(OrderOf("sun_hat", "fore") > OrderOf(friend, "bodyRoot/head/db_head"));

        static int OrderOf(string name, string node) => Thing(name).UnitView.TrsTazu.Find(node)!.Get<Renderer>()!.Order;
    }

    [Fact]
    public void Friends_bathe_together()
    {
        GoTo(42);
        string[] bathers = [BringFriendTo(Shallows), BringFriendTo(Shallows + new Vector2(0.3f, -0.6f))];
        Assert.Equal(["shallows", "shallows"], bathers.Select(Holder));
    }

    [Fact]
    public void Whoever_lands_beside_a_barrel_stays_there_because_the_face_above_is_seen()
    {
        var onBarrel = BringFriendTo(OnTop("barrel"));
        Assert.Equal("barrel", Holder(onBarrel));
        var newcomer = BringFriendTo(Place(onBarrel) + new Vector2(-1, 0));    // falls to the row of the barrel
        Assert.Equal("deck", Holder(newcomer));
        Assert.Equal(Place(onBarrel).X - 1, Place(newcomer).X, 0.1f);
        Assert.True(The<TazuDraggerDecorator>(newcomer).DragCollider!.Bounds.Max.Y < The<TazuHolderRoleNew>(onBarrel).Face!.Value.Y);

        static Vector2 Place(string friend) => Thing(friend).UnitView.TrsTazu.Position.AsVector2();
    }

    [Fact]
    public void An_animal_hatches_is_taken_down_and_learns_to_swim()
    {
        var size = Thing(Egg).UnitView.TrsTazu.Scale;
        Tap(Egg);
        Do("wait 2");
        var animal = Assert.Single(Hatched);
        Assert.Equal(("rope_nest", size), (Holder(Egg), Thing(Egg).UnitView.TrsTazu.Scale));
        Assert.IsType<TazuHolderDropperCatcherBase>(animal.Holder());

        Drop(animal, Shallows);
        Reopen();
        Enter(Island);
        animal = Assert.Single(Hatched);
        Assert.IsType<TazuHolderSwimmingPool>(animal.Holder());
        Assert.All(Drawn(animal), part => Assert.NotNull(WaterLineOf(part)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(300)]
    public void An_egg_that_has_hatched_is_put_down_again_and_hatches_at_the_next_visit(int pixelsDragged)
    {
        Tap(Egg);
        Do("wait 2");
        Drop(Hatched[0], OnTheFloor(9));

        var finger = new Finger(World).TakeHold(Thing(Egg));
        finger.Move(finger.Place + new Vector2(pixelsDragged, 0)).Move(finger.Place).LetGo();
        Do("wait 2");
        Assert.Single(Hatched);
        Assert.NotNull(Thing(Egg).Holder());

        Enter(Upstairs);
        Enter(Island);
        Assert.Single(Hatched);
        Tap(Egg);
        Assert.Equal(2, Hatched.Count);
    }

    [Fact]
    public void Who_hatches_at_the_next_visit_stands_beside_the_first()
    {
        for (var visit = 1; visit <= 2; visit++)
        {
            Enter(Upstairs);
            Enter(Island);
            Tap(Egg);
            Do("wait 2");
        }
        var places = Hatched.ConvertAll(animal => animal.Place().X);
        Assert.True(Math.Abs(places[0] - places[1]) > 0.35f);
    }

    [Fact]
    public void A_fish_is_grilled_for_the_lookout_who_goes_to_sleep_at_sunset()
    {
        var lookout = BringFriendTo(SeatOf("crows_nest"));
        Tap("camp_fire");
        Drop(Thing("parrotfish"), SeatOf("grill_left"));
        Assert.Equal(("grill_left", false), (Holder("parrotfish"), The<TazuEatableDecoratorBase>("parrotfish").IfGrilled));

        Tap("camp_fire");
        Assert.True(The<TazuEatableDecoratorBase>("parrotfish").IfGrilled);
        Drop(Thing("parrotfish"), Part(lookout, TazuRoleView.EBodyColliderType.RightHand));
        Assert.Equal(("crows_nest", lookout), (Holder(lookout), Holder("parrotfish")));

        Assert.True(Daytime.IsDay);
        new Finger(World).Touch(Thing("sunmoon")).LetGo();
        Assert.False(Daytime.IsDay);
        Drop(Thing(lookout), SeatOf("hammock_butter"));
        Assert.True(BodyOf(lookout).IfLying);
    }

    [Fact]
    public void Who_is_let_go_between_the_two_hammocks_lies_in_the_lower_one()
    {
        var friend = BringFriendTo(OnTheFloor(4));
        Carry(friend, Thing("hammock_butter").Place() - new Vector2(0, Finger.Miss));
        Assert.Equal("hammock_butter", Holder(friend));
    }

    [Fact]
    public void The_grill_takes_only_food_and_has_it_lying_there_the_next_day_without_a_sizzle()
    {
        Drop(Thing("bucket"), SeatOf("grill_right"));
        Assert.NotEqual("grill_right", Holder("bucket"));
        Drop(Thing("corn"), SeatOf("grill_right"));
        var angle = Thing("corn").UnitView.TrsTazu.LocalAngle;

        Reopen();
        Do($"scene {Island}");
        Assert.DoesNotContain(Sizzle, Sounds);
        Assert.Equal(("grill_right", 90, 90), (Holder("corn"), angle, Thing("corn").UnitView.TrsTazu.LocalAngle));
        Assert.True(The<TazuEatableDecoratorBase>("corn").IfGrilled);
    }

    [Fact]
    public void A_burning_fire_with_food_on_it_allocates_nothing()
    {
        Drop(Thing("corn"), SeatOf("grill_right"));
        Do("wait 10");
        Assert.Equal(0, Allocations.LeastOf(() =>
        {
            for (var tick = 0; tick < ContinusFireEventTrigger_CB.TIME_RATE; tick++) World.Tick();
        }));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void The_sails_change_places_with_a_rider_and_rest_there_at_the_next_visit(int secondsBeforeLeaving)
    {
        var rider = BringFriendTo(OnTheFloor(16));
        var bottom = The<TazuHolderDecorator>("scroll_red").TriggerInfo.TriggerCollider!.Bounds.Min.Y;
        Drop(Thing(rider), SeatOf("scroll_blue"));
        Assert.Equal((ERoleScrollState.scrollup, ERoleScrollState.scrolldown), Sails);
        Assert.Single(Sounds, Unrolling);
        Do($"wait {secondsBeforeLeaving}");
        Assert.Equal(secondsBeforeLeaving == 0, Sounds.Contains(Unrolling));

        Enter(Upstairs);
        Assert.DoesNotContain(Unrolling, Sounds);
        Enter(Island);
        Assert.Equal((ERoleScrollState.up, ERoleScrollState.down), Sails);
        Assert.Equal("scroll_blue", Holder(rider));
        Assert.InRange(Thing(rider).Place().Y, bottom, bottom + 2);
    }

    [Theory]
    [InlineData("amara", "people")]
    [InlineData("elsie", "people")]
    [InlineData("mouse", "animal")]
    public void A_bather_has_one_water_line_on_skin_and_clothes_and_is_dry_anywhere_else(string bather, string tab)
    {
        BringFriendTo(OnTheFloor(4), bather, tab);
        Drop(Thing(bather), Shallows);
        ExpectWet();
        Drop(Thing(bather), Beach);
        ExpectDry();

        Drop(Thing(bather), Shallows);
        Enter(Upstairs);
        BringFriendTo(OnTheFloor(15), bather, tab);
        ExpectDry();

        Enter(Island);
        ExpectWet();
        Reopen();
        Enter(Island);
        ExpectWet();

        void ExpectDry() => Assert.All(Drawn(Thing(bather)), part => Assert.Null(WaterLineOf(part)));

        void ExpectWet()
        {
            var line = Thing(bather).TrsDropRoot.Position.Y + TazuHolderSwimmingPool.WATER_WAVE_OFFSET;
            Assert.All(Drawn(Thing(bather)), part => Assert.Equal(line, WaterLineOf(part) ?? 0, 0.01f));
        }
    }

    [Fact]
    public void A_ring_is_carried_with_its_rider_and_takes_no_other_ring()
    {
        var rider = BringFriendTo(OnTheFloor(4), "elsie", tab: "people");    // a broad rider covers the ring
        Drop(Thing(rider), SeatOf("ring_red"));
        Drop(Thing("ring_red"), SeatOf("ring_yellow"));
        Assert.Equal(("ring_red", "open_sea"), (Holder(rider), Holder("ring_red")));

        Drop(Thing("ring_red"), OnTop("dinghy"));
        Assert.IsType<TazuHolderDropperCatcherBase>(Thing("ring_red").Holder());
    }

    [Fact]
    public void A_coconut_shell_is_filled_in_the_shallows()
    {
        Drop(Thing(Cup), Beach);
        ExpectCup(EWaterState.Empty);
        Drop(Thing(Cup), Shallows);
        ExpectCup(EWaterState.Full);
    }

    [Fact]
    public void Each_lamp_brightens_the_night()
    {
        Daytime.Flip(Thing("sunmoon"));
        foreach (var lamp in (string[])["stern_lamp", "yard_lamp", "bow_lamp", "root_lamp"])
        {
            var lit = The<LightCtrlReceiver_CB>("dusk").LightIntensity;
            Tap(lamp);
            Assert.True(The<LightCtrlReceiver_CB>("dusk").LightIntensity > lit, lamp);
        }
    }

    [Fact]
    public void A_coconut_that_stays_at_a_mouth_is_drunk_once()
    {
        var cup = Thing(Cup);
        var friend = BringFriendTo(new(cup.Place().X - 1.5f, -4.2f));
        var finger = new Finger(World).TakeHold(cup).Carry(cup.Place() + Vector2.UnitY);
        var belowMouth = OnScreen(new(MouthOf(friend), 0)) - TazuDraggerDrinkableWCShowhide.ScreenOffset;
        for (var i = 0; i < 30; i++) finger.Move(finger.Place + (belowMouth - finger.Place) * 0.3f);

        var (changes, wasLarge) = (0, true);
        for (var i = 0; i < 300; i++)
        {
            finger.Move(belowMouth);
            var isLarge = cup.UnitView.TrsTazu.LocalScale.X > 0.5f;
            if (isLarge != wasLarge) changes++;
            wasLarge = isLarge;
        }
        Assert.Equal(2, changes);    // into the mouth and out again
    }

    /// <summary>The cup is still in the first mouth when the finger has reached the second.</summary>
    [Fact]
    public void A_coconut_goes_from_one_friend_straight_to_the_next()
    {
        var cup = Thing(Cup);
        string[] friends = [BringFriendTo(new(cup.Place().X - 1.5f, -4.2f)), BringFriendTo(new(14, -4.2f))];
        var drinkers = new List<string>();
        new Listeners(this).On(Events.START_DRINK, (drinker, _) => drinkers.Add(friends.First(friend => BodyOf(friend) == drinker)));

        GoTo(cup.Place().X);
        var finger = new Finger(World).TakeHold(cup).Carry(cup.Place() + Vector2.UnitY);
        foreach (var friend in friends)
        {
            for (var i = 0; i < 30; i++)
            {
                var belowMouth = OnScreen(new(MouthOf(friend), 0)) - TazuDraggerDrinkableWCShowhide.ScreenOffset;
                finger.Move(finger.Place + (belowMouth - finger.Place) * 0.3f);
            }
        }
        Do("wait 2");
        Assert.Equal(friends, drinkers);
    }

    [Fact]
    public void A_cup_is_filled_and_emptied_only_by_events_that_name_its_kind_and_its_shape()
    {
        var (kind, shape, otherShape) = (Thing(Cup).TazuUnitCfg.id, Thing(Cup).AllColliders[0], Thing("bucket").AllColliders[0]);
        Events.TRY_TO_FULLFILL_WATER_CONTAINER.Send(new([kind], otherShape));
        Events.TRY_TO_FULLFILL_WATER_CONTAINER.Send(new([kind + 1], shape));
        ExpectCup(EWaterState.Empty);

        FillCup();
        FillCup();
        ExpectCup(EWaterState.Full);
        Assert.Single(Sounds, Filling);

        Events.TRY_TO_EMPTY_WATER_CONTIANER.Send(new([kind], otherShape));
        ExpectCup(EWaterState.Full);
        Events.TRY_TO_EMPTY_WATER_CONTIANER.Send(new([kind], shape));
        ExpectCup(EWaterState.Empty);

        FillCup();
        Enter(Upstairs);
        Enter(Island);
        ExpectCup(EWaterState.Empty);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_cup_is_drunk_from_with_the_finger_below_the_mouth_and_is_there_afterwards(float secondsUntilLetGo)
    {
        var friend = BringFriendTo(OnTheFloor(4));
        Drop(Thing(friend), Beach);
        FillCup();
        var finger = Hold(Thing(Cup), Beach + new Vector2(3, 0));
        finger.Move(OnScreen(new(MouthOf(friend), 0)) - TazuDraggerDrinkableWCShowhide.ScreenOffset);
        Do("wait 0.5");
        Assert.True(BodyOf(friend).Head!.IsEating);

        Do($"wait {secondsUntilLetGo}");
        finger.LetGo();
        Do("wait 3");
        ExpectCup(EWaterState.Empty);
        Assert.NotNull(Thing(Cup).Holder());
        Assert.InRange(Thing(Cup).UnitView.TrsTazu.Scale.Y, 0.5f, 1.1f);
    }

    static void FillCup() => Events.TRY_TO_FULLFILL_WATER_CONTAINER.Send(new([Thing(Cup).TazuUnitCfg.id], Thing(Cup).AllColliders[0]));

    static void ExpectCup(EWaterState state) =>
        Assert.Equal((state, state == EWaterState.Full), (The<TazuDraggerWaterContainer>(Cup).WaterState, IsShown(Cup, "full")));
}
