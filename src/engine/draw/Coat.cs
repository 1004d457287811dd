using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>A pattern that lies still on a surface of the world. The colours of quads are multiplied with it where they cover it.</summary>
/// <param name="ToSurface">From a place in the world to one on the surface, 0,0 at its lower left and 1,1 at its upper right.</param>
public readonly record struct Coat(Picture Pattern, Matrix3x2 ToSurface)
{
    /// <summary>How often the pattern repeats across the surface and up.</summary>
    public Vector2 Tiles { get; init; } = Vector2.One;

    /// <summary>See <see cref="PaintSettings.FocusRatio"/> and <see cref="PaintSettings.FocusX"/>.</summary>
    public Vector2 Focus { get; init; }

    /// <summary>Nothing is painted outside this disc of the world.</summary>
    public Vector2 DiscCenter { get; init; }
    public float DiscRadius { get; init; } = float.MaxValue;

    /// <summary>Strength of the surface's paper grain; 0 for that of the quads.</summary>
    public float Grain { get; init; }

    /// <summary>What <see cref="ToSurface"/> is for a rectangle in a node's space.</summary>
    internal static Matrix3x2 Over(in Box place, in Matrix3x2 toWorld)
    {
        var fromSurface = Matrix3x2.CreateScale(place.Size) * Matrix3x2.CreateTranslation(place.Min) * toWorld;
        return Matrix3x2.Invert(fromSurface, out var toSurface) ? toSurface : default;
    }
}
