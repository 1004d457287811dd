using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// Finds the shortest ways over a floor with holes. A way is straight, or turns at corners, and keeps a pixel away from the walls, so
/// that no rounding leads through one.
/// </summary>
sealed class Ground
{
    const float Margin = Picture.UnitsPerPixel;

    /// <summary>The outlines as they are given: nothing crosses them.</summary>
    readonly Edge[] walls;

    /// <summary>The same outlines, moved inwards by the margin: whoever is outside of them is brought back to them.</summary>
    readonly Edge[] rim;

    /// <summary>The corners that stick out into the floor. Only there does a way turn.</summary>
    readonly Vector2[] turns;

    /// <summary>The distance between each two turns; infinite when they don't see each other.</summary>
    readonly float[,] legs;

    // The running search, for each turn: the rest of the way to the goal, the turn that comes next, and whether both are final
    readonly float[] rests;
    readonly int[] nexts;
    readonly bool[] isSettled;

    readonly record struct Edge(Vector2 From, Vector2 To);

    /// <param name="outlines">Closed outlines in the world. One that lies in another is a hole.</param>
    public Ground(IEnumerable<Vector2[]> outlines)
    {
        var rings = outlines.Select(WithoutRepeats).Where(ring => ring.Length >= 3).ToArray();
        walls = [.. rings.SelectMany(EdgesOf)];
        rim = [.. rings.SelectMany(ring => EdgesOf([.. ring.Select((_, i) => Inwards(ring, i))]))];
        turns = [.. rings.SelectMany(TurnsOf)];
        (rests, nexts, isSettled) = (new float[turns.Length], new int[turns.Length], new bool[turns.Length]);
        legs = new float[turns.Length, turns.Length];
        for (var a = 0; a < turns.Length; a++)
            for (var b = 0; b < a; b++) legs[a, b] = legs[b, a] = Leg(turns[a], turns[b]);
    }

    public bool HasCrossingOutlines => walls.Any(wall => walls.Any(other => Parts(wall, other) && Parts(other, wall)));

    static Vector2[] WithoutRepeats(Vector2[] ring) => [.. ring.Where((corner, i) => corner != ring[(i + 1) % ring.Length])];

    static IEnumerable<Edge> EdgesOf(Vector2[] ring) => ring.Select((corner, i) => new Edge(corner, ring[(i + 1) % ring.Length]));

    /// <summary>A corner, moved by the margin to where the floor is.</summary>
    Vector2 Inwards(Vector2[] ring, int corner)
    {
        var (back, ahead) = Arms(ring, corner);
        var bisector = back + ahead;
        if (bisector.Length() < 0.001f) bisector = new Vector2(-ahead.Y, ahead.X);    // a corner on a straight wall
        var step = Vector2.Normalize(bisector) * Margin;
        return IsWithin(walls, ring[corner] + step) ? ring[corner] + step : ring[corner] - step;
    }

    IEnumerable<Vector2> TurnsOf(Vector2[] ring) =>
        Enumerable.Range(0, ring.Length).Where(corner => SticksOut(ring, corner)).Select(corner => Inwards(ring, corner));

    bool SticksOut(Vector2[] ring, int corner)
    {
        var (back, ahead) = Arms(ring, corner);
        return Vector2.Dot(Inwards(ring, corner) - ring[corner], back + ahead) < 0;
    }

    /// <summary>The directions from a corner to its two neighbours.</summary>
    static (Vector2 Back, Vector2 Ahead) Arms(Vector2[] ring, int corner) => (
        Vector2.Normalize(ring[(corner + ring.Length - 1) % ring.Length] - ring[corner]),
        Vector2.Normalize(ring[(corner + 1) % ring.Length] - ring[corner]));

    /// <summary>The point itself when it is on the floor, else the nearest one that is.</summary>
    public Vector2 Nearest(Vector2 point)
    {
        if (IsWithin(rim, point)) return point;
        var (nearest, least) = (point, float.PositiveInfinity);
        foreach (ref readonly var edge in rim.AsSpan())
        {
            var along = edge.To - edge.From;
            var part = Vector2.Dot(point - edge.From, along) / Math.Max(along.LengthSquared(), float.Epsilon);
            var candidate = edge.From + along * Math.Clamp(part, 0, 1);
            var distance = Vector2.DistanceSquared(point, candidate);
            if (distance < least) (nearest, least) = (candidate, distance);
        }
        return nearest;
    }

    /// <summary>Whether a straight way leads from one point of the floor to another.</summary>
    public bool IsFree(Vector2 from, Vector2 to)
    {
        var way = new Edge(from, to);
        foreach (ref readonly var wall in walls.AsSpan())
            if (Side(wall, from) >= 0 != Side(wall, to) >= 0 && Side(way, wall.From) >= 0 != Side(way, wall.To) >= 0) return false;
        return true;
    }

    /// <summary>
    /// Fills a list with the points to walk to, one after the other. A goal outside is replaced by the nearest point of the floor.
    /// The list stays empty when no way leads there. Allocates nothing.
    /// </summary>
    public void FindWay(Vector2 from, Vector2 goal, List<Vector2> way)
    {
        way.Clear();
        var (start, end) = (Nearest(from), Nearest(goal));
        if (IsFree(start, end))
        {
            if (start != from) way.Add(start);
            way.Add(end);
            return;
        }

        MeasureRests(end);
        var (first, least) = (-1, float.PositiveInfinity);
        for (var turn = 0; turn < turns.Length; turn++)
        {
            if (rests[turn] + Vector2.Distance(start, turns[turn]) is var length && length < least && IsFree(start, turns[turn]))
                (first, least) = (turn, length);
        }
        if (first < 0) return;
        if (start != from) way.Add(start);
        for (var turn = first; turn >= 0; turn = nexts[turn]) way.Add(turns[turn]);
        way.Add(end);
    }

    /// <summary>Dijkstra's search, from the goal to all turns.</summary>
    void MeasureRests(Vector2 goal)
    {
        for (var turn = 0; turn < turns.Length; turn++) (rests[turn], nexts[turn], isSettled[turn]) = (Leg(turns[turn], goal), -1, false);
        while (NearestUnsettled() is >= 0 and var nearest)
        {
            isSettled[nearest] = true;
            for (var turn = 0; turn < turns.Length; turn++)
                if (rests[nearest] + legs[nearest, turn] is var rest && rest < rests[turn]) (rests[turn], nexts[turn]) = (rest, nearest);
        }
    }

    int NearestUnsettled()
    {
        var (nearest, least) = (-1, float.PositiveInfinity);
        for (var turn = 0; turn < turns.Length; turn++)
            if (!isSettled[turn] && rests[turn] < least) (nearest, least) = (turn, rests[turn]);
        return nearest;
    }

    float Leg(Vector2 from, Vector2 to) => IsFree(from, to) ? Vector2.Distance(from, to) : float.PositiveInfinity;

    static bool IsWithin(Edge[] edges, Vector2 point)
    {
        var isWithin = false;
        foreach (ref readonly var edge in edges.AsSpan())
            if (PolygonShape.CrossesRightOf(point, edge.From, edge.To)) isWithin = !isWithin;
        return isWithin;
    }

    /// <summary>Whether the two ends of an edge lie on different sides of a line, and neither on it.</summary>
    static bool Parts(in Edge line, in Edge edge) => Side(line, edge.From) * Side(line, edge.To) < 0;

    /// <summary>Above 0 for a point on the left of an edge, below 0 on the right.</summary>
    static float Side(in Edge edge, Vector2 point)
    {
        var (along, to) = (edge.To - edge.From, point - edge.From);
        return along.X * to.Y - along.Y * to.X;
    }
}
