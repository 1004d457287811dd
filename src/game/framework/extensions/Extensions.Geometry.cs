using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>Whether a number lies between two others, whichever is the greater; the ends count.</summary>
    public static bool Between(float x, float a, float b) => x >= Math.Min(a, b) && x <= Math.Max(a, b);

    /// <summary>The nearest point in the box that has two points as its corners.</summary>
    public static Vector3 ConstraintVectorBetweenVectors(Vector3 source, Vector3 lb, Vector3 rt) =>
        Vector3.Clamp(source, Vector3.Min(lb, rt), Vector3.Max(lb, rt));

    public static Vector3 Rotate(Vector3 source, Vector3 axis, float angle) =>
        Vector3.Transform(source, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), float.DegreesToRadians(angle)));

    /// <summary>A polygon with the points as its vertices; null when there are no points.</summary>
    public static Polygon2? GenPolygon2(Vector2[]? points) => points.isNullOrEmpty() ? null : new Polygon2(points);

    /// <summary>A random whole number from key up to, but not, value.</summary>
    public static int Range(DKValue<int, int> range) => World.Current.Random.Next(range.key, range.value);

    /// <summary>A random number from key to value.</summary>
    public static float Range(DKValue<float, float> range) => float.Lerp(range.key, range.value, World.Current.Random.NextSingle());
}
