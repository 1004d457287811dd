using System.Collections;
using System.Diagnostics.CodeAnalysis;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

public static partial class Extensions
{
    public static bool isNullOrDefault<T>([NotNullWhen(false)] this IEnumerable<T>? items) => items == null;

    public static bool isNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? items) => items == null || !items.Any();

    /// <summary>True for null too.</summary>
    public static bool isEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? items) => items.isNullOrEmpty();

    /// <summary>True for null too.</summary>
    public static bool isEmpty([NotNullWhen(false)] this IEnumerable? items) => (items?.Cast<object>()).isNullOrEmpty();

    /// <summary>Whether a value equals its type's default, by the type's own equality.</summary>
    public static bool IsNullOfdefault<T>(this T value) => EqualityComparer<T>.Default.Equals(value, default);

    /// <summary>Disposes everything in a list and empties it.</summary>
    public static void ContainerClear<T>(this IList<T>? items) where T : IDisposable?
    {
        if (items == null) return;
        foreach (var item in items) item?.Dispose();
        items.Clear();
    }

    /// <summary>Disposes all values of a map and empties it.</summary>
    public static void ContainerClear<TKey, TValue>(this IDictionary<TKey, TValue>? items) where TValue : IDisposable?
    {
        if (items == null) return;
        foreach (var item in items.Values) item?.Dispose();
        items.Clear();
    }

    public static void Shuffle<T>(this IList<T> items)
    {
        for (var i = 0; i < items.Count; i++)
        {
            var other = World.Current.Random.Next(i, items.Count);
            (items[i], items[other]) = (items[other], items[i]);
        }
    }

    /// <summary>Compares lexicographically: a list is larger than its own prefix.</summary>
    public static bool ListLargerThan(IReadOnlyList<int> a, IReadOnlyList<int> b)
    {
        for (var i = 0; i < Math.Min(a.Count, b.Count); i++)
            if (a[i] != b[i]) return a[i] > b[i];
        return a.Count > b.Count;
    }
}
