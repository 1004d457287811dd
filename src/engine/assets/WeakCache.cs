namespace QuorrinWorld.Engine;

/// <summary>
/// Keeps each value until the next <see cref="Sweep"/>, and after that for as long as anybody else refers to it. So a key
/// never has two living values, and nobody has to give one back.
/// </summary>
sealed class WeakCache<TKey, TValue> where TKey : notnull where TValue : class
{
    readonly Dictionary<TKey, WeakReference<TValue>> all = [];
    readonly HashSet<TValue> usedSinceSweep = new(ReferenceEqualityComparer.Instance);

    /// <summary>The key's value, made now if there is none. A null from <paramref name="make"/> is not kept.</summary>
    public TValue? Get(TKey key, Func<TKey, TValue?> make)
    {
        if (!all.TryGetValue(key, out var known) || !known.TryGetTarget(out var value))
        {
            value = make(key);
            if (value == null) return null;
            all[key] = new WeakReference<TValue>(value);
        }
        usedSinceSweep.Add(value);
        return value;
    }

    public IEnumerable<(TKey Key, TValue Value)> Living()
    {
        foreach (var (key, known) in all)
            if (known.TryGetTarget(out var value)) yield return (key, value);
    }

    public void Sweep()
    {
        usedSinceSweep.Clear();
        foreach (var (key, known) in all)
            if (!known.TryGetTarget(out _)) all.Remove(key);
    }
}
