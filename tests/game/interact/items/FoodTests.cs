using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class FoodTests : KitchenTest
{
    const string Rows = """
        preset whole
          dragger TazuFood DragColliderNode=collider
          rollback Placer
        preset slice
          holder FoodSliceHolder 1 area=area holdAreaType=0 containedNum=1
          rollback GenFoodSlice 1

        unit 11 bread drawing=any
          placer RoleRelated_TazuFood food=bread holdAreaType=0,2
          is whole
        unit 12 tomato drawing=any
          placer RoleRelated_TazuFood food=tomato holdAreaType=0,2
          is whole
        unit 13 cheese drawing=any
          placer RoleRelated_TazuFood food=cheese holdAreaType=0,2
          is whole
          custom FoodWasHidden 1
        unit 14 egg drawing=any
          placer RoleRelated_TazuFood food=egg holdAreaType=0,2
          is whole
        unit 15 burger
          placer RoleRelated_Burger food=burger holdAreaType=0,2
          is whole
          holder BurgerHolder 1 area=area holdAreaType=0
        unit 21 bread_slice drawing=any
          dragger TazuFood DragColliderNode=collider
          placer RoleRelated_TazuFoodSlice food=bread_slice holdAreaType=0,2
          is slice
        unit 22 tomato_slice drawing=any
          dragger TazuFood DragColliderNode=collider
          placer RoleRelated_TazuFoodSlice food=tomato_slice holdAreaType=0,2
          is slice
        unit 23 cheese_slice drawing=any
          dragger TazuFood DragColliderNode=collider
          placer RoleRelated_TazuFoodSlice food=cheese_slice holdAreaType=0,2
          is slice
        unit 31 omelette drawing=any
          dragger TazuFood DragColliderNode=collider
          placer RoleRelated_TazuFood food=omelette holdAreaType=0,2
          rollback GenFoodCombine 1

        food 1 bread foodpic=thing relateUnitId=bread hasslice=bread_slice
        food 2 tomato foodpic=thing relateUnitId=tomato hasslice=tomato_slice
        food 3 cheese foodpic=thing relateUnitId=cheese hasslice=cheese_slice
        food 4 egg foodpic=thing relateUnitId=egg
        food 5 burger relateUnitId=burger
        food 11 bread_slice foodpic=thing relateUnitId=bread_slice
        food 12 tomato_slice foodpic=thing relateUnitId=tomato_slice
        food 13 cheese_slice foodpic=thing relateUnitId=cheese_slice
        food 21 omelette foodpic=thing relateUnitId=omelette
        foodCombine 1 omelette ingredients=egg,tomato_slice generateFood=omelette
        """;

    static readonly string[] Foods = ["bread", "tomato", "cheese", "egg", "burger"];

    public FoodTests()
    {
        var common = Part("collider", Touch) + Part("sortpoint") + Part("hideRoot", isOff: true);
        Draw("any", Part("food", Picture) + common + Part("area", Touch, "0 -20"));
        Draw("burger", Part("base", Picture) + Part("addons", place: "0 -30") + Part("cover", Picture, "0 -30")
            + Part("tmpl", Picture, isOff: true) + common + Part("area", Touch, isOff: true));
    }

    /// <summary>What a child sees of the food, each piece with what it lies on.</summary>
    static string Shown() => string.Join(", ",
        from unit in Game.CurScene!.SceneUnitDict.Values
        where unit.GetTargetBehaviourDecorator<TazuPlacerTazuFood>() != null && unit.UnitView.TrsTazu.ActiveInTree
        let name = unit.TazuUnitCfg.unitName
        orderby name
        select HolderOf(name) == "counter" ? name : $"{name} on {HolderOf(name)}");

    [Theory]
    [InlineData("TazuFood")]
    [InlineData("TazuFood_Edit")]
    public void ATapCutsAFoodWhereItLiesAndAResetMakesItWholeAgainAfterARestart(string dragger)
    {
        Furnish(Rows.Replace("dragger TazuFood ", $"dragger {dragger} "), Foods);
        var place = PlaceOf(Thing("bread"));

        TapOn("bread");
        TapOn("bread_slice");
        TapOn("egg");
        ComeBack();
        Assert.Equal("bread_slice, burger, cheese, egg, tomato", Shown());
        Assert.InRange((PlaceOf(Thing("bread_slice")) - place).Length(), 0, 0.01f);

        Reset("bread_slice");
        Assert.Equal("bread, burger, cheese, egg, tomato", Shown());
    }

    [Fact]
    public void WhatFallsToWhereAFoodWasCutLiesInFrontOfItsSlice()
    {
        Draw("flat", """<rect x="-40" y="-40" width="80" height="20"/>""");
        Furnish(Rows.Replace("bread_slice foodpic=thing", "bread_slice foodpic=flat"), Foods);
        LetFall("bread");
        TapOn("bread");
        LetFall("egg");
        Assert.Equal(FootOf("bread_slice"), FootOf("egg"), 0.001f);
        Assert.InRange(Thing("egg").RenderOrder.OrderMin, Thing("bread_slice").RenderOrder.OrderMax, int.MaxValue);

        void LetFall(string food)
        {
            Finger().TakeHold(Thing(food)).Carry(new(0, -3)).LetGo();
            Ticks(90);
        }

        static float FootOf(string food) => Thing(food).TrsDropRoot.Position.Y;
    }

    [Fact]
    public void FoodsWithoutARecipeAreCutAndStackedOnTopOfThePile()
    {
        Furnish(Rows, Foods);
        DropOn("tomato", "bread");
        DropOn("cheese", "bread_slice");
        ComeBack();
        Assert.Equal("bread_slice, burger, cheese_slice on tomato_slice, egg, tomato_slice on bread_slice", Shown());
    }

    [Fact]
    public void AUsedUpFoodStaysAwayUntilTheNextVisit()
    {
        Furnish(Rows, Foods);
        DropOn("cheese", "bread");
        Reset("bread_slice");
        Assert.Equal("bread, burger, egg, tomato", Shown());
        ComeBack();
        Assert.Equal("bread, burger, cheese, egg, tomato", Shown());
    }

    [Theory]
    [InlineData("egg", "tomato")]
    [InlineData("tomato", "egg")]
    public void ARecipeTakesAWholeFoodForItsSlice(string dropped, string lying)
    {
        Furnish(Rows, Foods);
        DropOn(dropped, lying);
        ComeBack();
        Assert.Equal("bread, burger, cheese, omelette", Shown());
        Reset("omelette");
        Assert.Equal("bread, burger, cheese, egg, tomato", Shown());
    }

    [Fact]
    public void AFoodOnAnotherFingerIsNoIngredient()
    {
        Furnish(Rows, Foods);
        var other = Finger(1).TakeHold(Thing("egg")).Carry(new(6, 0.1f));
        DropOn("tomato", "egg");
        other.LetGo();
        Ticks(90);
        Assert.DoesNotContain(Foods, food => HolderOf(food) == null);
    }

    [Fact]
    public void AFoodThatIsResetInsideItsSliceIsThereOnce()
    {
        Furnish(Rows, Foods);
        TapOn("bread");
        Reset("bread");
        ComeBack();
        Assert.Equal("bread, bread_slice, burger, cheese, egg, tomato", Shown());
    }

    [Fact]
    public void ABurgerShowsItsRealFilling()
    {
        Furnish(Rows, Foods);
        var shut = PartOf("burger", "cover").LocalPosition.Y;
        DropOn("tomato", "bread");
        DropOn("bread_slice", "burger");
        DropOn("cheese", "burger");
        ComeBack();
        Assert.Equal([0, 0.12f, 0.24f], The<TazuHolderFoodBurger>("burger").AddonSps.Select(picture => picture.Node.LocalPosition.Y));
        Assert.Equal(shut + 0.36f, PartOf("burger", "cover").LocalPosition.Y, 0.001f);

        Reset("burger");
        Assert.Empty(The<TazuHolderFoodBurger>("burger").AddonSps);
        Assert.Equal(shut, PartOf("burger", "cover").LocalPosition.Y);
        Assert.Equal("bread, burger, egg, tomato", Shown());
    }

    [Fact]
    public void ABurgerLosesThePictureOfASliceThatLeavesFromTheTopOfAPile()
    {
        Furnish(Rows, Foods);
        DropOn("tomato", "bread");
        DropOn("bread_slice", "burger");
        Reset("tomato_slice");
        Assert.Single(The<TazuHolderFoodBurger>("burger").AddonSps);
    }

    [Theory]
    [InlineData("relateUnitId=bread_slice", "relateUnitId=bread_slice hasslice=bread", "form a ring")]
    [InlineData(" food=egg", "", "say which food")]
    [InlineData("hasslice=bread_slice", "hasslice=egg", "needs a TazuHolderFoodSlice")]
    [InlineData("generateFood=omelette", "generateFood=bread", "needs a TazuRollbackGenFoodCombine")]
    public void TheBuilderRefusesFoodThatCouldNotWork(string was, string now, string why) =>
        Assert.Contains(why, Assert.ThrowsAny<Exception>(() => Furnish(Rows.Replace(was, now), Foods)).Message);
}
