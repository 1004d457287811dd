using System.Collections;

namespace QuorrinWorld.Engine;

/// <summary>
/// A running iterator that yields what it waits for: null for the next tick, an <see cref="IWait"/>, or anything that
/// <see cref="StepsOf"/> can run inline. A routine can itself be waited for, and ends when its node is destroyed.
/// </summary>
public sealed class Routine : IWait
{
    readonly Stack<IEnumerator> running = new();    // a nested routine runs inline, on top of the one that yielded it
    readonly IEnumerator steps;
    readonly Node? owner;
    IWait? pending;
    bool isStepping;

    internal Routine(IEnumerator steps, Node? owner)
    {
        running.Push(steps);
        this.steps = steps;
        this.owner = owner;
    }

    public bool IsOver { get; private set; }

    /// <summary>Set this to stop the routine by name later.</summary>
    public string? Name { get; set; }

    internal bool AwaitsEndOfFrame => pending == Wait.EndOfFrame;

    /// <summary>The steps that run inline when a routine yields a value; null when the value is not of such a kind.</summary>
    public static IEnumerator? StepsOf(object? yielded) => yielded switch
    {
        IRoutine routine => routine.GetRountine() ?? Array.Empty<object>().GetEnumerator(),
        IDone task => Until(task),
        IEnumerable sequence => sequence.GetEnumerator(),    // first: a compiled sequence is an enumerator too, but an empty one
        IEnumerator steps => steps,
        _ => null,
    };

    static IEnumerator Until(IDone task)
    {
        while (!task.isDone) yield return null;
    }

    internal bool Matches(Node owner, IEnumerator? steps) => this.owner == owner && (steps == null || this.steps == steps);

    /// <summary>Ends the routine where it is. May be called from inside one of its own steps.</summary>
    public void Stop()
    {
        IsOver = true;
        if (!isStepping) DisposeSteps();
    }

    /// <summary>Runs on until the next wait that isn't over yet.</summary>
    internal void Step()
    {
        if (owner is { IsDestroyed: true }) Stop();
        if (IsOver || pending is { IsOver: false } && !AwaitsEndOfFrame) return;
        pending = null;
        isStepping = true;
        try
        {
            while (!IsOver && pending == null && Advance()) { }
        }
        catch (Exception fault)
        {
            IsOver = true;
            Log.Fault(fault, running.Peek().GetType().FullName ?? "routine");
        }
        finally
        {
            isStepping = false;
            if (IsOver) DisposeSteps();
        }
    }

    /// <summary>One step of the innermost routine. False when there is nothing more to do in this tick.</summary>
    bool Advance()
    {
        if (!running.Peek().MoveNext())
        {
            running.Pop();
            IsOver |= running.Count == 0;
            return true;
        }
        switch (running.Peek().Current)
        {
            case null: return false;
            case IWait { IsOver: false } wait: pending = wait; break;
            case IWait: break;
            case var other:
                running.Push(StepsOf(other) ?? throw new InvalidOperationException($"a routine can't wait for {other}"));
                break;
        }
        return true;
    }

    void DisposeSteps()
    {
        while (running.TryPop(out var inner)) (inner as IDisposable)?.Dispose();
    }
}

/// <summary>All running routines of a world.</summary>
public sealed class Routines
{
    readonly List<Routine> all = [];

    /// <summary>Starts a routine; its first step runs before this returns.</summary>
    public Routine Start(IEnumerator steps, Node? owner = null)
    {
        var routine = new Routine(steps, owner);
        routine.Step();
        if (!routine.IsOver) all.Add(routine);
        return routine;
    }

    /// <summary>Stops all routines of a node, or only the one that was started with <paramref name="steps"/>.</summary>
    public void Stop(Node owner, IEnumerator? steps = null)
    {
        foreach (var routine in all.FindAll(routine => routine.Matches(owner, steps))) routine.Stop();
    }

    /// <summary>Stops the routines of a node that have this <see cref="Routine.Name"/>.</summary>
    public void Stop(Node owner, string name)
    {
        foreach (var routine in all.FindAll(routine => routine.Name == name && routine.Matches(owner, null))) routine.Stop();
    }

    internal void Step() => Step(endOfFrame: false);

    internal void StepEndOfFrame() => Step(endOfFrame: true);

    void Step(bool endOfFrame)
    {
        for (int i = 0, before = all.Count; i < before; i++)    // routines started in this pass have had their first step
            if (all[i].AwaitsEndOfFrame == endOfFrame) all[i].Step();
        all.RemoveAll(routine => routine.IsOver);
    }
}
