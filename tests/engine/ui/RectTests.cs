/*
 * Checks how rectangles get their size and place from anchors, pivot and parent, and how the
 * canvas is scaled to the screen. Rect hangs one rectangle under another, and PlaceOf gives its
 * place in the world, which times 100 is in canvas units. The tests change a screen, a parent or a
 * pose and read the result without ticking in between.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class RectTests : InterfaceTest
{
    [Theory]
    [InlineData(1920, 1080, CanvasMatch.Width, 1920, 1080, 0.01f)]
    [InlineData(2340, 1080, CanvasMatch.Height, 2340, 1080, 0.01f)]
    [InlineData(2048, 1536, CanvasMatch.Width, 1920, 1440, 0.0075f)]
    public void The_canvas_fills_the_screen_at_its_reference_length(
        int width, int height, CanvasMatch match, float canvasWidth, float canvasHeight, float scale)
    {
        World.Screen.Settle(width, height);
        Canvas.Match = match;

        // 2048 pixels on 1920 units are 1.067 a unit, so 1536 pixels make 1440 units. The scale
        // keeps the canvas 10.8 high in the world: 1440 * 0.0075 as well as 1080 * 0.01.
        Near(new(canvasWidth, canvasHeight), Sheet.Size);
        Assert.Equal(scale, Sheet.Node.LocalScale.X, 6);
        var corner = Rect("corner", Sheet, 0, 0, 10, 10);
        corner.AnchorMin = corner.AnchorMax = Vector2.One;
        Near(new(width, height), Canvas.Camera!.WorldToScreen(corner.Node.Position));
    }

    [Fact]
    public void What_hangs_on_a_rectangle_follows_it_in_the_same_breath()
    {
        var panel = Rect("panel", Sheet, 100, 0, 400, 300);
        var strip = Rect("strip", panel, 0, 0, 0, 50);
        (strip.AnchorMin, strip.AnchorMax, strip.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        var knob = Rect("knob", strip, -10, 0, 20, 20);
        knob.AnchorMin = knob.AnchorMax = new(1, 0.5f);

        Near(new(100 + 200 - 10, 150 - 25), PlaceOf(knob.Node) * 100);
        panel.SizeDelta = new(600, 500);
        Near(new(600, 50), strip.Size);
        Near(new(100 + 300 - 10, 250 - 25), PlaceOf(knob.Node) * 100);
    }

    [Fact]
    public void A_rectangle_that_is_moved_as_a_node_knows_where_it_hangs()
    {
        var left = Rect("left", Sheet, -500, 0, 200, 200);
        var right = Rect("right", Sheet, 500, 100, 400, 400);
        var cell = Rect("cell", left, 0, 0, 50, 50);
        cell.AnchorMin = cell.AnchorMax = Vector2.Zero;
        var before = PlaceOf(cell.Node);

        cell.Node.SetParent(right.Node);
        Near(before, PlaceOf(cell.Node));
        // The anchor is now the lower left corner of the right one, at 300,-100, while the cell
        // stays at -600,-100.
        Near(new(-600 - 300, -100 + 100), cell.AnchoredPosition);

        cell.Node.LocalPosition = new(0, 0, 0);
        Near(new(200, 200), cell.AnchoredPosition);

        // Without its pose it keeps the anchored place instead, now counted from the left one's
        // corner: -600 + 200 and -100 + 200.
        cell.Node.SetParent(left.Node, keepPose: false);
        Near(new(200, 200), cell.AnchoredPosition);
        Near(new(-400, 100), PlaceOf(cell.Node) * 100);
    }

    [Fact]
    public void The_parts_of_a_drawing_stay_where_they_are_drawn()
    {
        var lamp = Rect("lamp", Sheet, 0, 0, 100, 300);
        lamp.Pivot = new(0.5f, 0);
        // It has its place before it becomes a rectangle. That counts from the lamp's pivot at the
        // bottom; from the lamp's middle it would end up at 400.
        var shade = new Node("shade", lamp.Node) { LocalPosition = new(5, 250, 0) }.Add<RectTransform>();
        Near(new(5, 250), PlaceOf(shade.Node) * 100);
    }
}
