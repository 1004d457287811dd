/*
 * Checks waits counted in ticks and in seconds: their order, their running on while game time
 * stands still, and what a failing callback leaves behind.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class WaitTests : WorldTest
{
    readonly List<string> told = [];

    /// <summary>
    /// The waits are started through static methods, so the component that serves them has to be in
    /// the world first.
    /// </summary>
    public WaitTests() => new Node("waits").Add<WaitHandle>();

    [Fact]
    public void Ticks_come_before_seconds_and_seconds_run_while_the_game_stands_still()
    {
        World.Clock.Scale = 0;
        WaitHandle.StartAfterSeconds(1, () => told.Add("second"));
        WaitHandle.StartAfterFrames(60, () => told.Add("ticks"));
        WaitHandle.StartAfterFrames(1, () => told.Add("next"));
        Ticks(1);
        Assert.Equal(["next"], told);
        // 59 ticks in all, one short of both longer waits.
        Ticks(58);
        Assert.Single(told);
        Ticks(1);
        // Both are due at tick 60, and the ticks win although the seconds were asked for first.
        Assert.Equal(["next", "ticks", "second"], told);
    }

    [Fact]
    public void A_wait_whose_callback_fails_is_over_too()
    {
        Log.RethrowFaults = false;
        Log.Sink = told.Add;
        WaitHandle.StartAfterFrames(1, () => throw new InvalidOperationException("oh"));
        WaitHandle.StartAfterFrames(1, () => WaitHandle.StartAfterFrames(0, () => told.Add("at once")));
        Ticks(3);
        // One log line for the fault and one word from the inner wait: the failed callback isn't
        // called again in later ticks.
        Assert.Equal(2, told.Count);
        Assert.Equal("at once", told[1]);
    }
}
