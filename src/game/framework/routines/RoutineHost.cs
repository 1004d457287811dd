using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Gives plain objects what otherwise only components have: a call in each tick, and routines.</summary>
public sealed class RoutineHost : Component
{
    public static RoutineHost Instance { get; private set; } = null!;

    /// <summary>Called in each tick, before anything moves.</summary>
    public HookList OnUpdate => World.EachTick;

    /// <summary>Called in each tick, when everything has moved.</summary>
    public HookList OnLateUpdate => World.LateTick;

    /// <summary>The callback of <see cref="Extensions.Invoke"/>.</summary>
    public Action? InvokeHandler { get; set; }

    public static Routine StartRoutine(IEnumerator routine) => RoutineUtils.StartRoutine(Instance, routine);

    public static Routine StartRoutine(IRoutine routine) => RoutineUtils.StartRoutine(Instance, routine.GetRountine());

    public static Routine StartRoutine(IDone task) => RoutineUtils.StartRoutine(Instance, task);

    public static void StopRoutine(Routine? handle) => handle?.Stop();

    /// <summary>Stops the routine that was started here with these steps.</summary>
    public static void StopRoutine(IEnumerator routine) => World.Routines.Stop(Instance.Node, routine);

    /// <summary>Stops the routines here whose handles were given this <see cref="Routine.Name"/>.</summary>
    public static void StopRoutine(string methodName) => World.Routines.Stop(Instance.Node, methodName);

    public static void StopAllRoutines() => World.Routines.Stop(Instance.Node);

    public void InvokeHandle() => InvokeHandler?.Invoke();

    protected override void OnAdded() => Instance = this;
}

/// <summary>An empty component, for a node that is only there to own routines.</summary>
public sealed class RoutineProxy : Component;
