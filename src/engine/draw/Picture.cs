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

    /// <summary>Which page holds it; pages become layers of one texture array on the graphics card.</summary>
    public required Page Page { get; init; }

    /// <summary>Where on the page, from 0 to 1, y downwards.</summary>
    public required Box Area { get; init; }

    /// <summary>Logical pixels, whatever the density of the page.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>From the picture's lower left corner to the point that lies on the node, in logical pixels.</summary>
    public required Vector2 Pivot { get; init; }

    public float Grain { get; init; } = UsualGrain;

    /// <summary>Keeps the picture's template loaded, so that loading its address again gives this same object.</summary>
    internal Template? Template { get; init; }

    /// <summary>The rectangle that it fills around its node, in units of the world.</summary>
    public Box Place => new(-Pivot * UnitsPerPixel, (Size - Pivot) * UnitsPerPixel);

    /// <summary>The same, but not made of paper: for light, shade and what else is stretched.</summary>
    public Picture Smooth() => new() { Address = Address, Page = Page, Area = Area, Size = Size, Pivot = Pivot, Grain = 0 };
}
