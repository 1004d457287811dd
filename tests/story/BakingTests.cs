using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A morning in the windmill, where the panda has its birthday.</summary>
public class BakingTests : MealTest
{
    const int Bakery = 20, Lodge = 35, SugarHouse = 39;

    public BakingTests() => Enter(Bakery);

    static (ECakeState, Efigure) Cake => (The<CakeContainer>("heart_tin").liquidState, The<FigureCake_CB>("heart_tin").FigureState);

    void ComeBack()
    {
        Reopen();
        Enter(Bakery);
    }

    [Fact]
    public void A_cake_is_poured_baked_topped_and_sifted_and_the_guest_eats_it()
    {
        Use(Thing("batter_bowl"), "liquid/validate", Over("heart_tin"));
        Carry("heart_tin", Middle("oven_inside"));
        Assert.Equal((ECakeState.Full, Efigure.Invalid), Cake);

        Tap("oven_door");
        Tap("oven_door");
        Use(Thing("topper_candle"), "validate", Over("heart_tin"));
        var sifting = Hold(Thing("sifter"), Over("heart_tin") + Vector2.UnitY);
        Assert.True(NodeOf("sifter", "liquid/drop").Get<Particles>()!.IsPlaying);
        sifting.Carry(OnTheFloor(-8)).LetGo();
        ComeBack();
        Assert.Equal((ECakeState.Cooked, Efigure.Figure3), Cake);

        Hold(Thing("heart_tin"), MouthOf("panda"), "validate").LetGo();
        ComeBack();
        Assert.Equal((ECakeState.Empty, Efigure.Invalid), Cake);
    }

    /// <summary>So far inwards from a tin's edge that a child's finger doesn't miss the tin.</summary>
    static float Inside(float edge) => edge - MathF.Sign(edge) * Finger.Miss;

    [Theory]
    [InlineData(Bakery, "batter_bowl", "heart_tin", 0)]
    [InlineData(Lodge, "acorn_bowl", "pie_tin", -0.6f)]
    [InlineData(Lodge, "acorn_bowl", "pie_tin", 0.6f)]
    [InlineData(SugarHouse, "batter_bowl", "heart_tin", 0)]
    public void A_tin_is_filled_where_the_stream_of_batter_is_seen_to_end_in_it(int scene, string bowl, string tin, float right)
    {
        Enter(scene);
        var opening = NodeOf(tin, "back").Get<Renderer>()!.Bounds.Center + new Vector2(Inside(right), 0);
        GoTo(opening.X);
        var finger = new Finger(World).TakeHold(Thing(bowl));
        for (var lift = 0; lift < 2; lift++) finger.Carry(Thing(bowl).Place() + new Vector2(0, 1.4f));    // so short a way is straight
        Do("wait 1");
        var stream = NodeOf(bowl, "liquid/drop").Get<Particles>()!.Bounds;
        Assert.Equal(ECakeState.Empty, The<CakeContainer>(tin).liquidState);

        finger.Carry(Thing(bowl).Place() + opening - new Vector2(stream.Center.X, stream.Min.Y));
        Do("wait 0.1");
        Assert.Equal(ECakeState.Full, The<CakeContainer>(tin).liquidState);
    }

    [Fact]
    public void A_bowl_that_is_lifted_and_put_back_beside_a_tin_leaves_it_empty()
    {
        Enter(Lodge);
        var aside = Thing("acorn_bowl").Place() - new Vector2(0.3f, 0);
        GoTo(aside.X);
        var finger = new Finger(World).TakeHold(Thing("acorn_bowl")).Carry(aside + Vector2.UnitY);
        Do("wait 0.5");
        finger.Carry(aside).LetGo();
        Do("wait 1");
        Assert.Equal(("worktop", ECakeState.Empty), (Holder("acorn_bowl"), The<CakeContainer>("pie_tin").liquidState));
    }

    [Fact]
    public void The_spare_tin_is_filled_and_topped_in_the_oven_and_its_cake_is_eaten()
    {
        Carry("ring_tin", Middle("oven_inside"));
        Hold(Thing("batter_bowl"), Over("ring_tin"), "liquid/validate").LetGo();
        Tap("oven_door");
        Tap("oven_door");
        Hold(Thing("topper_swan"), Over("ring_tin"), "validate").LetGo();
        Assert.Equal(("oven_inside", Efigure.Figure1), (Holder("ring_tin"), The<FigureCake_CB>("ring_tin").FigureState));

        Hold(Thing("ring_tin"), MouthOf("panda"), "validate").LetGo();
        Assert.Equal(ECakeState.Empty, The<CakeContainer>("ring_tin").liquidState);
    }

    [Fact]
    public void A_topper_stays_in_the_hand_and_then_lies_where_it_is_put()
    {
        Hold(Thing("topper_swan"), Over("prize_cake"), "validate").Carry(OnTheFloor(0)).LetGo();
        Do("wait 1");
        Assert.Equal(Efigure.Figure1, The<FigureCake_CB>("prize_cake").FigureState);
        Assert.StartsWith("ground", Holder("topper_swan"));
    }

    [Theory]
    [InlineData(false, ECakeState.Full)]
    [InlineData(true, ECakeState.Empty)]
    public void Batter_runs_into_the_open_oven_but_not_through_its_glass(bool isShut, ECakeState expected)
    {
        Carry("ring_tin", Middle("oven_inside"));
        if (isShut) Tap("oven_door");
        Hold(Thing("batter_bowl"), Over("ring_tin"), "liquid/validate").LetGo();
        Assert.Equal(expected, The<CakeContainer>("ring_tin").liquidState);
    }

    [Fact]
    public void A_second_tin_throws_the_first_out_of_the_oven()
    {
        Carry("ring_tin", Middle("oven_inside"));
        Carry("heart_tin", Middle("oven_inside"));
        Assert.Equal(("ground_front", "oven_inside"), (Holder("ring_tin"), Holder("heart_tin")));
    }

    [Fact]
    public void Nothing_gets_into_the_shut_oven()
    {
        var inside = Middle("oven_inside");
        Tap("oven_door");
        ComeBack();
        Carry("heart_tin", inside);
        Assert.Equal("ground_front", Holder("heart_tin"));
    }

    [Fact]
    public void The_prize_cake_takes_a_figure_and_is_back_in_the_showcase_after_the_meal()
    {
        Use(Thing("topper_swan"), "validate", Over("prize_cake"));
        Assert.Equal(Efigure.Figure1, The<FigureCake_CB>("prize_cake").FigureState);
        Feed(Thing("prize_cake"), to: "panda");
        Assert.Equal(("showcase", ECakeState.Cooked), (Holder("prize_cake"), The<CakeContainer>("prize_cake").liquidState));
    }

    [Fact]
    public void Coffee_is_served_with_cream_and_drunk_with_it()
    {
        var cup = Thing("coffee_cup", on: "dresser");
        Use(Thing("coffee_pot"), "liquid/validate", Over(cup));
        Drop(Thing("whipped_cream"), Over(cup));
        Drop(cup, OnTop("table1"));
        ComeBack();
        cup = Thing("coffee_cup", on: "table1");
        Assert.Equal((ELiquidType.coffee, true, "dresser_shelf"), (DrinkIn(cup), HasCream(), Holder("whipped_cream")));

        Hold(cup, MouthOf("panda"), "validate");
        Assert.Equal((null, false), (DrinkIn(cup), HasCream()));

        bool HasCream() => cup.UnitView.TrsTazu.Find("Cooperate")!.Children.Any(picture => picture.Active);
    }

    [Fact]
    public void The_twisted_jug_takes_the_juice_of_the_tap_to_a_glass()
    {
        var glass = Thing("glass", on: "barrel_side");
        Drop(glass, OnTop("table1"));    // or the jug pours its apple juice into the glass on its way to the tap
        Carry("twisted_jug", Middle("barrel"));
        Use(Thing("twisted_jug"), "liquid/validate", Over(glass));
        Assert.Equal(ELiquidType.strawberry, DrinkIn(glass));
    }

    static bool CanBeTouched(string name) => Thing(name).AllColliders.Any(shape => shape.IsLive);

    [Fact]
    public void A_cake_is_eaten_from_under_its_cover_and_a_new_one_stands_there()
    {
        Assert.False(CanBeTouched("cake_cherry"));
        Carry("cover_cherry", OnTop("table1"));

        var finger = Hold(Thing("cake_cherry"), MouthOf("panda"), "sortpoint");
        Assert.Equal("stand_cherry", Holder("cake_cherry"));    // without letting go
        finger.LetGo();
        Carry("cover_cherry", OnTop("stand_cherry"));
        ComeBack();
        Assert.Equal(("stand_cherry", false), (Holder("cover_cherry"), CanBeTouched("cake_cherry")));
    }

    [Fact]
    public void A_cake_that_comes_home_to_a_covered_stand_waits_under_the_cover()
    {
        var home = Thing("cake_cherry").Place();
        Carry("cover_cherry", OnTop("table1"));
        Carry("cake_cherry", OnTheFloor(11.5f));
        Carry("cover_cherry", OnTop("stand_cherry"));
        Feed(Thing("cake_cherry"), to: "panda");
        Assert.Equal(("stand_cherry", false), (Holder("cake_cherry"), CanBeTouched("cake_cherry")));

        Carry("cover_cherry", OnTop("table1"));
        Assert.True(CanBeTouched("cake_cherry"));
        Assert.Equal(0, Vector2.Distance(Thing("cake_cherry").Place(), home), 0.01f);
    }

    [Theory]
    [InlineData("doughnut")]
    [InlineData("plate1")]
    public void What_lies_on_a_racked_plate_is_safe_until_that_is_taken_down(string load)
    {
        var thing = Thing(load);
        Drop(thing, OnTop("plate3") + new Vector2(-0.4f, 0.2f));    // not in the panda's hand
        Carry("plate3", Middle("cartwheel"));
        Assert.Equal(("cartwheel", false), (Holder("plate3"), HasShapesOn()));
        ComeBack();
        thing = Thing(load, on: "plate3");
        Assert.False(HasShapesOn());

        Carry("plate3", OnTop("table1"));
        Assert.All(Thing("plate3").UnitView.TrsTazu.GetAllBelow<TouchShape>(), shape => Assert.True(shape.Enabled));

        bool HasShapesOn() => thing.AllColliders.Any(shape => shape.Enabled);
    }

    [Fact]
    public void The_lollipop_outlasts_its_meal()
    {
        var view = Thing("lollipop").UnitView.TrsTazu;
        Drop(Thing("lollipop"), MouthOf("panda"));
        Assert.Equal(Vector3.Zero, view.LocalScale);

        Do("wait 1");
        Assert.Equal(("panda", Vector3.One), (Holder("lollipop"), view.LocalScale));
        ComeBack();
        Assert.Equal("panda", Holder("lollipop"));
    }

    [Fact]
    public void The_lollipop_falls_when_its_eater_has_no_hand_free()
    {
        Carry("plate3", Part("panda", TazuRoleView.EBodyColliderType.LeftHand));
        Carry("coffee_pot", Part("panda", TazuRoleView.EBodyColliderType.RightHand));
        Feed(Thing("lollipop"), to: "panda");
        Assert.Equal(["panda", "panda", "ground_front"], ((string[])["plate3", "coffee_pot", "lollipop"]).Select(Holder));
    }
}
