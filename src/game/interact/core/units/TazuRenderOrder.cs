namespace QuorrinWorld.Interact;

/// <summary>The range of draw orders that a unit, a view or a whole scene takes up.</summary>
public readonly record struct TazuRenderOrder
{
    /// <summary>The range of something that hasn't been sorted yet.</summary>
    public static readonly TazuRenderOrder RenderDefault = new(-1, -1);

    public TazuRenderOrder(int min, int max) => (OrderMin, OrderMax) = (min, max);

    public int OrderMax { get; init; }

    public int OrderMin { get; init; }
}
