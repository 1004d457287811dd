using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>A piece of an atlas page, ready to be drawn. Pictures are compared by reference.</summary>
public sealed class Picture
{
    public required string Address { get; init; }

    /// <summary>Which page holds it; pages become layers of one texture array on the graphics card.</summary>
    public required Page Page { get; init; }

    /// <summary>Where on the page, from 0 to 1, y downwards.</summary>
    public required Box Area { get; init; }

    /// <summary>Logical pixels, whatever the density of the page.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>From the picture's lower left corner to the point that lies on the node, in logical pixels.</summary>
    public required Vector2 Pivot { get; init; }
}

/// <summary>A square of pixels (premultiplied RGBA, top row first) that many pictures share.</summary>
public sealed class Page
{
    public required int Width { get; init; }
    public required int Height { get; init; }

    /// <summary>Called by whoever draws, when it needs the pixels; nothing keeps them in memory in between.</summary>
    public required Func<ReadOnlyMemory<byte>> Pixels { get; init; }
}
