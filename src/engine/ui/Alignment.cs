using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Where something smaller lies in something larger.</summary>
public enum Alignment
{
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight,
}

static class Alignments
{
    /// <summary>How much of the room left over lies to the left and above: 0, a half or 1 of it.</summary>
    public static Vector2 Share(this Alignment alignment) => new((int)alignment % 3 / 2f, (int)alignment / 3 / 2f);
}
