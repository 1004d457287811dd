namespace QuorrinWorld.Engine;

/// <summary>
/// The two times of a running world. Both advance by whole ticks and never by themselves, so a test that steps
/// ticks by hand owns them.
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

    /// <summary>The date and time on the child's wall.</summary>
    public Func<DateTime> Calendar { get; set; } = () => DateTime.Now;

    internal void Advance()
    {
        Tick++;
        Game += Delta;
    }
}
