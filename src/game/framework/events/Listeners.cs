namespace QuorrinWorld;

/// <summary>One owner's event subscriptions and other clean-ups, which <see cref="End"/> undoes together.</summary>
public sealed class Listeners(object owner)
{
    readonly List<Action> undos = [];

    public void On(GameEvent key, Action handler) => On(key.Id, handler);

    /// <summary>Listens without taking the payload. Such handlers run after all that take it.</summary>
    public void On<T>(GameEvent<T> key, Action handler) => On(key.Id, handler);

    public void On<T>(GameEvent<T> key, Action<T> handler)
    {
        Action<GameEventRecord> listener = new Listener<T>(owner, handler).Hear;
        GameEventDispatcher.Instance.addEventListener(key.Id, listener);
        AtEnd(() => GameEventDispatcher.Instance.removeEventListener(key.Id, listener));
    }

    public void On<T1, T2>(GameEvent<DKValue<T1, T2>> key, Action<T1, T2> handler) =>
        On(key, payload => handler(payload.key, payload.value));

    public void On<T1, T2, T3>(GameEvent<DKValue<T1, T2, T3>> key, Action<T1, T2, T3> handler) =>
        On(key, payload => handler(payload.key, payload.value1, payload.value2));

    public void On<T1, T2, T3, T4>(GameEvent<DKValue<T1, T2, T3, T4>> key, Action<T1, T2, T3, T4> handler) =>
        On(key, payload => handler(payload.key, payload.value1, payload.value2, payload.value3));

    public void On<T1, T2, T3, T4, T5>(GameEvent<DKValue<T1, T2, T3, T4, T5>> key, Action<T1, T2, T3, T4, T5> handler) =>
        On(key, payload => handler(payload.key, payload.value1, payload.value2, payload.value3, payload.value4));

    /// <summary>Listens only to the payloads that are meant for one addressee.</summary>
    /// <param name="addresseeOf">Reads from a payload whom it is meant for.</param>
    public void OnAddressed<T>(GameEvent<T> key, int addressee, Func<T, int> addresseeOf, Action<T> handler)
    {
        Action<GameEventRecord> listener = new Listener<T>(owner, handler).Hear;
        GameEventDispatcher.Instance.AddAddressedListener(key.Id, listener, addressee, data => addresseeOf((T)data!));
        AtEnd(() => GameEventDispatcher.Instance.removeEventListener(key.Id, listener));
    }

    /// <summary>Adds a clean-up to run when the owner ends.</summary>
    public void AtEnd(Action undo) => undos.Add(undo);

    public void End()
    {
        foreach (var undo in undos) undo();
        undos.Clear();
    }

    void On(EventId id, Action handler)
    {
        GameEventDispatcher.Instance.addEventListener(id, handler);
        AtEnd(() => GameEventDispatcher.Instance.removeEventListener(id, handler));
    }

    /// <summary>Casts the payload, and names the owner in the log when the handler throws.</summary>
    sealed class Listener<T>(object owner, Action<T> handler)
    {
        public void Hear(GameEventRecord record) => handler((T)record.data!);

        public override string ToString() => owner.ToString()!;
    }
}
