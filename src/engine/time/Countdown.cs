namespace QuorrinWorld.Engine;

/// <summary>
/// Seconds of game time from now on. Unlike a <see cref="Wait"/> or a tween it allocates nothing, so it suits what goes on by
/// itself for ever.
/// </summary>
public readonly struct Countdown(float seconds)
{
    readonly double began = World.Current.Clock.Game;

    /// <summary>The share of the time that has passed, from 0 to 1.</summary>
    public float Part => Math.Min(1, (float)(World.Current.Clock.Game - began) / seconds);

    public bool IsOver => Part >= 1;
}
