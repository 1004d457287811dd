using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>A piece of an atlas page, ready to be drawn. Pictures are compared by reference.</summary>
public sealed class Picture
{
    /// <summary>How strongly the paper grain shows on things; rooms have less of it, letters none.</summary>
    public const float UsualGrain = 0.28f;

    /// <summary>World units that a logical pixel measures.</summary>
    public const float UnitsPerPixel = 0.01f;

    public required string Address { get; init; }

    /// <summary>The atlas page that has the pixels.</summary>
    public required Page Page { get; init; }

    /// <summary>Where on the page, from 0 to 1, y downwards.</summary>
    public required Box Area { get; init; }

    /// <summary>Logical pixels, whatever the density of the page.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>From the picture's lower left corner to the point that lies on the node, in logical pixels.</summary>
    public required Vector2 Pivot { get; init; }

    public float Grain { get; init; } = UsualGrain;

    /// <summary>
    /// For a picture that takes a dye: how much of the dye each pixel gets, channel by channel. The picture itself is black there,
    /// and this one is added to it in the dye's colour. So one drawing gives every colour, and none costs memory.
    /// </summary>
    public Picture? DyeMap { get; init; }

    /// <summary>For a <see cref="Collage"/>: what is drawn in its place, from back to front.</summary>
    internal CollagePiece[]? Pieces { get; private init; }

    /// <summary>Keeps the picture's template loaded, so that loading its address again gives this same object.</summary>
    internal Template? Template { get; init; }

    /// <summary>The picture's rectangle around its pivot, in world units.</summary>
    public Box Place => new(-Pivot * UnitsPerPixel, (Size - Pivot) * UnitsPerPixel);

    /// <summary>A copy without paper grain, for light, shade and other stretched pictures.</summary>
    public Picture Smooth() =>
        new() { Address = Address, Page = Page, Area = Area, Size = Size, Pivot = Pivot, DyeMap = DyeMap, Grain = 0 };

    /// <summary>Several pictures that are drawn, sized and placed as one. No pixels are copied. Null when there are none.</summary>
    public static Picture? Collage(string address, IEnumerable<CollagePiece> backToFront)
    {
        if (backToFront.ToArray() is not [var first, ..] pieces) return null;
        var all = pieces.Select(piece => piece.Place).Aggregate((box, next) => box.Union(next));
        return new Picture
        {
            Address = address,
            Page = first.Picture.Page,
            Area = first.Picture.Area,
            Size = all.Size / UnitsPerPixel,
            Pivot = -all.Min / UnitsPerPixel,
            Pieces = pieces,
        };
    }
}

/// <summary>One picture of a collage.</summary>
/// <param name="Place">Its rectangle around the collage's pivot, in world units.</param>
public readonly record struct CollagePiece(Picture Picture, Box Place, Color Dye);
