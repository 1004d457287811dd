using System.Collections;

namespace QuorrinWorld.Engine;

/// <summary>
/// A show told from top to bottom: steps with waits between them. It can itself be waited for, and it ends with the
/// node it belongs to.
/// </summary>
public sealed class Routine : IWait
{
    readonly Stack<IEnumerator> running = new();    // a nested routine runs inline, on top of the one that yielded it
    readonly Node? owner;
    IWait? pending;
    bool isStepping;

    internal Routine(IEnumerator steps, Node? owner)
    {
        running.Push(steps);
        this.owner = owner;
    }

    public bool IsOver { get; private set; }

    internal bool AwaitsEndOfFrame => pending == Wait.EndOfFrame;

    /// <summary>Ends it where it is, also from inside one of its own steps.</summary>
    public void Stop()
    {
        IsOver = true;
        if (!isStepping) LetGo();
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
            if (IsOver) LetGo();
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
            case IEnumerator nested: running.Push(nested); break;
            case IWait { IsOver: false } wait: pending = wait; break;
            case IWait: break;
            case var other: throw new InvalidOperationException($"a routine can't wait for {other}");
        }
        return true;
    }

    void LetGo()
    {
        while (running.TryPop(out var steps)) (steps as IDisposable)?.Dispose();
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

    internal void Step() => Step(endOfFrame: false);

    internal void StepEndOfFrame() => Step(endOfFrame: true);

    void Step(bool endOfFrame)
    {
        for (int i = 0, before = all.Count; i < before; i++)    // those started meanwhile have had their step
            if (all[i].AwaitsEndOfFrame == endOfFrame) all[i].Step();
        all.RemoveAll(routine => routine.IsOver);
    }
}
