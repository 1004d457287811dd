using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>
/// The bus on which the parts of the game tell each other what has happened. A call reaches all listeners before it
/// returns: first those that want the record, then those that only want to know, each in the order of adding.
/// </summary>
public sealed class GameEventDispatcher : Component
{
    // Arrays are replaced, never written to, so a running dispatch keeps walking the one it began with.
    readonly Dictionary<int, Action<GameEventRecord>[]> dataHandlers = [];
    readonly Dictionary<int, Action[]> plainHandlers = [];

    public static GameEventDispatcher Instance { get; private set; } = null!;

    public void addEventListener(EventId id, Action<GameEventRecord> handler) => Add(dataHandlers, id, handler);

    public void addEventListener(EventId id, Action handler) => Add(plainHandlers, id, handler);

    /// <summary>Removes the first equal listener, if there is one.</summary>
    public void removeEventListener(EventId id, Action<GameEventRecord> handler) => Remove(dataHandlers, id, handler);

    /// <inheritdoc cref="removeEventListener(EventId, Action{GameEventRecord})"/>
    public void removeEventListener(EventId id, Action handler) => Remove(plainHandlers, id, handler);

    public void dispatch(EventId id, object? data = null)
    {
        if (dataHandlers.TryGetValue(id.Number, out var wantData))
        {
            var record = new GameEventRecord(id.Number, data, this);
            foreach (var handler in wantData)
            {
                try { handler(record); }
                catch (Exception fault) { Report(fault, id, handler); }
            }
        }
        if (plainHandlers.TryGetValue(id.Number, out var plain))
        {
            foreach (var handler in plain)
            {
                try { handler(); }
                catch (Exception fault) { Report(fault, id, handler); }
            }
        }
    }

    public void clearEvents()
    {
        dataHandlers.Clear();
        plainHandlers.Clear();
    }

    protected override void OnAdded()
    {
        Instance = this;
        World.Survives(Node);
    }

    protected override void OnDestroyed() => clearEvents();

    static void Add<T>(Dictionary<int, T[]> handlers, EventId id, T handler) =>
        handlers[id.Number] = [.. handlers.GetValueOrDefault(id.Number, []), handler];

    static void Remove<T>(Dictionary<int, T[]> handlers, EventId id, T handler)
    {
        if (!handlers.TryGetValue(id.Number, out var list)) return;
        var at = Array.IndexOf(list, handler);
        if (at < 0) return;
        if (list.Length == 1) handlers.Remove(id.Number);
        else handlers[id.Number] = [.. list.AsSpan(0, at), .. list.AsSpan(at + 1)];
    }

    static void Report(Exception fault, EventId id, Delegate handler) =>
        Log.Fault(fault, $"{handler.Target ?? handler.Method.DeclaringType}.{handler.Method.Name} at event {id.Number}");
}
