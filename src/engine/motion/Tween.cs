namespace QuorrinWorld.Engine;

/// <summary>What happens at the end of a round when there are more to come.</summary>
public enum Loop
{
    Restart,
    Yoyo,
    Incremental,
}

/// <summary>
/// Animates a value over time: a position, an angle, a colour, a number. A tween starts by itself in the next tick, and is killed when
/// its node is destroyed. <see cref="TweenSettings"/> chain: <c>door.TurnBy(-80, 0.4f).SetEase(Ease.OutBounce).OnComplete(Ring)</c>.
/// </summary>
public abstract class Tween : IWait
{
    const double Rounding = 1e-6;    // ticks don't add up to the last digit of a second

    readonly Clock clock = World.Current.Clock;
    readonly long born;
    double time = Before;
    int visits;
    bool hasStartValues, isPaused, isCompleted, isCompleting, isEnded;

    /// <summary>The position of a tween that has not started yet.</summary>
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

    /// <summary>The node whose destruction kills this tween.</summary>
    public Node? Owner { get; private protected set; }

    /// <summary>The sequence that advances this tween; null when the world does.</summary>
    internal Sequence? Sequence { get; set; }

    /// <summary>Finished, or killed.</summary>
    public bool IsOver => isCompleted || isEnded || Owner is { IsDestroyed: true } || Sequence is { IsOver: true };

    public bool IsPlaying => !isPaused && !IsOver;

    /// <summary>Time scale: 2 is twice as fast, 0 freezes. A member of a sequence uses the sequence's.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds of one round.</summary>
    private protected double Seconds { get; set; }

    /// <summary>Tweens a number; <paramref name="apply"/> receives each value.</summary>
    public static Tween Value(Node? owner, float from, float to, float seconds, Action<float> apply) =>
        new Change<Number>(owner, new Number(from, apply), Number.Property, new(to), seconds);

    /// <summary>Tweens a whole number.</summary>
    public static Tween Count(Node? owner, int from, int to, float seconds, Action<int> apply) =>
        Value(owner, from, to, seconds, value => apply((int)MathF.Round(value)));

    internal bool IsEndless => Rounds == int.MaxValue;

    /// <summary>Seconds from the beginning of its delay to the end of its last round.</summary>
    internal double Length => LeadTime + Seconds * Rounds;

    /// <summary>
    /// Stops the tween where it is, without callbacks. With completion the tween first jumps to its end, and the callbacks on the way
    /// run before this returns. An endless tween can't be completed and just stops.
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

    /// <summary>Goes back to the beginning and pauses there.</summary>
    public void Rewind()
    {
        if (IsOver) return;
        Reset();
        Pause();
    }

    /// <summary>Reads the start value. Called once, when the tween begins to run.</summary>
    private protected virtual void ReadStart() { }

    /// <summary>Applies the value at a moment of a round. Rounds count from 0; in a backward round the moment counts down.</summary>
    private protected abstract void Show(int round, double at);

    /// <summary>Restores the start value, without callbacks.</summary>
    private protected abstract void ShowStart();

    /// <summary>Forgets the start value, so that the next round of an incremental sequence repeats the change from here.</summary>
    internal virtual void GoOnFromHere() => (time, isCompleted, hasStartValues) = (Before, false, false);

    /// <summary>The eased progress at a moment of a round.</summary>
    private protected float Done(double at) => Ease.At(Seconds > 0 ? (float)(at / Seconds) : 1);

    internal bool RunsBack(int round) => Loop == Loop.Yoyo && round % 2 == 1;

    /// <summary>Advances by one tick.</summary>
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

    /// <summary>Seeks to a time counted from the beginning of the delay, and runs the callbacks on the way.</summary>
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

    /// <summary>Counts the seeks, for <see cref="IsCut"/>.</summary>
    private protected int Visit => visits;

    /// <summary>True when a callback has killed or moved the tween, so that the seek in progress must stop.</summary>
    private protected bool IsCut(int visit) => visit != visits || isEnded || Owner is { IsDestroyed: true };

    /// <summary>Resets to "not started". Start values are kept, and callbacks run again at the next play.</summary>
    internal void Reset()
    {
        if (time >= LeadTime && !isEnded && Owner is not { IsDestroyed: true }) ShowStart();
        visits++;
        (time, isCompleted) = (Before, false);
    }
}

/// <summary>Chainable settings of a tween.</summary>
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

        /// <summary>Repeats until the tween is killed or its node is destroyed.</summary>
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

        /// <summary>Called after the delay, when the start values are read.</summary>
        public T OnStart(Action call)
        {
            tween.Started += call;
            return tween;
        }

        /// <summary>Called after each step.</summary>
        public T OnUpdate(Action call)
        {
            tween.Updated += call;
            return tween;
        }

        /// <summary>Called after the last round.</summary>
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
