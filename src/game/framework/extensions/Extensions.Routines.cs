using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>Runs a routine on the shared host, until it ends or is stopped.</summary>
    public static Routine StartRoutine(this IEnumerator routine) => RoutineHost.StartRoutine(routine);

    /// <inheritdoc cref="StartRoutine(IEnumerator)"/>
    public static Routine StartRoutine(this IRoutine routine) => RoutineHost.StartRoutine(routine);

    /// <summary>Waits for a task on the shared host.</summary>
    public static Routine StartRoutine(this IDone task) => RoutineHost.StartRoutine(task);

    /// <summary>Runs a routine that ends with the host's node.</summary>
    public static Routine StartRoutine(this IEnumerator routine, Component host) => RoutineUtils.StartRoutine(host, routine);

    /// <inheritdoc cref="StartRoutine(IEnumerator, Component)"/>
    public static Routine StartRoutine(this IRoutine routine, Component host) => RoutineUtils.StartRoutine(host, routine.GetRountine());

    /// <summary>Waits for a task, at most as long as the host's node lives.</summary>
    public static Routine StartRoutine(this IDone task, Component host) => RoutineUtils.StartRoutine(host, task);

    public static void StopRoutine(this Routine? routine) => RoutineHost.StopRoutine(routine);

    /// <summary>Stops the routines with a name on the shared host, whichever routine is given.</summary>
    public static void StopRoutine(this IEnumerator routine, string methodName) => RoutineHost.StopRoutine(methodName);

    /// <summary>Stops every routine on the shared host, whichever one is given.</summary>
    public static void StopAllRoutines(this IEnumerator routine) => RoutineHost.StopAllRoutines();

    /// <summary>
    /// Calls back after some seconds of game time. The host has one slot: a second call before the first is due replaces the
    /// callback for both.
    /// </summary>
    public static void Invoke(Action callback, float seconds)
    {
        var host = RoutineHost.Instance;
        host.InvokeHandler = callback;
        World.Current.Routines.Start(CallLater());    // not on the host, whose routines can all be stopped

        IEnumerator CallLater()
        {
            yield return Wait.Seconds(seconds);
            if (!host.IsDestroyed) host.InvokeHandle();
        }
    }
}
