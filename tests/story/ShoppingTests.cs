using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A visit to the grocery train, whose driver is the dog.</summary>
public class ShoppingTests : MealTest
{
    const int Supermarket = 12, Clatter = 6812;

    public ShoppingTests() => Enter(Supermarket);

    void ComeBack()
    {
        Reopen();
        Enter(Supermarket);
    }

    [Fact]
    public void A_trolley_is_filled_pushed_to_the_till_and_unloaded()
    {
        Carry("plum_trolley", OnTheFloor(-10));
        Hold(Thing("pear"), OnTop("plum_trolley")).LetGo();
        Assert.Contains(Clatter, Sounds);
        Do("wait 1");
        Carry("plum_trolley", OnTheFloor(-21));
        ComeBack();
        Assert.Equal("plum_trolley", Holder("pear"));

        Carry("pear", OnTop("checkout"));
        Assert.Equal("checkout", Holder("pear"));
    }

    [Fact]
    public void What_falls_to_the_platform_last_lies_in_front()
    {
        string[] goods = ["pear", "pepper_mill", "tomato"];
        foreach (var (number, thing) in goods.Index())
        {
            Carry(thing, new(-26, -2.3f));
            Assert.All(goods[..number], before => Assert.True(Thing(thing).RenderOrder.OrderMin > Thing(before).RenderOrder.OrderMax));
        }
    }

    [Fact]
    public void A_child_rides_along_in_a_trolley()
    {
        var friend = BringFriendTo(Middle("trolley_seat"));
        Assert.Equal("trolley_seat", Holder(friend));

        var trolley = Thing(friend).Holder()!.Outermost.Holder()!.TazuUnitCfg.unitName;
        Carry(trolley, OnTheFloor(-10));
        ComeBack();
        Assert.Equal("trolley_seat", Holder(friend));
        Assert.InRange(Thing(friend).Place().X, -11, -9);
    }

    [Fact]
    public void Goods_get_onto_a_cold_shelf_only_through_its_open_door()
    {
        var shelf = OnTop("sausage_shelf");
        Carry("pear", shelf);
        Assert.StartsWith("ground", Holder("pear"));
        Assert.Equal("sausage_shelf", Holder("sausage"));

        Tap("cold_door2");
        Carry("sausage", OnTheFloor(-18));
        Carry("pear", shelf);
        Assert.Equal("sausage_shelf", Holder("pear"));
    }

    [Fact]
    public void The_driver_eats_a_tall_burger_and_the_shelf_is_full_again()
    {
        string[] fillings = ["patty", "tomato", "cheese", "bread"];
        Tap("tomato");
        Drop(Thing("tomato_slice"), Over("burger"));
        foreach (var filling in fillings.Except(["tomato"])) Drop(Thing(filling, on: "diner_shelf"), Over("burger"));
        ComeBack();
        Assert.Equal(fillings.Length, The<TazuHolderFoodBurger>("burger").AddonSps.Count);

        Feed(Thing("burger"), to: "dog");
        Assert.Empty(The<TazuHolderFoodBurger>("burger").AddonSps);
        ComeBack();
        Assert.All(fillings, filling => Assert.True(Thing(filling, on: "diner_shelf").UnitView.TrsTazu.ActiveInTree));
        Assert.Empty(fillings.SelectMany(filling => All($"{filling}_slice")));
    }

    [Theory]
    [InlineData("orange", ELiquidType.orange)]
    [InlineData("grapes", ELiquidType.grape)]
    [InlineData("strawberry", ELiquidType.strawberry)]
    public void A_juice_is_pressed_for_the_driver(string fruit, ELiquidType juice)
    {
        var (glass, pressed) = (Thing("glass"), Thing(fruit, on: "fruit_board"));
        Drop(pressed, Thing("juice_tank").AllColliders.MaxBy(shape => shape.Bounds.Size.X)!.Bounds.Center);
        Assert.Equal((juice, "fruit_board"), (DrinkIn(glass), pressed.Holder()?.TazuUnitCfg.unitName));

        Hold(glass, MouthOf("dog"), "validate").LetGo();
        ComeBack();
        Assert.Null(DrinkIn(Thing("glass")));
    }

    [Fact]
    public void A_sweet_drops_out_of_the_machine_and_comes_back_when_it_is_eaten()
    {
        var behindThePane = Thing("doughnut").Place();
        GoTo(behindThePane.X);
        new Finger(World).Press(OnScreen(new(Over("doughnut"), 0))).LetGo();
        Do("wait 2");
        Feed(Thing("doughnut"), to: BringFriendTo(OnTheFloor(-17.5f)));
        Assert.Equal(0, Vector2.Distance(behindThePane, Thing("doughnut").Place()), 0.01f);
    }

    [Fact]
    public void An_orange_from_the_crate_is_gone_when_its_slice_is_eaten()
    {
        var eater = BringFriendTo(OnTheFloor(-13.2f));
        Tap("orange_crate");
        Tap("crate_orange");
        ComeBack();
        Feed(Thing("orange_slice"), to: eater);
        Assert.Empty(All("crate_orange"));
        ComeBack();
        Assert.Empty(All("crate_orange").Concat(All("orange_slice")));
    }

    [Fact]
    public void A_lid_goes_only_on_its_own_pot_and_only_when_that_is_empty()
    {
        Carry("pot_lid", OnTheFloor(22));
        Carry("stewpot_lid", OnTheFloor(23.5f));
        Carry("pot", OnTop("drum_table"));
        Carry("tomato", OnTop("pot"));
        Carry("pot_lid", OnTop("pot"));
        Assert.Equal(("pot", "drum_table"), (Holder("tomato"), Holder("pot_lid")));

        Carry("tomato", OnTop("lower_rack"));
        Assert.NotEqual("lower_rack", Holder("tomato"));
        Carry("stewpot_lid", OnTop("pot"));
        Assert.False(The<TazuHolderWithCover>("pot").ifSetCover);

        Carry("stewpot_lid", OnTheFloor(23.5f));
        Carry("pot_lid", OnTop("pot"));
        Carry("pot", OnTop("lower_rack"));
        ComeBack();
        Assert.Equal(("lower_rack", true), (Holder("pot"), The<TazuHolderWithCover>("pot").ifSetCover));
    }

    [Fact]
    public void A_plate_takes_food_or_another_plate_and_never_both()
    {
        Carry("plate", OnTop("drum_table"));
        Carry("tomato", OnTop("plate"));
        Carry("middle_plate", OnTop("plate"));
        Assert.Equal(("plate", "drum_table"), (Holder("tomato"), Holder("middle_plate")));

        Carry("middle_plate", OnTop("bottom_plate"));
        ComeBack();
        Assert.True(The<TazuHolderFoodPlate>("bottom_plate").ifSetCover);
        Carry("pepper_mill", OnTop("middle_plate"));
        Assert.Equal("diner_counter", Holder("pepper_mill"));
    }

    [Fact]
    public void A_food_whose_plate_is_carried_off_during_the_cut_is_left_behind()
    {
        Carry("plate", OnTop("drum_table"));
        Carry("tomato", OnTop("plate"));
        var cutting = new Finger(World).TakeHold(Thing("tomato"));
        new Finger(World, 1).TakeHold(Thing("plate")).Carry(OnTheFloor(Thing("plate").Place().X + 5)).LetGo();
        cutting.LetGo();
        Do("wait 1");
        Assert.Equal("drum_table", Holder("tomato_slice"));
    }

    [Fact]
    public void Every_recipe_makes_its_dish_whichever_food_is_dropped()
    {
        var (tables, place) = (DataManager.Instance, OnTheFloor(3));
        foreach (var recipe in tables.p_foodCombine!.Dict.Values)
            foreach (var pair in (int[][])[recipe.ingredients, [.. recipe.ingredients.Reverse()]])
            {
                var lying = Bring(pair[0], place);
                Bring(pair[1], Over(lying));

                var dish = Assert.Single(Manager.CurScene!.SceneUnitDict.Values, IsDish);
                var food = dish.GetTargetBehaviourDecorator<TazuPlacerTazuFood>()!;
                Assert.Equal((recipe.desc, recipe.generateFood, true), (recipe.desc, food.FoodCfg!.id, food.foodImg!.Picture != null));
                Events.TRY_ROLLBACK_TARGET_UNIT.Send(dish.UnitIndex);
            }

        static bool IsDish(ITazuUnit unit) => unit.GetTargetBehaviourDecorator<TazuRollbackGenFoodCombine>() != null;

        // The whole food where a recipe names its slice
        ITazuUnit Bring(int ingredient, Vector2 to)
        {
            var foods = tables.p_tazuFood!.Dict;
            var row = foods.Values.FirstOrDefault(whole => whole.hasslice == ingredient, foods[ingredient]);
            var unit = TazuInteractUtils.Instance.GenerateNewUnit(row.relateUnitId, Manager.CurScene, null, ifSceneUnit: true)!;
            unit.UnitView.TrsTazu.Position = new(to, 0);
            Events.DRAGGER_MOVE_END.Send(new(unit.UnitIndex, new(to, 0)));
            Do("wait 0.6");
            return unit;
        }
    }
}
