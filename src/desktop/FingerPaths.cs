using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Queues the mouse and touch events since the last frame. When a frame runs several ticks, each tick gets an equal share
/// of the queue, so that a dragged thing moves evenly. Time stamps are ignored, because some systems give none.
/// </summary>
/// <remarks>Moves are clamped to the picture, or a child would lose what it drags. Presses on the bars are ignored.</remarks>
sealed class FingerPaths(Fingers fingers, Screen screen)
{
    readonly record struct Step(int Finger, Act Act, Vector2 Point);

    enum Act { Press, Move, Release }

    readonly Queue<Step> steps = new();
    readonly List<ulong?> touches = [null];    // which touch each finger is; the mouse is none
    bool isMouseDown;

    public void MouseDown(Vector2 point)
    {
        if (!Picture.Contains(point)) return;
        isMouseDown = true;
        Add(Fingers.Mouse, Act.Press, point);
    }

    public void MouseMoved(Vector2 point)
    {
        if (isMouseDown) Add(Fingers.Mouse, Act.Move, point);
    }

    public void MouseUp(Vector2 point)
    {
        if (isMouseDown) Add(Fingers.Mouse, Act.Release, point);
        isMouseDown = false;
    }

    public void TouchDown(ulong touch, Vector2 point)
    {
        if (!Picture.Contains(point)) return;
        var finger = touches.IndexOf(null, 1);
        if (finger < 0)
        {
            finger = touches.Count;
            touches.Add(null);
        }
        touches[finger] = touch;
        Add(finger, Act.Press, point);
    }

    public void TouchMoved(ulong touch, Vector2 point)
    {
        if (touches.IndexOf(touch) is var finger && finger > 0) Add(finger, Act.Move, point);
    }

    public void TouchUp(ulong touch, Vector2 point)
    {
        if (touches.IndexOf(touch) is not (var finger and > 0)) return;
        touches[finger] = null;
        Add(finger, Act.Release, point);
    }

    Box Picture => new(Vector2.Zero, new Vector2(screen.Width, screen.Height));

    void Add(int finger, Act act, Vector2 point) =>
        steps.Enqueue(new Step(finger, act, Vector2.Clamp(point, Picture.Min, Picture.Max)));

    /// <summary>Passes the next tick's share of the events to the engine.</summary>
    /// <param name="ticksLeft">How many ticks share the queue, including this one.</param>
    public void Deliver(int ticksLeft)
    {
        for (var part = (steps.Count + ticksLeft - 1) / ticksLeft; part > 0; part--)
        {
            var (finger, act, point) = steps.Dequeue();
            if (act == Act.Press) fingers.Press(finger, point);
            else if (act == Act.Move) fingers.Move(finger, point);
            else fingers.Release(finger, point);
        }
    }

    /// <summary>Lifts all fingers, for when the window loses the focus.</summary>
    public void LetGo()
    {
        Deliver(ticksLeft: 1);
        fingers.ReleaseAll();
        isMouseDown = false;
        touches.RemoveRange(1, touches.Count - 1);
    }
}
