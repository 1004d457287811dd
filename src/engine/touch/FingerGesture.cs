using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>What one finger is doing. The same object serves all callbacks of a touch.</summary>
public sealed class FingerGesture
{
    public required int FingerIndex { get; init; }

    /// <summary>In logical pixels, 0,0 at the lower left. A finger that has not gone far enough to drag stays where it came down.</summary>
    public Vector2 ScreenPosition { get; internal set; }

    /// <summary>The movement in this tick, in logical pixels. The first step of a drag or swipe includes the movement before it.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The way in this tick, spread over the ticks since the move before it: the same at any rate of input events.</summary>
    public Vector2 Speed { get; internal set; }

    /// <summary>
    /// Whether the finger itself has ended the touch. False for a touch that was cut short, as when the window loses the focus.
    /// </summary>
    public bool IsLifted { get; internal set; }

    /// <summary>The shapes under the finger at touch start, seen from the picking camera, nearest first.</summary>
    public RayHit[] Hits { get; init; } = [];

    /// <summary>The node of the nearest hit; null when nothing lay under the finger.</summary>
    public Node? Picked => Hits is [var nearest, ..] ? nearest.Shape!.Node : null;

    /// <summary>The finger's real position, also below the drag threshold.</summary>
    internal Vector2 TruePosition { get; set; }

    /// <summary>The tick of the finger's last move.</summary>
    internal long MovedAt { get; set; }

    /// <summary>The tick of the last drag or swipe step.</summary>
    internal long SteppedAt { get; set; }

    internal bool IsTakenByInterface { get; init; }

    internal bool IsHiddenFromScene { get; init; }

    /// <summary>Whether the finger drags or swipes.</summary>
    internal bool IsUnderWay { get; set; }
}
