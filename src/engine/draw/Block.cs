namespace QuorrinWorld.Engine;

/// <summary>
/// A list of renderers in draw order: the whole world, or the inside of a sorting group. A renderer is re-inserted whenever its
/// order changes, so the list is always sorted.
/// </summary>
sealed class Block
{
    readonly List<Renderer> renderers = [];
    readonly List<SpriteMask> masks = [];

    public IReadOnlyList<Renderer> Renderers => renderers;

    public void Add(Renderer renderer)
    {
        if (renderer is SpriteMask mask) masks.Add(mask);
        else renderers.Insert(~PlaceOf(renderer.Rank), renderer);
    }

    public void Remove(Renderer renderer)
    {
        if (renderer is SpriteMask mask) masks.Remove(mask);
        else renderers.RemoveAt(PlaceOf(renderer.Rank));
    }

    int PlaceOf(Rank rank)
    {
        var (low, high) = (0, renderers.Count - 1);
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var comparison = renderers[middle].Rank.CompareTo(rank);
            if (comparison == 0) return middle;
            if (comparison < 0) low = middle + 1;
            else high = middle - 1;
        }
        return ~low;
    }

    public void Paint(DrawList list)
    {
        foreach (var renderer in renderers)
        {
            if (masks.Count > 0) PutMasks(list, renderer);
            if (renderer is SortingGroup group) group.Inside.Paint(list);
            else if (list.Sees(renderer.Node.Layer)) list.Add(renderer);
        }
        if (masks.Count > 0) PutMasks(list, next: null);
    }

    /// <summary>Activates the masks whose range covers the next renderer, and deactivates the others.</summary>
    void PutMasks(DrawList list, Renderer? next)
    {
        foreach (var mask in masks) list.Put(mask, next != null && mask.Reaches(next) && list.Sees(mask.Node.Layer));
    }
}

/// <summary>The sort key of the draw order.</summary>
readonly record struct Rank(SortingLayer Layer, int Order, long Age) : IComparable<Rank>
{
    public int CompareTo(Rank other)
    {
        if (Layer != other.Layer) return Layer.CompareTo(other.Layer);
        return Order != other.Order ? Order.CompareTo(other.Order) : Age.CompareTo(other.Age);
    }
}
