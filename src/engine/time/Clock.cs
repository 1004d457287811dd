namespace QuorrinWorld.Engine;

/// <summary>
/// Real time and game time of a world. Both advance only by whole ticks, so a test that steps ticks by hand controls them.
/// </summary>
public sealed class Clock
{
    /// <summary>Seconds of one tick. Some constants of the game count frames, so this never varies.</summary>
    public const float TickLength = 1 / 60f;

    /// <summary>Ticks since the world began.</summary>
    public long Tick { get; private set; }

    /// <summary>Seconds since the world began, never scaled.</summary>
    public double Real => Tick * (double)TickLength;

    /// <summary>Seconds of game time: runs at <see cref="Scale"/>, stands still at 0.</summary>
    public double Game { get; private set; }

    public float Scale { get; set; } = 1;

    /// <summary>Seconds of game time in this tick.</summary>
    public float Delta => TickLength * Scale;

    /// <summary>The local date and time; tests replace this.</summary>
    public Func<DateTime> Calendar { get; set; } = () => DateTime.Now;

    internal void Advance()
    {
        Tick++;
        Game += Delta;
    }
}
