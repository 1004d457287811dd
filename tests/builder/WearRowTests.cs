/*
 * Builds rows for garments and mannequins that are wrong in one respect, and looks for the fault
 * that names it. The drawings are made so that the parts a correct row needs are there, which
 * leaves the mistake under test.
 */
namespace QuorrinWorld.Tests;

/// <summary>The builder refuses a garment that a child wouldn't see.</summary>
public class WearRowTests : RowsTest
{
    /// <summary>
    /// The number decides the folder that is searched: 1001 leads to headwear, 10001 to clothes. It
    /// also decides about back pieces: 10001 is refused for having one, while 10130 may have one
    /// and fails only because x/back isn't drawn.
    /// </summary>
    [Theory]
    [InlineData("wear 77 x unitNodes=16|x/a roleNodes=0;0;0", "needs a number whose thousands")]
    [InlineData("wear 1001 x unitNodes=x/a roleNodes=0;0;0", "needs a layer and a picture")]
    [InlineData("wear 1001 x unitNodes=16|x/a roleNodes=0,108", "needs the place where it is worn")]
    [InlineData("wear 1001 x unitNodes=16|x/b roleNodes=0;0;0", "a picture at tazuscenedata/clothes/headwear/x/b")]
    [InlineData("wear 10001 x unitNodes=8|x/a roleNodes=x/a", "needs a picture for mannequins")]
    [InlineData("wear 10001 x unitNodes=8|x/a shelfNodes=x/a roleNodes=x/a,,-1|x/b", "a picture at tazuscenedata/clothes/clothes/x/b")]
    [InlineData("wear 10001 x unitNodes=8|x/a shelfNodes=x/a relatedStrVal=x/back", "has a back piece")]
    [InlineData("wear 10130 x unitNodes=8|x/a shelfNodes=x/a relatedStrVal=x/back", "a picture at tazuscenedata/clothes/clothes/x/back")]
    public void A_wear_row_must_name_what_there_is(string row, string fault)
    {
        // Both folders get a drawing x with the single part a, so x/b and x/back are missing in
        // either.
        foreach (var folder in (string[])["headwear", "clothes"])
            Draw($"tazuscenedata/clothes/{folder}/x", """<g inkscape:label="a"><circle r="9"/></g>""");
        Write("x.rows", row);
        AssertOnly(Faults(), "x.rows:1", fault);
    }

    [Fact]
    public void Nothing_is_at_home_on_a_heap()
    {
        Draw("suit");
        Write("x.rows", """
            unit 1 suit
              holder PileClothes 1 holdAreaType=2
                unit 2 other drawing=suit at=0,0
                  placer RolePlacer
            """);
        Assert.Contains(Faults(), fault => $"{fault}".Contains("nobody's home"));
    }

    [Fact]
    public void A_mannequin_needs_the_view_of_its_kind()
    {
        Draw("stand", """
            <g inkscape:label="collider"/>
            <g inkscape:label="bodyRoot"><g inkscape:label="body"><g inkscape:label="body"/></g></g>
            """);
        Write("x.rows", "unit 1 stand\n  dragger NeckOnlyFakeRoleDragger\n  holder NeckOnlyFakeRole 1");
        // The fault is told at the unit's row, where the view belongs, though the dragger and
        // holder cause the need.
        AssertOnly(Faults(), "x.rows:1", "needs view=NeckOnlyFakeRole");
    }
}
