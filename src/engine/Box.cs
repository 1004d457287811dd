using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>An axis-aligned rectangle, such as the bounds of a sprite or a touch shape.</summary>
public readonly record struct Box(Vector2 Min, Vector2 Max)
{
    public Vector2 Size => Max - Min;
    public Vector2 Center => (Min + Max) / 2;

    public static Box Around(Vector2 center, Vector2 size) => new(center - size / 2, center + size / 2);

    /// <summary>The smallest box around all points; empty at 0,0 when there are none.</summary>
    public static Box Around(ReadOnlySpan<Vector2> points)
    {
        if (points.IsEmpty) return default;
        var (min, max) = (points[0], points[0]);
        foreach (var point in points) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        return new Box(min, max);
    }

    public bool Contains(Vector2 point) =>
        point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y;

    public bool Overlaps(Box other) =>
        Min.X <= other.Max.X && Max.X >= other.Min.X && Min.Y <= other.Max.Y && Max.Y >= other.Min.Y;

    public Box Union(Box other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    /// <summary>The axis-aligned bounds of this box after a transform.</summary>
    public Box Under(in Matrix3x2 pose)
    {
        ReadOnlySpan<Vector2> corners =
        [
            Vector2.Transform(Min, pose), Vector2.Transform(new Vector2(Max.X, Min.Y), pose),
            Vector2.Transform(Max, pose), Vector2.Transform(new Vector2(Min.X, Max.Y), pose),
        ];
        return Around(corners);
    }

    public Box Grown(float margin) => new(Min - new Vector2(margin), Max + new Vector2(margin));
}
