/*
 * Describes a rectangle for touch tests, centred on zero; Offset plays no part in the box built
 * here.
 */
using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>A rectangle around the offset, turning with its node.</summary>
public sealed class BoxShape : TouchShape, IConfigurable
{
    Vector2 size = Vector2.One;

    public Vector2 Size
    {
        get => size;
        set { size = value; Reshaped(); }
    }

    public void Read(Settings settings)
    {
        // Set through the property, so that Reshaped runs here too.
        Size = settings.Size("size", size);
        Offset = settings.Point("offset");
    }

    Box Box => Box.Around(Vector2.Zero, size);

    protected override Box BoundsIn(Matrix3x2 view) => Box.Under(view);

    protected override bool Covers(Vector2 point) => Box.Contains(point);
}
