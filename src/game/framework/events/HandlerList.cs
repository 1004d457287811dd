namespace QuorrinWorld;

/// <summary>
/// Handlers in the order of adding. A walk through <see cref="Now"/> sees those that were there when it began: what is added
/// goes behind its end, and a removal replaces the array.
/// </summary>
sealed class HandlerList<T>
{
    T[] handlers = new T[4];
    int count;

    public ReadOnlySpan<T> Now => handlers.AsSpan(0, count);

    public void Add(T handler)
    {
        if (count == handlers.Length) Array.Resize(ref handlers, 2 * count);
        handlers[count++] = handler;
    }

    public void RemoveAt(int at)
    {
        var rest = new T[handlers.Length];
        Now[..at].CopyTo(rest);
        Now[(at + 1)..].CopyTo(rest.AsSpan(at));
        (handlers, count) = (rest, count - 1);
    }
}
