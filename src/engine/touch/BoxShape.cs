using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>A rectangle around the offset, turning with its node.</summary>
public sealed class BoxShape : TouchShape, IWritten
{
    Vector2 size = Vector2.One;

    public Vector2 Size
    {
        get => size;
        set { size = value; Reshaped(); }
    }

    public void Read(Settings settings)
    {
        Size = settings.Size("size", size);
        Offset = settings.Point("offset");
    }

    protected override Box BoundsIn(Matrix3x2 view)
    {
        var half = size / 2;
        return Box.Around([
            Vector2.Transform(-half, view), Vector2.Transform(half, view),
            Vector2.Transform(half with { Y = -half.Y }, view), Vector2.Transform(half with { X = -half.X }, view),
        ]);
    }

    protected override bool Covers(Vector2 point) => Box.Around(Vector2.Zero, size).Contains(point);
}
