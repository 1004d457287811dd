using System.Collections;

namespace QuorrinWorld.Engine;

/// <summary>A read-only view of a list. Unlike the interface, it can be walked with <c>foreach</c> without allocating.</summary>
public readonly struct ListView<T>(List<T>? list) : IReadOnlyList<T>
{
    static readonly List<T> none = [];

    // The default value, which "[]" makes, has no list
    List<T> Items => list ?? none;

    public int Count => Items.Count;

    public T this[int index] => Items[index];

    public List<T>.Enumerator GetEnumerator() => Items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
