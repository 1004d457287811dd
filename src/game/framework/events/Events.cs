namespace QuorrinWorld;

/// <summary>
/// The typed keys of the event bus. Each is declared once, with its payload, who sends it and who hears it, so that sending or
/// hearing the wrong payload is a compile error. An id gets its key with the first code that uses it.
/// </summary>
public static partial class Events;

/// <summary>Key of an event that carries nothing.</summary>
public readonly record struct GameEvent(EventId Id)
{
    public void Send() => GameEventDispatcher.Instance.dispatch(Id);
}

/// <summary>Key of an event that carries a <typeparamref name="T"/>.</summary>
public readonly record struct GameEvent<T>(EventId Id)
{
    public void Send(T payload) => GameEventDispatcher.Instance.dispatch(Id, payload);

    /// <summary>Sends one payload as often as it is called. Unlike <see cref="Send"/> it allocates nothing then.</summary>
    public Action SenderOf(T payload)
    {
        var (id, boxed) = (Id, (object?)payload);
        return () => GameEventDispatcher.Instance.dispatch(id, boxed);
    }
}
