using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>Drawings, clips and sounds are found in the own folder, the own place and the shared stock, never in another place.</summary>
public class AddressTests : RowsTest
{
    public AddressTests()
    {
        Draw("tazuscenedata/things/box", Box);
        Write(Farm + "scene.rows", "scene 32 Farm drawing=box");
        Write(Lodge + "scene.rows", "scene 35 Lodge drawing=box");
        Draw(Lodge + "horn", Box);
        Draw(Lodge + "house", Box);
        Write(Lodge + "horn.clips", "toot 1 once\nat 0");
        Write(Lodge + "toot-1.wav", Wav.File(441, _ => 0.5f));
    }

    /// <summary>Nearest first, seen from the farm's barn.</summary>
    static readonly string[] cups = [Farm + "yard/barn/cup", Farm + "yard/cup", Farm + "dairy/cup", "tazuscenedata/crockery/small/cup"];

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_nearest_drawing_of_a_name_is_meant(int nearest)
    {
        foreach (var cup in cups[nearest..].Append(Lodge + "cup")) Draw(cup, Box);
        Write(Farm + "yard/barn/barn.rows", "unit 32001 cup\nunit 32002 lid drawing=cup/top");
        var tables = BuildTables();

        Assert.Equal([cups[nearest], cups[nearest] + "/top"], new[] { 32001, 32002 }.Select(DrawingOf));

        string DrawingOf(int unit) => tables.GetTazuAssetItemByID(tables.GetTazuUnitItemByID(unit)!.unitAssetID)!.assetPath;
    }

    [Fact]
    public void A_tree_of_the_stock_keeps_its_own_parts_in_a_place_that_has_some_of_the_same_name()
    {
        Draw("tazuscenedata/toys/wheel", """<g inkscape:label="shared"/>""");
        Write("tazuscenedata/toys/moving/cart.tree", "cart\n  wheel draw=wheel");
        Draw(Farm + "wheel", """<g inkscape:label="own"/>""");
        Write(Farm + "yard.tree", "yard\n  cart draw=cart\n  spare draw=wheel");
        Build();

        var yard = World.Assets.Instantiate(Farm + "yard")!;
        Assert.NotNull(yard.Find("cart/wheel/shared"));
        Assert.NotNull(yard.Find("spare/own"));
    }

    [Theory]
    [InlineData(Farm + "x.rows", "audio 3201 toot", "tazuscenedata/lodge/toot belongs to the place lodge")]
    [InlineData(Farm + "x.rows", "unit 32001 horn", "tazuscenedata/lodge/horn belongs to the place lodge")]
    [InlineData(Farm + "x.rows", "unit 32001 a drawing=lodge/horn/top", "tazuscenedata/lodge/horn/top belongs to the place lodge")]
    [InlineData(Farm + "x.tree", "x draw=tazuscenedata/lodge/horn", "tazuscenedata/lodge/horn belongs to the place lodge")]
    [InlineData(Farm + "x.tree", "x draw=tazuscenedata/lodge/house", "tazuscenedata/lodge/house belongs to the place lodge")]
    [InlineData(Farm + "x.tree", "x armature clips=horn", "tazuscenedata/lodge/horn belongs to the place lodge")]
    [InlineData("tazuscenedata/toys/x.tree", "x draw=horn", "tazuscenedata/lodge/horn belongs to the place lodge")]
    [InlineData("ui/x.tree", "x draw=tazuscenedata/lodge/horn", "tazuscenedata/lodge/horn belongs to the place lodge")]
    [InlineData(Farm + "x.tree", "x draw=ball", "ball could be tazuscenedata/food/ball or tazuscenedata/toys/ball")]
    [InlineData(Farm + "x.tree", "x draw=bench", "ui/town/bench is not in the shared stock")]
    [InlineData(Farm + "x.tree", "x armature clips=box", "there is no file of clips at box")]
    public void A_name_that_is_foreign_or_unclear_is_refused(string file, string text, string fault)
    {
        foreach (var drawing in new[] { "tazuscenedata/food/ball", "tazuscenedata/toys/ball", "ui/town/bench" }) Draw(drawing);
        Write(file, "# A remark\n" + text);
        AssertOnly(Faults(), $"{file}:2", fault);
    }

    [Fact]
    public void A_window_may_show_the_house_of_a_place()
    {
        Write("ui/title.tree", "title draw=tazuscenedata/lodge/house");
        Build();
        Assert.NotNull(World.Assets.Instantiate("ui/title")!.Find("top")?.Get<TouchShape>());
    }
}
