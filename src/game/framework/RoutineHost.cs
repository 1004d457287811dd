using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Gives plain objects what only components have: a call in each tick, and routines.</summary>
public sealed class RoutineHost : Component
{
    public static RoutineHost Instance { get; private set; } = null!;

    /// <summary>Calls in each tick, before anything moves.</summary>
    public HookList OnUpdate => World.EachTick;

    /// <summary>Calls in each tick, when everything has moved.</summary>
    public HookList OnLateUpdate => World.LateTick;

    public static Routine StartRoutine(IEnumerator routine) => Instance.Node.Run(routine);

    protected override void OnAdded() => Instance = this;
}
