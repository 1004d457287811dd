/*
 * Feeds mouse and touch events to FingerPaths and compares the gestures that World.Fingers raises
 * with an expected list. Events wait until Picture delivers them tick by tick, except for LetGo,
 * which acts at once. The constructor subscribes before any event, so the list holds every start,
 * swipe and end in order.
 */
using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class FingerPathsTests : WorldTest
{
    readonly FingerPaths paths;
    readonly List<string> told = [];

    public FingerPathsTests()
    {
        paths = new FingerPaths(World.Fingers, World.Screen);
        World.Fingers.TouchStart += gesture => told.Add($"{gesture.FingerIndex} down");
        World.Fingers.Swipe += gesture => told.Add($"{gesture.FingerIndex} by {gesture.Delta.X}");
        World.Fingers.TouchUp += gesture => told.Add($"{gesture.FingerIndex} up");
    }

    void Picture(int ticks)
    {
        for (; ticks > 0; ticks--)
        {
            // Deliver gets the number of ticks still to run, this one included: 4, 3, 2, 1. That
            // lets it share out what is waiting.
            paths.Deliver(ticks);
            World.Tick();
        }
    }

    [Fact]
    public void What_happened_during_a_slow_picture_is_spread_over_its_ticks()
    {
        paths.MouseDown(Vector2.Zero);
        Picture(ticks: 1);
        for (var x = 1; x <= 8; x++) paths.MouseMoved(new Vector2(x * 20, 0));
        Picture(ticks: 4);
        // Eight moves of 20 make 160 pixels, which is 40 for each of the four ticks.
        Assert.Equal(["0 down", "0 by 40", "0 by 40", "0 by 40", "0 by 40"], told);
    }

    [Fact]
    public void A_tap_within_one_picture_is_a_tap()
    {
        paths.MouseDown(Vector2.Zero);
        paths.MouseUp(Vector2.Zero);
        Picture(ticks: 1);
        Assert.Equal(["0 down", "0 up"], told);
    }

    [Fact]
    public void Every_touch_has_a_finger_of_its_own_and_a_new_one_takes_the_first_that_is_free()
    {
        paths.MouseDown(Vector2.Zero);
        paths.TouchDown(77, Vector2.Zero);
        paths.TouchDown(78, Vector2.Zero);
        paths.TouchUp(77, Vector2.Zero);
        paths.TouchDown(79, Vector2.Zero);
        paths.TouchMoved(78, new Vector2(50, 0));
        paths.TouchUp(1234, Vector2.Zero);    // nobody knows it
        Picture(ticks: 1);
        // The mouse has finger 0, touch 77 finger 1 and touch 78 finger 2. When 77 lifts, 1 is
        // free and goes to 79.
        Assert.Equal(["0 down", "1 down", "2 down", "1 up", "1 down", "2 by 50"], told);
    }

    [Fact]
    public void A_finger_neither_leaves_the_picture_nor_comes_in_from_the_bars_beside_it()
    {
        paths.MouseDown(new Vector2(1900, 500));
        Picture(ticks: 1);
        paths.MouseMoved(new Vector2(2500, 500));
        Picture(ticks: 1);
        paths.MouseUp(new Vector2(2500, 500));
        paths.MouseDown(new Vector2(-20, 500));
        paths.MouseMoved(new Vector2(600, 500));
        paths.MouseUp(new Vector2(600, 500));
        paths.TouchDown(77, new Vector2(500, 1100));
        Picture(ticks: 1);
        // The move to 2500 stops at the edge, 1920, hence 20. Presses at x -20 and y 1100 begin
        // outside, so nothing that follows them counts.
        Assert.Equal(["0 down", "0 by 20", "0 by 0", "0 up"], told);
    }

    [Fact]
    public void When_the_window_loses_the_focus_every_finger_lets_go_at_once()
    {
        paths.MouseDown(Vector2.Zero);
        paths.TouchDown(77, Vector2.Zero);
        paths.LetGo();
        Assert.Equal(["0 down", "1 down", "0 up", "1 up"], told);

        paths.MouseMoved(new Vector2(90, 0));    // the button is still down, but that is over
        paths.MouseUp(new Vector2(90, 0));
        paths.TouchUp(77, Vector2.Zero);
        Picture(ticks: 1);
        Assert.Equal(4, told.Count);
    }
}
