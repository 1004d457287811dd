using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Where content lies in a larger rectangle.</summary>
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
    /// <summary>The fraction of the spare room that lies to the left and above: 0, 0.5 or 1.</summary>
    public static Vector2 Share(this Alignment alignment) => new((int)alignment % 3 / 2f, (int)alignment / 3 / 2f);
}
