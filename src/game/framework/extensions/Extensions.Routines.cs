using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>Runs a routine for somebody who is no component; it goes on until it ends or is stopped.</summary>
    public static Routine StartRoutine(this IEnumerator routine) => RoutineHost.StartRoutine(routine);

    public static void StopRoutine(this Routine? routine) => routine?.Stop();
}
