using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Supper at the beavers'.</summary>
public class SupperTests : MealTest
{
    const int Lodge = 35, Guests = 6, Crackling = 3404;
    const float OnTheTop = -3.2f;

    public SupperTests() => Enter(Lodge);

    static List<ITazuUnit> Food => [.. Manager.CurScene!.SceneUnitDict.Values.Where(unit => unit.Has<TazuPlacerTazuFood>())];

    /// <summary>Right on the uppermost plate of the table: a little higher begins the mouth of whoever sits behind it.</summary>
    static Vector2 OnPlate => Thing("plate", on: "middle_plate").Place() + new Vector2(0, 0.1f);

    void ComeBack()
    {
        Reopen();
        Enter(Lodge);
    }

    /// <summary>A plate comes out of the pot, and another finger feeds the pot to the frog.</summary>
    [Fact]
    public void What_is_in_the_hand_while_its_last_holder_is_thrown_away_survives_a_power_cut()
    {
        Carry("stewpot_lid", OnTheFloor(-3));
        var plate = Thing("low_plate");
        Carry(plate, OnTop("stewpot"));
        Assert.Equal("stewpot", Holder("low_plate"));
        new Finger(World, 1).TakeHold(plate).Carry(plate.Place() + Vector2.UnitY);
        Hold(Thing("stewpot"), OnTop("frogbin")).LetGo();
        Assert.True(plate.IsInHand() && TazuInteractUtils.Instance.SaveAll());
        ReopenAfterPowerCut();
        Enter(Lodge);
        Assert.StartsWith("ground", Holder("low_plate"));
    }

    [Fact]
    public void Plates_that_were_thrown_away_in_another_order_than_they_are_laid_survive_a_power_cut()
    {
        Carry("middle_plate", OnTop("worktop"));
        Carry("bottom_plate", OnTop("middle_plate"));
        Assert.Equal(("worktop", "plate"), (Holder("middle_plate"), Holder("bottom_plate")));
        Carry("middle_plate", OnTop("frogbin"));
        Assert.True(TazuInteractUtils.Instance.SaveAll());
        ReopenAfterPowerCut();
        Enter(Lodge);
        Assert.Equal(("table_top", "bottom_plate"), (Holder("bottom_plate"), Holder("middle_plate")));
    }

    [Fact]
    public void Six_plates_are_filled_from_the_horn_and_six_guests_eat_it_all()
    {
        const int EarnedOnTheFarm = 2;
        TazuHolderGift.clickcount = EarnedOnTheFarm;
        var before = Food;
        var plates = PlatesFromTheTop().ToList();
        foreach (var (plate, x) in plates.Zip([5.3f, 2.3f, 3.8f, -2.3f, -3.8f, -5.3f])) Carry(plate, new(x, OnTheTop));
        foreach (var plate in plates)
        {
            var served = Food;
            Tap("horn");
            var meal = Assert.Single(Food.Except(served));
            Assert.Matches("table_top|ground_front", meal.Holder()?.TazuUnitCfg.unitName);    // before a full table
            Carry(meal, plate.Place() + new Vector2(0, 0.1f));
            Assert.Equal(plate.UnitIndex, meal.Holder()?.UnitIndex);
        }

        var seats = Enumerable.Range(1, Guests).Select(seat => $"stump_{seat}").ToList();
        var guests = seats.ConvertAll(seat => BringFriendTo(Middle(seat)));
        Assert.Equal(seats, guests.ConvertAll(Holder));
        var meals = Food.Except(before).OrderBy(meal => meal.Place().X).ToList();
        var fromTheMiddle = meals.Zip(guests).OrderBy(pair => MathF.Abs(pair.First.Place().X));    // or a meal would fall on the next one
        foreach (var (meal, guest) in fromTheMiddle) Feed(meal, to: guest);
        Assert.Equal(EarnedOnTheFarm, TazuHolderGift.clickcount);
        ComeBack();
        Assert.Equal(before.Count, Food.Count);
        Assert.Equal(seats, guests.ConvertAll(Holder));
    }

    [Fact]
    public void A_plate_that_is_laid_beside_a_guest_stays_on_the_table()
    {
        var guest = Thing(BringFriendTo(Middle("stump_2"))).Place().X;
        var plate = Thing("plate", on: "high_plate");
        foreach (var aside in new[] { -1.1f, -0.6f, 0.6f, 1.1f })
        {
            Drop(plate, new(guest + aside, OnTheTop));
            Assert.Equal("table_top", plate.Holder()?.TazuUnitCfg.unitName);
        }
    }

    [Fact]
    public void However_much_the_horn_gives_a_finger_finds_it_behind_the_food()
    {
        var horn = Enumerable.Range(0, 7).Select(i => new Vector2(0.2f * i, -2.9f)).ToList();
        for (var given = Food.Count; given < 15; given++)
        {
            Assert.Equal(given, Food.Count);
            Assert.InRange(horn.Count(spot => Manager.UnitsAt(spot)[0].TazuUnitCfg.unitName == "horn"), 5, horn.Count);
            Tap("horn");
        }
    }

    [Fact]
    public void What_the_horn_gives_isnt_lost_behind_the_great_lid()
    {
        Carry("roast_lid", new(-1.9f, OnTheTop));
        for (var taps = 0; taps < 5; taps++) Tap("horn");
        var finder = new Finder(World);
        Assert.All(Food.Where(meal => meal.Holder()?.TazuUnitCfg.unitName == "table_top"), meal => Assert.NotNull(finder.Spot(meal)));
    }

    /// <summary>The two piles of plates, each from the uppermost down.</summary>
    static IEnumerable<ITazuUnit> PlatesFromTheTop() =>
    [
        Thing("plate", on: "middle_plate"), Thing("middle_plate"), Thing("bottom_plate"),
        Thing("plate", on: "high_plate"), Thing("high_plate"), Thing("low_plate"),
    ];

    [Fact]
    public void Taps_on_the_chimney_take_turns_between_the_fire_and_the_next_film()
    {
        var films = NodeOf("chimney", "allvideo").Children.Select(film => film.Name).ToList();
        foreach (var film in films)
        {
            Tap("chimney");
            Assert.Equal((true, null), Shown());
            Tap("chimney");
            Assert.Equal((false, film), Shown());
        }
        Tap("chimney");
        Assert.Equal((false, null), Shown());
        Tap("chimney");
        Assert.Equal((true, null), Shown());

        new Finger(World).Touch(Thing("chimney")).LetGo();    // the last flames are still rising at the second of two quick taps
        new Finger(World).Touch(Thing("chimney")).LetGo();
        Do("wait 1");
        Assert.Equal((true, null), Shown());
        ComeBack();
        Assert.Equal((false, null), Shown());

        (bool Burns, string? Film) Shown()
        {
            var burns = NodeOf("chimney", "fireback").Active;
            Assert.Equal((burns, burns), (Sounds.Contains(Crackling), NodeOf("chimney", "fire").Get<Particles>()!.IsPlaying));
            return (burns, NodeOf("chimney", "allvideo").Children.SingleOrDefault(film => film.Active)?.Name);
        }
    }

    [Fact]
    public void The_card_turns_over_at_its_own_pace_and_back_again()
    {
        Assert.Equal((1, 0), Widths());
        Touch();
        Do("wait 0.25");
        Assert.InRange(Widths().Front, 0.6f, 0.8f);
        Touch();    // too early
        Do("wait 1");
        Assert.Equal((0, 1), Widths());
        Touch();
        Do("wait 1.2");
        Assert.Equal((1, 0), Widths());

        void Touch() => new Finger(World).Touch(Thing("card")).LetGo();
        static (float Front, float Back) Widths() => (NodeOf("card", "0").LocalScale.X, NodeOf("card", "1").LocalScale.X);
    }

    [Fact]
    public void A_pie_is_poured_and_baked_and_whoever_has_eaten_it_sleeps_in_the_bunk()
    {
        var baker = BringFriendTo(OnTheFloor(-7), "bear");
        Use(Thing("acorn_bowl"), "liquid/validate", Over("pie_tin"));
        Carry("pie_tin", Middle("oven_inside"));
        Tap("oven_door");
        Tap("oven_door");
        ComeBack();
        Assert.Equal(ECakeState.Cooked, The<CakeContainer>("pie_tin").liquidState);

        Hold(Thing("pie_tin"), MouthOf(baker), "validate").LetGo();
        Assert.Equal(ECakeState.Empty, The<CakeContainer>("pie_tin").liquidState);
        Carry(baker, Middle("bunk_upper"));
        ComeBack();
        Assert.Equal("bunk_upper", Holder(baker));
    }

    [Fact]
    public void Above_the_table_a_thing_falls_to_its_top_and_a_friend_to_the_floor_before_it()
    {
        var above = new Vector2(-2, 0.2f);
        Carry("roast_lid", above);
        Assert.Equal(("table_top", "ground_front"), (Holder("roast_lid"), Holder(BringFriendTo(above))));
    }

    [Fact]
    public void Under_the_great_lid_is_one_pea()
    {
        Carry("roast_lid", OnTheFloor(-3) - new Vector2(0, 0.6f));
        Carry("pea", OnPlate);
        ComeBack();
        Assert.Equal(("plate", "ground_front"), (Holder("pea"), Holder("roast_lid")));
    }
}
