namespace QuorrinWorld;

/// <summary>What one owner listens to, so that all of it ends together.</summary>
public sealed class Listeners(object owner)
{
    readonly List<Action> undos = [];

    public void On(EventId id, Action handler)
    {
        GameEventDispatcher.Instance.addEventListener(id, handler);
        AtEnd(() => GameEventDispatcher.Instance.removeEventListener(id, handler));
    }

    /// <summary>Listens to an event that carries something.</summary>
    public void On<T>(EventId id, Action<T> handler)
    {
        Action<GameEventRecord> listener = new Listener<T>(owner, handler).Hear;
        GameEventDispatcher.Instance.addEventListener(id, listener);
        AtEnd(() => GameEventDispatcher.Instance.removeEventListener(id, listener));
    }

    /// <summary>For everything that is no event: what to do when the owner ends.</summary>
    public void AtEnd(Action undo) => undos.Add(undo);

    public void End()
    {
        foreach (var undo in undos) undo();
        undos.Clear();
    }

    /// <summary>Says whose handler it was when one throws.</summary>
    sealed class Listener<T>(object owner, Action<T> handler)
    {
        public void Hear(GameEventRecord record) => handler((T)record.data!);

        public override string ToString() => owner.ToString()!;
    }
}
