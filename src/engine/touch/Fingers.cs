using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>What one finger is doing. The same object serves all callbacks of a touch.</summary>
public sealed class FingerGesture
{
    public int FingerIndex { get; internal set; }

    /// <summary>In logical pixels, 0,0 at the lower left.</summary>
    public Vector2 ScreenPosition { get; internal set; }

    /// <summary>Way since the last callback, in logical pixels.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>What lay under the finger at touch start, seen from the picking camera; null when nothing did.</summary>
    public Node? Picked { get; internal set; }
}

/// <summary>
/// Turns fingers (the mouse is finger 0) into touches, drags and swipes. A touch that the interface takes never
/// arrives here. Drags are told when something lay under the finger at touch start, swipes when nothing did.
/// </summary>
public sealed class Fingers
{
    /// <summary>The eye that decides what lies under a finger.</summary>
    public Camera? PickingCamera { get; set; }

    public event Action<FingerGesture>? TouchStart, TouchUp, DragStart, Drag, DragEnd, SwipeStart, Swipe, SwipeEnd;

    /// <summary>A finger comes down. The window and the tests call these three; they count from the next tick.</summary>
    public void Press(int finger, Vector2 screenPosition) => throw new NotImplementedException();
    public void Move(int finger, Vector2 screenPosition) => throw new NotImplementedException();
    public void Release(int finger, Vector2 screenPosition) => throw new NotImplementedException();

    /// <summary>The window has lost the focus: every finger lets go where it is.</summary>
    public void ReleaseAll() => throw new NotImplementedException();

    internal void Deliver() { }
}
