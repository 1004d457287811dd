namespace QuorrinWorld.Engine;

/// <summary>What happens at the end of a round when there are more to come.</summary>
public enum Loop
{
    Restart,
    Yoyo,
    Incremental,
}

/// <summary>
/// A change over time: of a place, an angle, a colour, a number. It starts by itself in the next tick, belongs to a
/// node and ends with it. What can be said of it, see <see cref="TweenSettings"/>, is said in one breath:
/// <c>door.TurnBy(-80, 0.4f).SetEase(Ease.OutBounce).OnComplete(Ring)</c>.
/// </summary>
public abstract class Tween : IWait
{
    const double Rounding = 1e-6;    // ticks don't add up to the last digit of a second

    readonly Clock clock = World.Current.Clock;
    readonly long born;
    double time = Before;
    int visits;
    bool hasStartValues, isPaused, isCompleted, isCompleting, isEnded;

    /// <summary>Where time stands for something whose turn has not come.</summary>
    private protected const double Before = -1;

    internal Ease Ease = Ease.OutQuad;
    internal int Rounds = 1;
    internal Loop Loop;
    internal double LeadTime;
    internal bool IsInRealTime;
    internal Action? Started, Updated, Completed;

    private protected Tween(Node? owner, double duration)
    {
        (Owner, Seconds, born) = (owner, duration, clock.Tick);
        World.Current.Tweens.Add(this);
    }

    /// <summary>The node that it ends with.</summary>
    public Node? Owner { get; private protected set; }

    /// <summary>The sequence that moves it on; null when the world does.</summary>
    internal Sequence? Sequence { get; set; }

    /// <summary>Finished, or killed.</summary>
    public bool IsOver => isCompleted || isEnded || Owner is { IsDestroyed: true } || Sequence is { IsOver: true };

    public bool IsPlaying => !isPaused && !IsOver;

    /// <summary>Own speed: 2 is twice as fast, 0 freezes. A member of a sequence goes with the sequence.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Of one round.</summary>
    private protected double Seconds { get; set; }

    /// <summary>A number that runs from one value to another; <paramref name="apply"/> is told each step.</summary>
    public static Tween Value(Node? owner, float from, float to, float seconds, Action<float> apply) =>
        new Change<Number>(owner, new Number(from, apply), Number.Property, new(to), seconds);

    /// <summary>The same in whole numbers.</summary>
    public static Tween Count(Node? owner, int from, int to, float seconds, Action<int> apply) =>
        Value(owner, from, to, seconds, value => apply((int)MathF.Round(value)));

    internal bool IsEndless => Rounds == int.MaxValue;

    /// <summary>Seconds from the beginning of its delay to the end of its last round.</summary>
    internal double Length => LeadTime + Seconds * Rounds;

    /// <summary>
    /// Ends it where it is, without a callback. With completion it first runs to its end, and all callbacks on the way
    /// there are called before this returns; one that is endless has no end and stays where it is.
    /// </summary>
    public void Kill(bool complete = false)
    {
        if (complete)
        {
            if (isCompleting) return;
            isCompleting = true;
            if (!IsOver && !IsEndless) Try(Length);
        }
        isEnded = true;
    }

    public void Pause() => isPaused = true;

    public void Play() => isPaused = false;

    /// <summary>Back to its beginning, at rest there until it is played.</summary>
    public void Rewind()
    {
        if (IsOver) return;
        Reset();
        Pause();
    }

    /// <summary>Looks where the change begins. Called once, when its turn has come.</summary>
    private protected virtual void ReadStart() { }

    /// <summary>Shows a moment of a round. Rounds count from 0, and those that run back have it count down.</summary>
    private protected abstract void Show(int round, double at);

    /// <summary>Silently shows how it was before its turn came.</summary>
    private protected abstract void ShowStart();

    /// <summary>The sequence around it goes on from where it is: another round begins there and makes the same change once more.</summary>
    internal virtual void GoOnFromHere() => (time, isCompleted, hasStartValues) = (Before, false, false);

    /// <summary>How much of the change is done at a moment of a round.</summary>
    private protected float Done(double at) => Ease.At(Seconds > 0 ? (float)(at / Seconds) : 1);

    internal bool RunsBack(int round) => Loop == Loop.Yoyo && round % 2 == 1;

    /// <summary>One tick of the world.</summary>
    internal void Step()
    {
        var passed = (IsInRealTime ? Clock.TickLength : clock.Delta) * TimeScale;
        if (isPaused || passed <= 0 || clock.Tick == born || !NeedsTicks) return;
        Try(Math.Max(time, 0) + passed);
    }

    internal bool NeedsTicks => Sequence == null && !IsOver;

    void Try(double to)
    {
        try
        {
            GoTo(to);
        }
        catch (Exception fault)
        {
            isEnded = true;
            Log.Fault(fault, $"a tween of {Owner}");
        }
    }

    /// <summary>Shows the moment so many seconds after the beginning of its delay, and tells what has happened on the way there.</summary>
    internal void GoTo(double to)
    {
        if (isEnded || Owner is { IsDestroyed: true }) return;
        var isAtEnd = to > Length - Rounding;
        if (isAtEnd && isCompleted) return;
        isCompleted &= isAtEnd;

        var visit = ++visits;
        var begins = time < LeadTime;
        time = isAtEnd ? Length : to;
        if (time < LeadTime) return;
        if (begins)
        {
            if (!hasStartValues) ReadStart();
            hasStartValues = true;
            Started?.Invoke();
            if (IsCut(visit)) return;
        }

        var round = isAtEnd ? Rounds - 1 : (int)((time - LeadTime + Rounding) / Seconds);
        var at = isAtEnd ? Seconds : Math.Max(0, time - LeadTime - round * Seconds);
        Show(round, RunsBack(round) ? Seconds - at : at);
        if (IsCut(visit)) return;
        Updated?.Invoke();
        if (IsCut(visit) || !isAtEnd) return;
        isCompleted = true;
        Completed?.Invoke();
    }

    /// <summary>The number of the latest call that moves it, for <see cref="IsCut"/>.</summary>
    private protected int Visit => visits;

    /// <summary>A callback has ended it, or has moved it on by itself: what was under way is out of date.</summary>
    private protected bool IsCut(int visit) => visit != visits || isEnded || Owner is { IsDestroyed: true };

    /// <summary>Back to before its turn came. It remembers its start values, and tells everything again when it is played again.</summary>
    internal void Reset()
    {
        if (time >= LeadTime && !isEnded && Owner is not { IsDestroyed: true }) ShowStart();
        visits++;
        (time, isCompleted) = (Before, false);
    }
}

/// <summary>How a tween is told what to do. Each setting answers the tween itself.</summary>
public static class TweenSettings
{
    extension<T>(T tween) where T : Tween
    {
        public T SetEase(Ease ease)
        {
            tween.Ease = ease;
            return tween;
        }

        public T Loops(int rounds, Loop loop = Loop.Restart)
        {
            ArgumentOutOfRangeException.ThrowIfLessThan(rounds, 1);
            (tween.Rounds, tween.Loop) = (rounds, loop);
            return tween;
        }

        /// <summary>Until it is killed, or its node is destroyed.</summary>
        public T Endless(Loop loop = Loop.Restart) => tween.Loops(int.MaxValue, loop);

        /// <summary>There and back once.</summary>
        public T Yoyo() => tween.Loops(2, Loop.Yoyo);

        /// <summary>Waits before the first round.</summary>
        public T Delay(float seconds)
        {
            tween.LeadTime = seconds;
            return tween;
        }

        /// <summary>Runs on real time, also while the game stands still.</summary>
        public T InRealTime()
        {
            tween.IsInRealTime = true;
            return tween;
        }

        /// <summary>After its delay, when its start values are read.</summary>
        public T OnStart(Action call)
        {
            tween.Started += call;
            return tween;
        }

        /// <summary>Each time it has moved on.</summary>
        public T OnUpdate(Action call)
        {
            tween.Updated += call;
            return tween;
        }

        /// <summary>After the last round.</summary>
        public T OnComplete(Action call)
        {
            tween.Completed += call;
            return tween;
        }
    }
}

/// <summary>All running tweens of a world.</summary>
public sealed class Tweens
{
    readonly List<Tween> running = [];

    internal void Add(Tween tween) => running.Add(tween);

    internal void Step()
    {
        for (int i = 0, before = running.Count; i < before; i++) running[i].Step();
        running.RemoveAll(tween => !tween.NeedsTicks);
    }
}
