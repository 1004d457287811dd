using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>
/// The global event bus. A dispatch calls all listeners before it returns: first those that take the record, then those that take
/// nothing, each kind in the order of adding.
/// </summary>
public sealed class GameEventDispatcher : Component
{
    readonly Dictionary<int, HandlerList<DataHandler>> dataHandlers = [];
    readonly Dictionary<int, HandlerList<Action>> plainHandlers = [];
    readonly Dictionary<int, Func<object?, int>> addresseeReaders = [];

    public static GameEventDispatcher Instance { get; private set; } = null!;

    public void addEventListener(EventId id, Action<GameEventRecord> handler) => Add(dataHandlers, id, new(handler, null));

    /// <summary>
    /// Adds a listener that is only called when the payload is meant for it. It keeps its place in the order. Hundreds of units
    /// listen like this to the same events, and skipping one costs a tenth of calling it.
    /// </summary>
    /// <param name="addresseeOf">Reads from a payload whom it is meant for. Must be the same for all listeners of an event.</param>
    internal void AddAddressedListener(EventId id, Action<GameEventRecord> handler, int addressee, Func<object?, int> addresseeOf)
    {
        addresseeReaders[id.Number] = addresseeOf;
        Add(dataHandlers, id, new(handler, addressee));
    }

    public void addEventListener(EventId id, Action handler) => Add(plainHandlers, id, handler);

    /// <summary>Removes the first equal listener, if there is one.</summary>
    public void removeEventListener(EventId id, Action<GameEventRecord> handler) =>
        Remove(dataHandlers, id, each => each.Call == handler);

    /// <inheritdoc cref="removeEventListener(EventId, Action{GameEventRecord})"/>
    public void removeEventListener(EventId id, Action handler) => Remove(plainHandlers, id, each => each == handler);

    public void dispatch(EventId id, object? data = null)
    {
        if (dataHandlers.TryGetValue(id.Number, out var wantData))
        {
            var record = new GameEventRecord(id.Number, data, this);
            var addressee = addresseeReaders.GetValueOrDefault(id.Number)?.Invoke(data);
            foreach (var (handler, onlyFor) in wantData.Now)
            {
                if (onlyFor != null && onlyFor != addressee) continue;
                try { handler(record); }
                catch (Exception fault) { Report(fault, id, handler); }
            }
        }
        if (plainHandlers.TryGetValue(id.Number, out var plain))
        {
            foreach (var handler in plain.Now)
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

    static void Add<T>(Dictionary<int, HandlerList<T>> handlers, EventId id, T handler)
    {
        if (!handlers.TryGetValue(id.Number, out var list)) handlers[id.Number] = list = new HandlerList<T>();
        list.Add(handler);
    }

    static void Remove<T>(Dictionary<int, HandlerList<T>> handlers, EventId id, Predicate<T> isHandler)
    {
        if (!handlers.TryGetValue(id.Number, out var list)) return;
        for (var at = 0; at < list.Now.Length; at++)
        {
            if (!isHandler(list.Now[at])) continue;
            list.RemoveAt(at);
            return;
        }
    }

    static void Report(Exception fault, EventId id, Delegate handler) =>
        Log.Fault(fault, $"{handler.Target ?? handler.Method.DeclaringType}.{handler.Method.Name} at event {id.Number}");

    readonly record struct DataHandler(Action<GameEventRecord> Call, int? OnlyFor);
}
