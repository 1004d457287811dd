using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>
/// Takes a handler from any thread and calls it on the main thread in the next tick. It holds one handler: a second one
/// replaces a first that is still waiting.
/// </summary>
public sealed class MainThreadDispatcher : Script
{
    readonly Clock clock = World.Clock;
    Request? waiting;

    /// <summary>Makes a dispatcher on a node of its own, which survives the change of scene.</summary>
    public static MainThreadDispatcher Create(string name)
    {
        var node = new Node(name);
        World.Survives(node);
        return node.Add<MainThreadDispatcher>();
    }

    public void InvokeAction(Action? callback) => Volatile.Write(ref waiting, new Request(callback, clock.Tick));

    public void InvokeCallback(Action<int>? action, int index) => InvokeAction(() => action?.Invoke(index));

    protected override void Tick()
    {
        if (Volatile.Read(ref waiting) is not { } request || request.Tick == clock.Tick) return;

        // Cleared before the call, so that a handler handed over meanwhile is kept
        if (Interlocked.CompareExchange(ref waiting, null, request) == request) request.Callback?.Invoke();
    }

    sealed class Request(Action? callback, long tick)
    {
        public Action? Callback => callback;

        public long Tick => tick;
    }
}
