using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class DrinkTests : KitchenTest
{
    public DrinkTests()
    {
        string[] liquids = ["apple", "orange", "coffee", "milk"];
        Draw("images/tazuscene/food/watercontainer/glass", string.Concat(liquids.Select(liquid => Part(liquid, Picture))));
        var liquid = Part("liquid", Picture + Part("drop") + Part("validate"));
        var additives = Part("Cooperate", Part("1", Picture, isOff: true) + Part("2", Picture, isOff: true));
        Draw("vessel", liquid + Part("validate") + additives + Touch);
        Write("vessel.tree", "/ animator\nliquid/drop particles waits rate=10");
        Draw("machine", Part("liquid", Picture) + Part("area", Touch) + Touch.Replace("-80", "-300"));
        Draw("any", Part("food", Picture) + Part("collider", Touch) + Part("sortpoint"));
        Furnish("""
            unit 11 glass drawing=vessel
              custom ImgView_LiquidContainer 1 holds=glass,Empty
              dragger TazuDraggerCupwithCooperate 1
              is loose
            unit 12 bottle drawing=vessel
              custom JuiceBottle_LiquidContainer 1 holds=glass,Full,milk
              dragger JuiceBottle_LiquidContainer
              is loose
            unit 16 mug drawing=vessel
              custom ImgView_LiquidContainer 2 holds=glass,Empty
              dragger PeopleDrinkContainer_EditMode
              is loose
            unit 17 flask drawing=vessel
              custom JuiceBottle_LiquidContainer 2 holds=glass,Full,milk
              dragger JuiceBottle_Edit
              is loose
            unit 13 sugar drawing=thing
              dragger TazuDraggerCoffeeCooperate 1 additive=two
              is loose
            unit 14 apple drawing=any
              dragger MixerIngredient DragColliderNode=collider
              placer RoleRelated_TazuFood food=apple holdAreaType=0,2
              rollback Placer
            unit 15 onion drawing=any
              dragger MixerIngredient DragColliderNode=collider
              placer RoleRelated_TazuFood food=onion holdAreaType=0,2
            food 1101 apple foodpic=thing
            food 1 onion foodpic=thing

            in Kitchen
              unit 21 juicer drawing=machine at=400,0 order=20
                holder ReplaceHolder 1 area=area
                custom Mixer_LiquidContainer 1 holds=glass,Full,orange
                custom MixerBase
              unit 22 tap drawing=machine at=600,0 order=20
                holder AutoJuice 1 area=area pours=coffee
            """, "glass", "bottle", "sugar", "apple", "onion", "mug", "flask");
    }

    static string In(string vessel) => The<AbsLiquidContainer>(vessel) is { liquidState: ELiquidState.Full } full
        ? $"{full.curLiquidType}"
        : "nothing";

    static bool ShowsLiquid(string vessel) => PartOf(vessel, "liquid").Get<Sprite>()!.Picture != null;

    [Fact]
    public void ABottleFillsAnEmptyGlassForGoodAndStaysFull()
    {
        Assert.False(ShowsLiquid("glass"));
        DropOn("bottle", "glass");
        Assert.False(PartOf("bottle", "liquid/drop").Get<Particles>()!.IsPlaying);
        ComeBack();
        Assert.Equal(("milk", "milk", true), (In("glass"), In("bottle"), ShowsLiquid("glass")));

        Send(Events.TRY_TO_EMPTY_LIQUID_CONTIANER, Thing("glass").UnitIndex);
        ComeBack();
        Assert.Equal(("nothing", false), (In("glass"), ShowsLiquid("glass")));
    }

    [Fact]
    public void AFlaskThatCameWithTheFurniturePoursIntoItsMug()
    {
        DropOn("flask", "mug");
        Assert.Equal(("milk", "milk", false), (In("mug"), In("flask"), PartOf("flask", "liquid/drop").Get<Particles>()!.IsPlaying));
    }

    [Fact]
    public void AFullGlassKeepsItsDrinkUnderABottle()
    {
        DropOn("glass", "tap");
        HoldOver("bottle", "glass");
        Assert.Equal("coffee", In("glass"));
    }

    [Theory]
    [InlineData("apple", "apple", "apple", false)]
    [InlineData("onion", "orange", "orange", true)]
    public void AJuicerPressesOnlyFruitWithAJuice(string fruit, string jug, string glass, bool staysInHand)
    {
        DropOn("glass", "juicer");
        HoldOver(fruit, "juicer");
        Assert.Equal((jug, glass, staysInHand), (In("juicer"), In("glass"), The<TazuDraggerDecorator>(fruit).IsInHand));
    }

    [Fact]
    public void AJuicerFillsAnEmptyGlassThatIsPutUnderItsTapOrStandsThereAtATap()
    {
        DropOn("glass", "juicer");
        Assert.Equal("orange", In("glass"));
        Send(Events.TRY_TO_EMPTY_LIQUID_CONTIANER, Thing("glass").UnitIndex);
        TapOn("juicer");
        Assert.Equal("orange", In("glass"));
    }

    [Fact]
    public void ACupUnderTheTapIsFilledSilentlyAtTheNextVisit()
    {
        DropOn("glass", "tap");
        Send(Events.TRY_TO_EMPTY_LIQUID_CONTIANER, Thing("glass").UnitIndex);
        ComeBack();
        Assert.Equal("coffee", In("glass"));
        Assert.Empty(Sounds);
    }

    [Fact]
    public void SugarGoesOnlyIntoAFullCup()
    {
        var finger = HoldOver("sugar", "glass");
        Assert.False(PartOf("glass", "Cooperate/2").Active);
        Send(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, new(Thing("glass").UnitIndex, ELiquidType.coffee, false));
        Ticks(90);
        finger.LetGo();
        ComeBack();
        Assert.Equal((false, true), (PartOf("glass", "Cooperate/1").Active, PartOf("glass", "Cooperate/2").Active));
        Assert.Equal(-2, PlaceOf(Thing("sugar")).X, 0.01f);
        Assert.Equal(ECoffeeCooperate.two, Thing("sugar").DirtyData.DirtyDatas.Values.OfType<CoffeeCooperateDirty>().Single().sugarState);
    }
}
