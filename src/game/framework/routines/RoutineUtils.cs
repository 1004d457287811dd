using System.Collections;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>Starts routines on any component, and turns tasks and nested routines into flat ones.</summary>
public static class RoutineUtils
{
    /// <summary>Yielded routines and sequences run inline.</summary>
    public static bool AutoIEnumrableAsRoutine => true;

    /// <summary>Starts a routine that ends with the host's node. A null routine is over at once.</summary>
    public static Routine StartRoutine(Component host, IEnumerator? routine) => host.Node.Run(routine ?? AsRoutine(task: null));

    /// <summary>Waits for a task, or runs the task's own routine when it has one.</summary>
    public static Routine StartRoutine(Component host, IDone? task) => StartRoutine(host, Routine.StepsOf(task));

    /// <summary>A routine that ends when the task is done.</summary>
    public static IEnumerator AsRoutine(IDone? task)
    {
        while (task is { isDone: false }) yield return null;
    }

    /// <summary>
    /// A routine that yields only the plain waits of another and of all that it nests. For code that steps a routine by hand:
    /// started routines are flattened anyway.
    /// </summary>
    /// <param name="first">Passed on to the nested routines; changes nothing.</param>
    /// <param name="depth">Counts the nesting; limits nothing.</param>
    public static IEnumerator AsRoutine(IEnumerator routine, bool first = false, int depth = -1)
    {
        while (routine.MoveNext())
        {
            if (Routine.StepsOf(routine.Current) is not { } nested)
            {
                yield return routine.Current;
                continue;
            }
            for (var inner = AsRoutine(nested, first, depth + 1); inner.MoveNext();) yield return inner.Current;
        }
    }

    /// <summary>Flattens a routine; the result is the same for every host.</summary>
    public static IEnumerator AsRoutine(Component host, IEnumerator routine, bool first) => AsRoutine(routine, first);

    /// <summary>Asks for a store review. Callers count their requests in the profile, so that there are at most two.</summary>
    public static void ShowHighPraise()
    {
        Log.Info("ShowHighPraise");
        InAppReview.Instance.Review();
    }
}
