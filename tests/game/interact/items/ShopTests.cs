/*
 * Furnishes a kitchen with trolleys, a pan, a stove and a vending machine, then checks where
 * dropped goods end up and what a tap sets off. The constructor draws the parts and writes the
 * effect trees first, because the table given to Furnish refers to them by name. Each test then
 * drops or taps by unit name and reads back the holder, the height or the running particles.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class ShopTests : KitchenTest
{
    public ShopTests()
    {
        // Trolley and machine share this drop area, which reaches 40 to either side of its middle.
        var shelf = Part("droparea", Touch) + Part("min", place: "-40 0") + Part("max", place: "40 0");
        Draw("cart", Picture + Touch + shelf);
        Draw("machine", shelf + Part("droppoint", place: "0 200"));
        Draw("stove", Part("droparea", Touch) + Part("points", Part("1")) + Part("switch", Touch, "0 150") + Part("fire", Picture));
        Write("stove.tree", "fire particles rate=10");
        Draw("smoke", Picture);
        Write("smoke.tree", "/ armature");    // the only one in the room, so that a test finds the smoke by it
        Furnish("""
            effect 102 smoke effPath=smoke seconds=9
            preset cart
              holder Shoppingmarket_cart 1 area=droparea holdAreaType=2
              dragger Normal
              placer ShoppingCart holdAreaType=2
            unit 11 cart
              is cart
            unit 12 other_cart drawing=cart
              is cart
            unit 13 pan drawing=cart
              dragger Normal
              holder StovePan_SuperMarket 1 area=droparea holdAreaType=2
              is loose
              custom StoveFireState_Supermarket_PlayEff 1 stove=stove

            in Kitchen
              unit 21 stove at=200,-100 order=20
                holder MicroStove_SuperMarket 1 area=droparea holdAreaType=2
              unit 22 machine at=600,-200 order=20
                holder Supermarket_VendignMachine 1 area=droparea holdAreaType=2
                  unit 23 sweet drawing=thing at=0,0
                    dragger Normal
                    is loose
              unit 24 pane drawing=thing at=600,-200 order=30
                custom Supermarket_VendingMachineTrigger machine=machine
            """, "cart", "other_cart", "pan");
    }

    /// <summary>
    /// The trolley's placer has the same holdAreaType=2 as the holders of trolley and stove, so the
    /// last two rows show a refusal that the area type alone does not explain.
    /// </summary>
    [Theory]
    [InlineData("pan", "cart", "cart")]
    [InlineData("other_cart", "cart", "floor")]
    [InlineData("cart", "stove", "floor")]
    public void ATrolleyTakesGoodsAndOnlyStandsOnFloors(string thing, string target, string holder)
    {
        DropOn(thing, target);
        Assert.Equal(holder, HolderOf(thing));
    }

    [Fact]
    public void ADoubleTapOnThePaneDropsAThingOnce()
    {
        // Both taps come before ComeBack, so the second must not start another drop.
        Finger().Touch(Thing("pane")).LetGo();
        TapOn("pane");
        ComeBack();
        Assert.Equal("machine", HolderOf("sweet"));
        // The machine holds the sweet before and after the drop, so only the height tells them
        // apart: 0 once dropped, 2 after Reset.
        Assert.Equal(0, PlaceOf(Thing("sweet")).Y, 0.01f);

        Reset("sweet");
        Assert.Equal(2, PlaceOf(Thing("sweet")).Y, 0.01f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AStoveKeepsBurningAndOnlyAPanOnItSmokes(bool isOnStove)
    {
        // Even with the pan in place the fire must be off until the tap.
        if (isOnStove) DropOn("pan", "stove");
        Assert.False(PartOf("stove", "fire").Get<Particles>()!.IsPlaying);

        TapOn("stove");
        Assert.Equal(isOnStove, World.Find<Armature>() != null);
        ComeBack();
        Assert.True(PartOf("stove", "fire").Get<Particles>()!.IsPlaying);
    }
}
