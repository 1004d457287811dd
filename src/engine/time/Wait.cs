using System.Collections;

namespace QuorrinWorld.Engine;

/// <summary>Something a routine can wait for by yielding it: a time, a test, a tween, another routine.</summary>
public interface IWait
{
    bool IsOver { get; }
}

/// <summary>An object that supplies a routine. Yielding the object runs that routine inline.</summary>
public interface IRoutine
{
    IEnumerator? GetRountine();
}

/// <summary>A task that reports when it is done. Yielding the task waits for that.</summary>
public interface IDone
{
    bool isDone { get; }
}

/// <summary>The waits that a routine can yield. Yielding null waits for the next tick.</summary>
public static class Wait
{
    /// <summary>Seconds of game time, and at least one tick.</summary>
    public static IWait Seconds(float seconds) => new Time(World.Current.Clock, seconds, isReal: false);

    /// <summary>Seconds of real time, and at least one tick.</summary>
    public static IWait RealSeconds(float seconds) => new Time(World.Current.Clock, seconds, isReal: true);

    /// <summary>Until the test answers true; goes on at once if it already does.</summary>
    public static IWait Until(Func<bool> test) => new Test(test);

    /// <summary>Until everything of this tick is done and drawn.</summary>
    public static readonly IWait EndOfFrame = new Test(() => false);

    sealed class Time(Clock clock, float seconds, bool isReal) : IWait
    {
        const double Rounding = 1e-6;

        readonly long began = clock.Tick;
        readonly double due = (isReal ? clock.Real : clock.Game) + seconds - Rounding;

        public bool IsOver => clock.Tick > began && (isReal ? clock.Real : clock.Game) >= due;
    }

    sealed class Test(Func<bool> test) : IWait
    {
        public bool IsOver => test();
    }
}
