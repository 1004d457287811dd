using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>One or several closed outlines. Where two overlap is a hole.</summary>
public sealed class PolygonShape : TouchShape, IConfigurable
{
    IReadOnlyList<Vector2[]> paths = [];

    /// <summary>Corners in the node's own units. To change one, give a new list: copies of a node share theirs.</summary>
    public IReadOnlyList<Vector2[]> Paths
    {
        get => paths;
        set { paths = value; Reshaped(); }
    }

    /// <summary>points=x,y,x,y,... with a semicolon between two outlines</summary>
    public void Read(Settings settings)
    {
        Paths = settings.Paths("points");
        Offset = settings.Point("offset");
    }

    protected override Box BoundsIn(Matrix3x2 view)
    {
        var (min, max) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        for (var i = 0; i < paths.Count; i++)
        {
            foreach (var corner in paths[i])
            {
                var seen = Vector2.Transform(corner, view);
                (min, max) = (Vector2.Min(min, seen), Vector2.Max(max, seen));
            }
        }
        return min.X <= max.X ? new Box(min, max) : new Box(view.Translation, view.Translation);
    }

    protected override bool Covers(Vector2 point)
    {
        var isInside = false;
        for (var i = 0; i < paths.Count; i++)
        {
            if (paths[i].Length == 0) continue;
            var from = paths[i][^1];
            foreach (var to in paths[i])
            {
                if (CrossesRightOf(point, from, to)) isInside = !isInside;
                from = to;
            }
        }
        return isInside;
    }

    internal static bool CrossesRightOf(Vector2 point, Vector2 from, Vector2 to) =>
        from.Y > point.Y != to.Y > point.Y
        && point.X < from.X + (to.X - from.X) * (point.Y - from.Y) / (to.Y - from.Y);
}
