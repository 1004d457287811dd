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

    /// <summary>Keeps the picture's template loaded, so that loading its address again gives this same object.</summary>
    internal Template? Template { get; init; }

    /// <summary>The picture's rectangle around its pivot, in world units.</summary>
    public Box Place => new(-Pivot * UnitsPerPixel, (Size - Pivot) * UnitsPerPixel);

    /// <summary>A copy without paper grain, for light, shade and other stretched pictures.</summary>
    public Picture Smooth() => new() { Address = Address, Page = Page, Area = Area, Size = Size, Pivot = Pivot, Grain = 0 };
}
