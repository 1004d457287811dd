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

/// <summary>Writing on a canvas.</summary>
public sealed class Label : Graphic
{
    public string Text { get; set; } = "";

    /// <summary>Height of a line in the canvas's pixels.</summary>
    public float Size { get; set; } = 40;

    /// <summary>Added between two characters of a line.</summary>
    public float Spacing { get; set; }

    public Alignment Alignment { get; set; } = Alignment.MiddleCenter;

    /// <summary>Lines that are wider than the rectangle go on in the next one.</summary>
    public bool Wraps { get; set; } = true;
}
