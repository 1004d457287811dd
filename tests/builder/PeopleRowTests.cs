/*
 * Writes short rows for colours, details and looks of people, each with one thing missing or
 * wrong, and expects the builder to report just that.
 */
namespace QuorrinWorld.Tests;

/// <summary>The builder refuses parts of people that the creator would stumble over.</summary>
public class PeopleRowTests : RowsTest
{
    [Theory]
    [InlineData("colour 101 pale is=pink", "needs its colour")]
    [InlineData("colour 102 pale is=#FFEEDD", "there is no 101")]
    [InlineData("detail 5002 round", "there is no 5001")]
    [InlineData("detail 5001 square", "a picture at tazuscenedata/role/humanhead/eyes/square")]
    [InlineData("detail 5001 round size=3", "has no size")]
    [InlineData("detail 5001 round figure=baby", "figure=grownup or figure=child")]
    [InlineData("detail 21001 round", "thousands say what it is")]
    [InlineData("detail 17001 cap", "needs a wear row")]
    [InlineData("detail 3001 bob has=fore", "a picture at tazuscenedata/clothes/headwear/hair/bob/fore")]
    [InlineData("look 1001 plain skin=pale eyes=square\ncolour 101 pale is=#FFEEDD\ndetail 5001 round", "to choose there, but round")]
    public void A_short_row_must_be_whole(string rows, string fault)
    {
        // Round is the only picture of eyes, so square stands for a missing one.
        Draw("tazuscenedata/role/humanhead/eyes", """<g inkscape:label="round"><circle r="9"/></g>""");
        Write("x.rows", rows);
        AssertOnly(Faults(), "x.rows:1", fault);
    }
}
