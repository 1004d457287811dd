using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An afternoon in the house of sweets, where somebody has been nibbling.</summary>
public class SweetShopTests : MealTest
{
    const int SugarHouse = 39;

    public SweetShopTests() => Enter(SugarHouse);

    void ComeBack()
    {
        Reopen();
        Enter(SugarHouse);
    }

    [Fact]
    public void The_nibbler_lies_behind_the_curtain_and_is_baked_a_cake_of_his_own()
    {
        Assert.False(NodeOf("dormouse", "").ActiveInTree);
        Tap("curtain");
        Assert.True(NodeOf("dormouse", "").ActiveInTree);

        Use(Thing("batter_bowl"), "liquid/validate", Over("heart_tin"));
        Tap("oven_door");
        Tap("oven_door");
        Use(Thing("topper_candle"), "validate", Over("heart_tin"));
        ComeBack();
        Assert.Equal((ECakeState.Cooked, Efigure.Figure3), Cake());

        Carry("heart_tin", OnTop("dormouse"));
        Do("wait 1");
        Assert.Equal(("oven_inside", (ECakeState.Empty, Efigure.Invalid)), (Holder("heart_tin"), Cake()));

        static (ECakeState, Efigure) Cake() =>
            (The<CakeContainer>("heart_tin").liquidState, The<FigureCake_CB>("heart_tin").FigureState);
    }

    [Fact]
    public void A_stick_that_is_let_go_over_the_basket_goes_back_to_its_twig()
    {
        Drop(Thing("stick1"), CentreOf("floss_tree", ""));
        Assert.Equal("twigs", Holder("stick1"));
    }

    [Fact]
    public void Two_customers_are_served_every_colour_of_candyfloss()
    {
        string[] customers = [BringFriendTo(SeatOf("stool_left")), BringFriendTo(SeatOf("stool_right"))];
        var served = new HashSet<ESugarState>();
        for (var order = 0; served.Count < 3 && order < 30; order++)
        {
            var stick = $"stick{order % 3 + 1}";
            var twig = Thing(stick).Place();
            var finger = Hold(Thing(stick), CentreOf("floss_tree", ""));
            Do("wait 5");
            served.Add(The<Stick>(stick).sugarState);
            finger.Carry(MouthOf(customers[order % 2]) - new Vector2(0, 0.56f));    // the cloud is at the mouth, the finger below it
            Do("wait 0.5");
            finger.Carry(twig + new Vector2(0, 0.1f)).LetGo();
            Do("wait 1");
            Assert.Equal(("twigs", ESugarState.Empty), (Holder(stick), The<Stick>(stick).sugarState));
        }
        Assert.Equal([ESugarState.Yellow, ESugarState.Blue, ESugarState.Red], served.Order());
    }

    [Fact]
    public void The_nibbler_gives_back_a_bare_stick()
    {
        Tap("curtain");
        var finger = Hold(Thing("stick1"), CentreOf("floss_tree", ""));
        Do("wait 5");
        Assert.NotEqual(ESugarState.Empty, The<Stick>("stick1").sugarState);
        finger.LetGo();
        Do("wait 1");
        Carry("stick1", OnTop("dormouse"));
        Do("wait 1");
        Assert.Equal(("twigs", ESugarState.Empty), (Holder("stick1"), The<Stick>("stick1").sugarState));
    }

    [Fact]
    public void The_table_is_laid_with_juice_and_ice_cream()
    {
        var (full, empty) = (Thing("glass", on: "strawberry"), Thing("glass", on: "strawberry_shelf"));
        Drop(full, OnTop("biscuit_table") - Vector2.UnitX);
        Drop(empty, OnTop("biscuit_table"));
        Use(Thing("jug"), "liquid/validate", Over(empty));
        Fetch("cones", "cream/mint");
        Assert.Equal("ice_mountain", Holder("cone"));
        Carry("cone", OnTop("biscuit_table") + Vector2.UnitX);
        ComeBack();
        Assert.Equal([ELiquidType.strawberry, ELiquidType.peach], All("glass").OrderBy(glass => glass.Place().X).Select(DrinkIn));
        Assert.All(All("glass").Append(Thing("cone")), treat => Assert.Equal("biscuit_table", treat.Holder()?.TazuUnitCfg.unitName));
    }

    [Fact]
    public void Friends_rest_on_everything_that_is_soft()
    {
        Tap("curtain");
        string[] seats = ["stool_left", "stool_right", "jelly_left", "jelly_right", "marshmallow", "bed", "stair_low"];
        var guests = seats.Select(seat => BringFriendTo(SeatOf(seat))).ToList();
        ComeBack();
        Assert.Equal(seats, guests.Select(Holder));
    }
}
