namespace QuorrinWorld.Engine;

/// <summary>A rectangle of pixels (premultiplied RGBA, top row first) that many pictures share.</summary>
public sealed class Page
{
    /// <summary>The edge of a full page at single density. A strip of the town's street is 2264 pixels wide and has to fit.</summary>
    public const int Side = 2304;

    readonly List<PixelArea> changes = [];

    public required int Width { get; set; }
    public required int Height { get; set; }

    /// <summary>Reads the pixels. They are only valid until another page is read.</summary>
    public required Func<ReadOnlyMemory<byte>> Pixels { get; set; }

    /// <summary>For a page of double density, the same pictures at single density; null for any other page.</summary>
    public Page? Plain { get; set; }

    /// <summary>The areas that have changed since the page was made, oldest first. A painter counts those it has uploaded.</summary>
    public IReadOnlyList<PixelArea> Changes => changes;

    internal void Changed(PixelArea area) => changes.Add(area);
}

/// <summary>A rectangle of pixels on a page, counted from its upper left corner.</summary>
public readonly record struct PixelArea(int X, int Y, int Width, int Height);
