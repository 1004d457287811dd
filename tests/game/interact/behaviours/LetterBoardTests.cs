/*
 * Drags letter tiles about a board and checks where they rest, which lies on top and what is
 * saved. The constructor draws five tiles at one spot, and the board's behaviour spreads them to
 * their homes. Tests read places and sprite orders from Allpads, and use Reopen or Leave before
 * Enter to see what was kept.
 */
using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class LetterBoardTests : PlayTest
{
    const int Room = 1, Letters = 1001;

    /// <summary>
    /// The valid area spans x from -0.5 to 4 and y from -2 to 2, so OnBoard lies within it and
    /// Beside does not.
    /// </summary>
    static readonly Vector2 FifthHome = new(0.75f, -0.83f), OnBoard = new(3, 1), Beside = new(-3, 0);

    public LetterBoardTests()
    {
        var tiles = Enumerable.Range(0, 5).Select(i =>
            $"""<g inkscape:label="t{i}"><circle r="30"/><polygon class="collider" points="-30,-30 30,-30 30,30 -30,30"/></g>""");
        Draw("room");
        Draw("letters", $"""
            <g inkscape:label="valid"><polygon class="collider" points="-50,-200 400,-200 400,200 -50,200"/></g>
            <g inkscape:label="pads">{string.Concat(tiles)}</g>
            """);
        Write("room.rows", "scene 1 Room drawing=room range=-1920,1920\n  unit 1001 letters\n    custom Edupad_School 40\n");
        Build();
        Open();
        Enter(Room);
    }

    static Edupad_School_CB Board => Unit(Letters).GetTargetBehaviourDecorator<Edupad_School_CB>()!;

    static IEnumerable<int> BottomToTop => Board.Allpads.OrderBy(pad => pad.spPad.Order).Select(pad => pad.Index);

    static void AssertAt(Vector2 place, int tile) =>
        Assert.Equal(0, Vector2.Distance(place, Board.Allpads[tile].Root.Position.AsVector2()), tolerance: 0.01f);

    [Fact]
    public void Tiles_stay_on_the_board_with_the_last_on_top_and_a_stray_goes_home()
    {
        Drag(FifthHome, Beside);
        AssertAt(FifthHome, 4);
        Drag(Vector2.Zero, OnBoard);

        Reopen();
        Enter(Room);
        AssertAt(OnBoard, 0);
        AssertAt(FifthHome, 4);
        Assert.Equal([1, 2, 3, 4, 0], BottomToTop);
    }

    /// <summary>
    /// Both orders are tried, so that the tile put down last must win, whatever its index.
    /// </summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(4, 0)]
    public void Of_two_tiles_that_overlap_the_finger_takes_the_upper(int lower, int upper)
    {
        Drag(Board.Allpads[lower].Home.AsVector2(), OnBoard);
        Drag(Board.Allpads[upper].Home.AsVector2(), OnBoard);
        Drag(OnBoard, Beside);
        AssertAt(OnBoard, lower);
    }

    [Fact]
    public void A_held_tile_floats_above_the_scene_and_is_put_down_when_the_scene_is_left()
    {
        Finger().Press(OnScreen(Vector2.Zero)).Move(OnScreen(OnBoard));
        Assert.True(Board.Allpads[0].spPad.Order > Game.CurScene!.RenderOrder.OrderMax);
        // The finger is still down here, so it is leaving that puts the tile down.
        Leave();
        Enter(Room);
        AssertAt(OnBoard, 0);
    }

    [Fact]
    public void Saved_indexes_that_name_no_tile_are_ignored()
    {
        ((EdupadSchoolCustomDirty)Board.BehaviourDirty!).indOpOrder = [3, 17, -1, 3, 0, 1, 99];
        Board.OpDirty = true;
        Board.SetDirty(true);
        Reopen();
        Enter(Room);
        // 17, -1 and 99 name no tile and the second 3 is dropped, which leaves 3, 0, 1; the
        // missing 2 and 4 follow on top in index order.
        Assert.Equal([3, 0, 1, 2, 4], BottomToTop);
    }
}
