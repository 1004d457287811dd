using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractUtils
{
    const float Tiny = 1e-5f;

    /// <summary>Whether the boxes around two segments meet.</summary>
    public static bool IsRectCross(Vector2 st1, Vector2 end1, Vector2 st2, Vector2 end2) =>
        Box.Around([st1, end1]).Overlaps(Box.Around([st2, end2]));

    /// <summary>Whether two segments cross; a touch doesn't count.</summary>
    public static bool IsLineSegmentCross(Vector2 st1, Vector2 end1, Vector2 st2, Vector2 end2) =>
        Cross(st2 - st1, st2 - end2) * Cross(st2 - end1, st2 - end2) < 0
        && Cross(st1 - st2, st1 - end1) * Cross(st1 - end2, st1 - end1) < 0;

    /// <summary>Where two segments cross.</summary>
    public static bool GetCrossPoint(Vector2 st1, Vector2 end1, Vector2 st2, Vector2 end2, out Vector2 target)
    {
        target = default;
        if (!IsRectCross(st1, end1, st2, end2) || !IsLineSegmentCross(st1, end1, st2, end2)) return false;
        var (way1, way2) = (end1 - st1, end2 - st2);
        target = st1 + way1 * (Cross(st2 - st1, way2) / Cross(way1, way2));
        return true;
    }

    /// <summary>Whether two segments on the ground (x and z) cross. A point on a line counts as lying on its positive side.</summary>
    public static bool IsIntersection(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        return Side(c, d, a) != Side(c, d, b) && Side(a, b, c) != Side(a, b, d);

        static bool Side(Vector3 from, Vector3 to, Vector3 point) =>
            (to.X - from.X) * (point.Z - from.Z) - (to.Z - from.Z) * (point.X - from.X) >= 0;
    }

    public static bool IsPointInPolygon(Vector2 p, ReadOnlySpan<Vector2> points)
    {
        if (points.Length < 3) return false;
        var isInside = false;
        for (var i = 0; i < points.Length; i++)
        {
            var (here, before) = (points[i], points[i == 0 ? ^1 : i - 1]);
            if (p.X > here.X == p.X > before.X) continue;
            if (p.Y > here.Y + (before.Y - here.Y) * (p.X - here.X) / (before.X - here.X)) isInside = !isInside;
        }
        return isInside;
    }

    /// <summary>How far a point lies from the line through two others.</summary>
    /// <param name="crossPoint">The nearest point of the line, but none beyond <paramref name="p1"/>.</param>
    public static float DistanceFromPoint2Line(Vector3 p, Vector3 p1, Vector3 p2, out Vector3 crossPoint)
    {
        var (line, way) = (p1 - p2, p - p2);
        var length = line.Length();
        if (length <= Tiny)
        {
            crossPoint = p2;
            return way.Length();
        }
        var along = Vector3.Dot(way, line) / length;
        crossPoint = p2 + line / length * Math.Min(along, length);
        return Vector3.Cross(way, line).Length() / length;
    }

    /// <summary>A point turned about another, counter-clockwise.</summary>
    public static Vector2 GetPointRotByPointPos(Vector2 oriPoint, Vector2 rotPoint, float angleZ) =>
        Vector2.Transform(oriPoint, Matrix3x2.CreateRotation(float.DegreesToRadians(angleZ), rotPoint));

    /// <summary>Half the width of an upright rectangle, seen along a direction.</summary>
    public static float rectAngDist(Vector2 u, Vector2 size)
    {
        if (u.LengthSquared() < 1e-30f) return size.Y / 2;
        u = Vector2.Normalize(u);
        return (size.X * Math.Abs(u.Y) + size.Y * Math.Abs(u.X)) / 2;
    }

    /// <summary>
    /// The polygon in which the middle of a rectangle may lie so that the rectangle stays inside the given one. Its
    /// corners go round counter-clockwise.
    /// </summary>
    public static Vector2[] GenerateInnerPolygon(ReadOnlySpan<Vector2> polygon, Vector2 rectsize)
    {
        var inner = new Vector2[polygon.Length];
        for (var i = 0; i < inner.Length; i++)
        {
            var corner = polygon[i];
            var coming = corner - polygon[(i + inner.Length - 1) % inner.Length];
            var going = polygon[(i + 1) % inner.Length] - corner;
            var (into, from) = (Vector2.Normalize(coming), Vector2.Normalize(going));
            var sharpness = Cross(into, from);
            inner[i] = corner - into * rectAngDist(going, rectsize) / sharpness + from * rectAngDist(coming, rectsize) / sharpness;
        }
        return inner;
    }

    /// <summary>Where the segment from a polygon's centre to a point crosses the outline, nearest to the point.</summary>
    public static bool FindPoint2PolygonCenterInterPoint(
        Vector2 polygonCenter, ReadOnlySpan<Vector2> polygon, Vector2 curpos, out Vector2 interPoint)
    {
        interPoint = default;
        var nearest = float.PositiveInfinity;
        var way = curpos - polygonCenter;
        for (var i = 0; i < polygon.Length; i++)
        {
            var edge = polygon[(i + 1) % polygon.Length] - polygon[i];
            var slant = Cross(way, edge);
            if (slant == 0) continue;
            var toCorner = polygon[i] - polygonCenter;
            var (alongWay, alongEdge) = (Cross(toCorner, edge) / slant, Cross(toCorner, way) / slant);
            if (alongWay is < 0 or > 1 || alongEdge is < 0 or > 1) continue;
            var point = polygonCenter + way * alongWay;
            if (Vector2.DistanceSquared(point, curpos) is var distance && distance >= nearest) continue;
            (interPoint, nearest) = (point, distance);
        }
        return nearest < float.PositiveInfinity;
    }

    /// <summary>The point of a polygon's outline that is nearest to a point.</summary>
    public static Vector2 Point2PolygonLatestPos(ReadOnlySpan<Vector2> polygon, Vector2 curpos)
    {
        var (nearest, least) = (Vector2.Zero, float.PositiveInfinity);
        for (var i = 0; i < polygon.Length; i++)
        {
            var point = NearestOnSegment(polygon[i], polygon[(i + 1) % polygon.Length], curpos);
            if (Vector2.DistanceSquared(point, curpos) is var distance && distance < least) (nearest, least) = (point, distance);
        }
        return nearest;
    }

    /// <summary>Whether a point lies in a polygon, or no farther outside than <paramref name="threshold"/>.</summary>
    public static bool CheckPointFitInPolygon(Vector2 point, ReadOnlySpan<Vector2> points, float threshold) =>
        points.Length > 0
        && (Vector2.Distance(Point2PolygonLatestPos(points, point), point) <= threshold || IsPointInPolygon(point, points));

    static Vector2 NearestOnSegment(Vector2 from, Vector2 to, Vector2 point)
    {
        var way = to - from;
        return way == Vector2.Zero ? from : from + way * Math.Clamp(Vector2.Dot(point - from, way) / way.LengthSquared(), 0, 1);
    }

    /// <summary>A random point in a touch shape, which must have an area.</summary>
    public static Vector3 GetRandomWorldPosFromPolygon(TouchShape collider)
    {
        var bounds = collider.Bounds;
        while (true)
        {
            var point = bounds.Min + bounds.Size * new Vector2(World.Current.Random.NextSingle(), World.Current.Random.NextSingle());
            if (collider.Contains(point)) return new Vector3(point, collider.Node.Position.Z);
        }
    }

    /// <summary>Gives a touch shape the outline of a box in world space.</summary>
    public static void AdjustPolygonColliderToBounds(PolygonShape collider, Box bounds)
    {
        collider.Offset = Vector2.Zero;
        collider.Paths =
        [
            [
                collider.Node.PointToLocal(bounds.Min),
                collider.Node.PointToLocal(new Vector2(bounds.Max.X, bounds.Min.Y)),
                collider.Node.PointToLocal(bounds.Max),
                collider.Node.PointToLocal(new Vector2(bounds.Min.X, bounds.Max.Y)),
            ],
        ];
    }

    /// <summary>The point of the scene under a point of the screen.</summary>
    public static Vector3 ScreenPosToScenePos(Vector2 pos)
    {
        var manager = TazuInteractManager.Instance;
        var point = manager.TazuCam.ScreenToWorld(pos);
        return point with { Z = manager.CurScene?.TazuScene.Position.Z ?? point.Z };
    }

    static float Cross(Vector2 u, Vector2 v) => u.X * v.Y - u.Y * v.X;
}
