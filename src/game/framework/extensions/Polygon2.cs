using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

/// <summary>A closed polygon that keeps its edges, for code that walks or tests them often.</summary>
public sealed class Polygon2(Vector2[] points)
{
    readonly Vector2[] vertices = [.. points];

    public ReadOnlySpan<Vector2> Vertices => vertices;

    /// <summary>Edge i leads from vertex i to the next one; the last edge closes the polygon.</summary>
    public IReadOnlyList<(Vector2 From, Vector2 To)> Edges => field ??=
        [.. vertices.Select((point, i) => (point, vertices[(i + 1) % vertices.Length]))];

    /// <summary>Whether a point lies inside, or no farther outside than <paramref name="tolerance"/>.</summary>
    public bool Contains(Vector2 point, float tolerance = 0) => TazuInteractUtils.CheckPointFitInPolygon(point, vertices, tolerance);
}
