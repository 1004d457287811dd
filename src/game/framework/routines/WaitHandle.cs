/*
 * Stores each callback with an absolute due time, in one list by tick and in another by real
 * seconds. While the component is live, Check compares each list with its own clock and calls what
 * is due. The lists are reached through Instance, so the component must be added first;
 * end-of-frame callbacks run as routines instead.
 */
using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Calls back after some ticks or seconds.</summary>
public sealed class WaitHandle : Component
{
    readonly List<DWaitData> AllFrameWaits = [], AllSecondsWaits = [];

    public static WaitHandle Instance { get; private set; } = null!;

    /// <summary>
    /// With 2 frames at tick 10 the callback is due at 12.
    /// </summary>
    public static void StartAfterFrames(int frames, Action callback) =>
        Instance.AllFrameWaits.Add(new DWaitData(World.Clock.Tick + frames, callback));

    /// <summary>Real seconds, also while the game stands still.</summary>
    public static void StartAfterSeconds(float seconds, Action callback) =>
        Instance.AllSecondsWaits.Add(new DWaitData(World.Clock.Real + seconds, callback));

    /// <summary>Calls back at the end of this tick.</summary>
    public static void StartEOF(Action callback) => AtEndOfFrame(callback).StartRoutine();

    static IEnumerator AtEndOfFrame(Action callback)
    {
        yield return Wait.EndOfFrame;
        callback();
    }

    protected override void OnAdded() => Instance = this;

    protected override void OnLive() => World.Waits.Add(Check);

    /// <summary>
    /// Pending waits stay listed; those overdue run at the first check after the next OnLive.
    /// </summary>
    protected override void OnRest() => World.Waits.Remove(Check);

    void Check()
    {
        CallDue(AllFrameWaits, World.Clock.Tick);
        CallDue(AllSecondsWaits, World.Clock.Real);
    }

    static void CallDue(List<DWaitData> waits, double now)
    {
        for (var i = 0; i < waits.Count;)    // a callback may add one that is due at once
        {
            var wait = waits[i];
            if (wait.due > now)
            {
                i++;
                continue;
            }
            // Removed before the call, so a callback that throws is not repeated; the next wait
            // slides into i.
            waits.RemoveAt(i);
            try { wait.finishHandle(); }
            catch (Exception fault) { Log.Fault(fault, $"{wait.finishHandle.Target}.{wait.finishHandle.Method.Name}"); }
        }
    }

    readonly record struct DWaitData(double due, Action finishHandle);
}
