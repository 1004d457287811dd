using System.Numerics;
using System.Runtime.InteropServices;

namespace QuorrinWorld.Engine;

/// <summary>A round stroke through any number of points.</summary>
public sealed class Line : Renderer
{
    // Up to this bend two pieces share their corners; at a sharper one each ends by itself, under a round dot.
    const float LeastCosineOfGentleBend = 0.8f;

    // A dot's middle column, stretched along a piece, has the same soft edges as its round ends.
    static readonly Box MiddleOfDot = new(new Vector2(0.5f, 0), new Vector2(0.5f, 1));

    public List<Vector2> Points { get; private set; } = [];

    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; } = 0.1f;

    public Color Color { get; set; } = Color.White;

    /// <summary>Points are places in the world instead of places at the node.</summary>
    public bool InWorldSpace { get; set; } = true;

    protected override Material DefaultMaterial => Material.Line;

    Matrix3x2 Pose => InWorldSpace ? Matrix3x2.Identity : Node.ToWorld;

    public override Box Bounds =>
        Box.Around(CollectionsMarshal.AsSpan(Points)).Grown(Math.Max(StartWidth, EndWidth) / 2).Under(Pose);

    public override void Read(Settings settings)
    {
        base.Read(settings);
        if (settings.Has("path")) Points.AddRange(settings.Paths("path")[0]);
        StartWidth = EndWidth = settings.Length("wide", StartWidth);
        EndWidth = settings.Length("end", EndWidth);
        Color = settings.Color("color", Color.White);
        InWorldSpace = settings.Has("world");
    }

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Line)base.CopyFor(node);
        copy.Points = [.. Points];
        return copy;
    }

    protected internal override void Paint(DrawList list)
    {
        if (Points.Count == 0) return;
        var pose = Pose;
        var dot = World.Drawing.Brushes.Dot(Math.Max(StartWidth, EndWidth) / UnitsPerPixel);
        AddDot(list, dot, 0, pose);

        var (left, right) = (Vector2.Zero, Vector2.Zero);
        var isJoined = false;
        for (var i = 1; i < Points.Count; i++)
        {
            var (from, to) = (Points[i - 1], Points[i]);
            if (from == to) continue;
            var side = Side(from, to);
            if (!isJoined) (left, right) = (from + side * HalfWidth(i - 1), from - side * HalfWidth(i - 1));

            var nextSide = i + 1 < Points.Count && Points[i + 1] != to ? Side(to, Points[i + 1]) : Vector2.Zero;
            isJoined = Vector2.Dot(side, nextSide) >= LeastCosineOfGentleBend;
            var edge = isJoined ? (side + nextSide) / (1 + Vector2.Dot(side, nextSide)) : side;
            var (nextLeft, nextRight) = (to + edge * HalfWidth(i), to - edge * HalfWidth(i));

            list.Add(dot, MiddleOfDot, Vector2.Transform(right, pose), Vector2.Transform(nextRight, pose),
                Vector2.Transform(nextLeft, pose), Vector2.Transform(left, pose), Color);
            if (!isJoined) AddDot(list, dot, i, pose);
            (left, right) = (nextLeft, nextRight);
        }
    }

    float HalfWidth(int point) => float.Lerp(StartWidth, EndWidth, point / Math.Max(1f, Points.Count - 1)) / 2;

    /// <summary>A step of length 1 to the left of the way from one point to another.</summary>
    static Vector2 Side(Vector2 from, Vector2 to)
    {
        var way = Vector2.Normalize(to - from);
        return new Vector2(-way.Y, way.X);
    }

    void AddDot(DrawList list, Picture dot, int point, in Matrix3x2 pose) =>
        list.Add(dot, Box.Around(Points[point], new Vector2(HalfWidth(point) * 2)), pose, Color);
}
