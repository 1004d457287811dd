using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The snail's house is papered, and its floors are painted.</summary>
public class PaintingTests : StoryTest
{
    const string MixedColor = "item_0/bg", Second = "item_1/bg", Third = "item_2/bg";

    // Pixels of the screen at which a finger is over the middle room's wall and floor, and over the left room's wall
    const string Wall = "760 300", Floor = "760 900", OtherWall = "150 600";

    public PaintingTests() => BeginToFurnish();

    void BeginToFurnish()
    {
        Do("scene 0");
        PlayerManager.Instance.playerData.IfEditSceneGuide = true;    // the guide would press the buttons first
        Enter(26);
        Do("tap btn_edit");
        Do("wait 1");
    }

    /// <summary>What is seen on a wall or floor: its pattern, its colour, and what shows in the disc under a finger.</summary>
    static (string? Pattern, string? Color, string? Next) Seen(string surface)
    {
        var paint = Thing(surface).UnitView.TrsTazu.Find("board")!.Get<Sprite>()!.Overrides;
        var isPainted = paint.Float(PaintSettings.Switch) == 1;
        return (isPainted ? NameOf(PaintSettings.Pattern) : null, isPainted ? paint.Color(PaintSettings.Color).Html : null,
            paint.Float(PaintSettings.NextSwitch) == 1 ? NameOf(PaintSettings.NextPattern) : null);

        string NameOf(string pattern) => Path.GetFileName(paint.Picture(pattern)!.Address);
    }

    /// <summary>Pulls a sample out of the panel, and holds it over a place of the screen.</summary>
    void Hold(string sample, string place)
    {
        Do($"down {sample}");
        Do("move 1280 600");
        Do($"move {place}");
    }

    void Paint(string sample, string place)
    {
        Hold(sample, place);
        Do($"up {place}");
        Do("wait .5");
    }

    [Fact]
    public void A_wall_keeps_its_pattern_and_a_floor_its_mixed_colour_until_the_world_is_erased()
    {
        Do("drag board/r 1900 1000 .2");    // past the lower end of the rainbow, where it is red
        Do("drag board/l 1919 10 .2");      // past the corner of the strongest and lightest
        Paint($"floorsv/{MixedColor}", Floor);
        Do("tap tg_wall");
        Do("wait .1");
        Paint($"wallsv/{Second}", Wall);
        var (wall, floor) = (Seen("paint_wall_middle"), Seen("paint_floor_middle"));
        Assert.Equal(("stripes", "#FFFFFF", null), wall);
        Assert.Equal(("color", "#FF0000", null), floor);

        Reopen();
        BeginToFurnish();
        Assert.Equal((wall, floor), (Seen("paint_wall_middle"), Seen("paint_floor_middle")));
        Assert.Equal((null, null, null), Seen("paint_wall_left"));

        Assert.True(TazuInteractUtils.Instance.ClearLocalDirty());
        ReopenAfterPowerCut();
        BeginToFurnish();
        Assert.Equal((null, null, null), Seen("paint_wall_middle"));
    }

    [Fact]
    public void Paint_shows_only_on_what_takes_it_and_goes_with_the_finger()
    {
        Hold($"floorsv/{Second}", Wall);
        Assert.Null(Seen("paint_wall_middle").Next);
        Assert.True(IsMarkShown());
        Do($"move {Floor}");
        Assert.Equal("planks", Seen("paint_floor_middle").Next);
        Assert.False(IsMarkShown());
        Do($"move {Wall}");
        Do($"up {Wall}");
        Do("wait .5");
        Assert.Equal((null, null, null), Seen("paint_floor_middle"));

        bool IsMarkShown() => World.AllNodes.Single(node => node.Name == "ban").ActiveInTree;
    }

    [Fact]
    public void Paint_that_is_let_go_over_the_panel_is_put_back()
    {
        const string Panel = "1600 950";    // the floor of the right room lies behind it
        Hold($"floorsv/{Second}", Floor);
        Do($"move {Panel}");
        Do($"up {Panel}");
        Do("wait .5");
        foreach (var floor in new[] { "paint_floor_middle", "paint_floor_right" }) Assert.Equal((null, null, null), Seen(floor));
    }

    [Fact]
    public void New_paint_comes_while_the_last_still_spreads()
    {
        Hold($"floorsv/{Second}", Floor);
        Do($"up {Floor}");
        Hold($"floorsv/{Third}", Floor);
        Assert.Equal(("planks", "#FFFFFF", "tiles"), Seen("paint_floor_middle"));
        Do($"move {Wall}");
        Do("wait .5");
        Assert.Equal(("planks", "#FFFFFF", null), Seen("paint_floor_middle"));
    }
}
