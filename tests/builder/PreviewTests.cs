/*
 * Builds a small room and checks the size of the pictures that the builder makes from its
 * drawings. The constructor lays out a panel with the kinds 202 and 203 and gives each a piece of
 * furniture. The tests add their own rows in a second file, then build and load the pictures, or
 * read the one fault.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>The builder makes the pictures of the furniture panel, and those of the presents.</summary>
public class PreviewTests : WorldTest
{
    public PreviewTests()
    {
        Write("ui/uitazuinteract/layout/mainclassify/2.tree",
            "livingroom rect furnituretab\n  seats furniturekind id=202 cell=224,200\n  lamps furniturekind id=203 cell=224,200");
        // The hidden part is much larger than the sofa. If it were measured, the sofa would come
        // out far too small.
        Draw("room/sofa", """
            <rect width="400" height="100"/>
            <g inkscape:label="on" display="none"><rect width="900" height="900"/></g>
            """);
        Draw("room/lamp", """
            <rect width="30" height="60"/>
            <g inkscape:label="shade" transform="translate(0 -60)"><rect width="30" height="60"/></g>
            """);
        Write("room/x.rows", """
            unit 1 sofa
            unit 2 lamp
            editFurniture 202001 sofa relatedUnitId=sofa
            editFurniture 203001 lamp relatedUnitId=lamp
            """);
    }

    /// <summary>
    /// The thousands of a piece's number are its kind, so 202001 is looked for in folder 202. The
    /// picture comes from the current world, which must have been built before.
    /// </summary>
    static Picture Preview(int piece) =>
        World.Current.Assets.Load<Picture>($"images/ui/uitazuinteract/furniture/{piece / 1000}/{piece}")!;

    [Fact]
    public void A_piece_is_as_large_as_its_cell_allows_without_what_is_switched_off()
    {
        Build();
        // The proportions are kept: 102 x 200 / 402 is 50.7, which gives 51.
        Assert.Equal(new(200, 51), Preview(202001).Size);    // 402 x 102, with a rim of one pixel
        // The shade stands on top of the foot, which makes 30 x 120 and the rim. It fits its cell
        // and is not enlarged.
        Assert.Equal(new(32, 122), Preview(203001).Size);
        Assert.NotSame(Preview(202001).Page, Preview(203001).Page);
    }

    [Fact]
    public void Food_is_shown_as_its_own_picture_and_not_as_the_drawing_that_all_food_shares()
    {
        // If this shared drawing were taken, the picture would be 11 x 11 and not 62 x 42.
        Draw("room/any_food", """<rect width="9" height="9"/>""");
        Draw("room/cake", """<rect width="60" height="40"/>""");
        Write("room/y.rows", """
            unit 3 cake drawing=any_food
            food 4 cake foodpic=cake relateUnitId=cake
            editFurniture 202003 cake relatedUnitId=cake
            """);
        Build();
        Assert.Equal(new(62, 42), Preview(202003).Size);
    }

    [Fact]
    public void A_piece_of_a_kind_that_no_tab_has_is_refused()
    {
        // The sofa exists, so the kind, 209001 / 1000 = 209, is the only thing wrong.
        Write("room/y.rows", "editFurniture 209001 armchair relatedUnitId=sofa");
        Assert.Contains("the furniture panel has no kind 209, only 202, 203", Assert.Single(Faults()));
    }

    [Fact]
    public void A_present_has_its_own_size_in_a_flower_and_is_larger_in_the_tummy_of_the_robot()
    {
        Write("room/y.rows", "springPassReward2023 1001 lamp mainIconPath=lamp");
        Build();
        Assert.Equal(new(32, 122), Present("uispringpass/ui"));
        // Twice the size in the flower, rim included: 2 x 32 and 2 x 122.
        Assert.Equal(new(64, 244), Present("uispringpassreward/reward"));

        static Vector2 Present(string window) => World.Current.Assets.Load<Picture>($"images/ui/{window}/room/lamp")!.Size;
    }

    [Fact]
    public void A_present_without_a_drawing_is_refused()
    {
        Write("room/y.rows", "springPassReward2023 1001 lamp mainIconPath=lantern");
        Assert.Contains("there is no drawing at lantern", Assert.Single(Faults()));
    }
}
