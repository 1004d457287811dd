using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class FingerTests : WorldTest
{
    readonly List<string> told = [];

    public FingerTests()
    {
        var fingers = World.Fingers;
        fingers.TouchStart += gesture => Tell("touch", gesture);
        fingers.TouchUp += gesture => Tell("up", gesture);
        fingers.DragStart += gesture => Tell("drag start", gesture);
        fingers.Drag += gesture => Tell("drag", gesture);
        fingers.DragEnd += gesture => Tell("drag end", gesture);
        fingers.SwipeStart += gesture => Tell("swipe start", gesture);
        fingers.Swipe += gesture => Tell("swipe", gesture);
        fingers.SwipeEnd += gesture => Tell("swipe end", gesture);
    }

    [Fact]
    public void A_trembling_finger_taps()
    {
        World.Fingers.Press(0, new(100, 100));
        Assert.Empty(told);
        Ticks(1);
        World.Fingers.Move(0, new(106, 95));
        Ticks(1);
        World.Fingers.Release(0, new(97, 103));
        Ticks(1);
        Expect("0 touch 100,100 way 0", "0 up 100,100 way 0");
    }

    [Fact]
    public void Several_moves_in_one_tick_are_one_way()
    {
        World.Fingers.Press(0, new(100, 100));
        World.Fingers.Press(1, new(500, 0));
        Ticks(1);
        World.Fingers.Move(0, new(110, 100));
        World.Fingers.Move(1, new(503, 0));
        World.Fingers.Move(0, new(140, 100));
        Ticks(1);
        Expect("0 touch 100,100 way 0", "1 touch 500,0 way 0", "0 swipe start 140,100 way 40", "0 swipe 140,100 way 40");

        World.Fingers.Move(0, new(141, 100));
        Ticks(2);
        Expect("0 swipe 141,100 way 1", "0 swipe 141,100 way 0");

        World.Fingers.Move(0, new(150, 100));
        World.Fingers.Release(0, new(151, 100));
        World.Fingers.Release(1, new(503, 0));
        Ticks(1);
        Expect("0 swipe 151,100 way 10", "0 swipe end 151,100 way 10", "0 up 151,100 way 10", "1 up 500,0 way 0");
    }

    [Fact]
    public void A_tap_can_end_all_touches()
    {
        World.Fingers.TouchUp += gesture =>
        {
            if (gesture.FingerIndex == 0) World.Fingers.ReleaseAll();
        };
        World.Fingers.Press(0, new(100, 100));
        Ticks(1);
        told.Clear();
        World.Fingers.Release(0, new(100, 100));
        World.Fingers.Press(1, new(500, 0));
        Ticks(3);
        Expect("0 up 100,100 way 0", "1 touch 500,0 way 0", "1 up 500,0 way 0");
    }

    [Fact]
    public void What_lies_under_the_finger_is_dragged()
    {
        World.Fingers.PickingCamera = new Node("eye").Add<Camera>();
        var cup = new Node("cup") { LocalPosition = new(2, -1, 0) };
        cup.Add<BoxShape>();
        FingerGesture? dragged = null;
        World.Fingers.DragStart += gesture => dragged = gesture;

        World.Fingers.Press(0, new(960 + 200, 540 - 100));
        World.Fingers.Move(0, new(1300, 440));
        Ticks(1);
        cup.Destroy();
        Ticks(1);

        Assert.Same(cup, dragged!.Picked);
        Expect("0 touch 1160,440 way 0", "0 drag start 1300,440 way 140", "0 drag 1300,440 way 140", "0 drag 1300,440 way 0");
        World.Fingers.Release(0, new(1300, 440));
        Ticks(1);
        Expect("0 drag 1300,440 way 0", "0 drag end 1300,440 way 0", "0 up 1300,440 way 0");
    }

    [Fact]
    public void A_window_without_focus_ends_drags_then_touches()
    {
        World.Fingers.Press(0, new(0, 0));
        World.Fingers.Press(1, new(0, 0));
        Ticks(1);
        World.Fingers.Move(1, new(50, 0));
        World.Fingers.ReleaseAll();
        Assert.Equal(["1 swipe end 50,0 way 0", "0 up 0,0 way 0", "1 up 50,0 way 0"], told[^3..]);

        told.Clear();
        World.Fingers.Release(0, new(0, 0));
        World.Fingers.Move(1, new(90, 0));
        Ticks(1);
        Assert.Empty(told);
    }

    void Tell(string what, FingerGesture gesture) =>
        told.Add($"{gesture.FingerIndex} {what} {gesture.ScreenPosition.X},{gesture.ScreenPosition.Y} way {gesture.Delta.X}");

    void Expect(params string[] lines)
    {
        Assert.Equal(lines, told);
        told.Clear();
    }
}
