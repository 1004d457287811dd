using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>
/// What the mouse and real fingers did since the last picture. When several ticks have to be caught up with, each
/// gets its own part of the path, so that what a finger drags moves evenly.
/// </summary>
sealed class FingerPaths(Fingers fingers)
{
    const int Mouse = 0;

    readonly record struct Step(double When, int Finger, Act Act, Vector2 Point);

    enum Act { Press, Move, Release }

    readonly Queue<Step> steps = new();
    readonly List<ulong?> touches = [null];    // which touch each finger is; the mouse is none
    bool isMouseDown;

    public void MouseDown(double when, Vector2 point)
    {
        isMouseDown = true;
        steps.Enqueue(new Step(when, Mouse, Act.Press, point));
    }

    public void MouseMoved(double when, Vector2 point)
    {
        if (isMouseDown) steps.Enqueue(new Step(when, Mouse, Act.Move, point));
    }

    public void MouseUp(double when, Vector2 point)
    {
        isMouseDown = false;
        steps.Enqueue(new Step(when, Mouse, Act.Release, point));
    }

    public void TouchDown(double when, ulong touch, Vector2 point)
    {
        var finger = touches.IndexOf(null, 1);
        if (finger < 0)
        {
            finger = touches.Count;
            touches.Add(null);
        }
        touches[finger] = touch;
        steps.Enqueue(new Step(when, finger, Act.Press, point));
    }

    public void TouchMoved(double when, ulong touch, Vector2 point)
    {
        if (touches.IndexOf(touch) is var finger && finger > 0) steps.Enqueue(new Step(when, finger, Act.Move, point));
    }

    public void TouchUp(double when, ulong touch, Vector2 point)
    {
        if (touches.IndexOf(touch) is not (var finger and > 0)) return;
        touches[finger] = null;
        steps.Enqueue(new Step(when, finger, Act.Release, point));
    }

    /// <summary>Hands on what happened up to a moment.</summary>
    public void Deliver(double until)
    {
        while (steps.TryPeek(out var step) && step.When <= until)
        {
            steps.Dequeue();
            if (step.Act == Act.Press) fingers.Press(step.Finger, step.Point);
            else if (step.Act == Act.Move) fingers.Move(step.Finger, step.Point);
            else fingers.Release(step.Finger, step.Point);
        }
    }

    /// <summary>The window has lost the focus.</summary>
    public void LetGo()
    {
        Deliver(double.PositiveInfinity);
        fingers.ReleaseAll();
        isMouseDown = false;
        touches.RemoveRange(1, touches.Count - 1);
    }
}
