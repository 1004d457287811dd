namespace QuorrinWorld.Engine;

/// <summary>A rectangle of pixels (premultiplied RGBA, top row first) that many pictures share.</summary>
public sealed class Page
{
    /// <summary>The edge of a full page at single density. A strip of the town's street is 2264 pixels wide and has to fit.</summary>
    public const int Side = 2304;

    readonly List<PixelArea> changes = [];

    public required int Width { get; set; }
    public required int Height { get; set; }

    /// <summary>Called by whoever draws, when it needs the pixels. They are there until another page is asked for its own.</summary>
    public required Func<ReadOnlyMemory<byte>> Pixels { get; set; }

    /// <summary>Pieces that were painted anew since the page was made, oldest first. Whoever draws remembers how many it has taken over.</summary>
    public IReadOnlyList<PixelArea> Changes => changes;

    internal void Changed(PixelArea area) => changes.Add(area);
}

/// <summary>A rectangle of pixels on a page, counted from its upper left corner.</summary>
public readonly record struct PixelArea(int X, int Y, int Width, int Height);
