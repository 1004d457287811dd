/*
 * Draws a stroke as a strip of four-cornered pieces, all cut from one picture of a round dot.
 * Points come from Read or are put into the list by other code, and Thin can drop those that
 * hardly bend the stroke. Paint walks them once, carrying the last two corners from piece to
 * piece, and takes the corners to world space through Pose. DriedLines uses the same points and
 * pose to paint a finished line into its bitmap.
 */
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
    /// <summary>
    /// From the dot's centre to its rim; AddEnd turns it to face outwards at either end.
    /// </summary>
    static readonly Box HalfOfDot = new(new Vector2(0.5f, 0), Vector2.One);

    public List<Vector2> Points { get; private set; } = [];

    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; } = 0.1f;

    public Color Color { get; set; } = Color.White;

    /// <summary>Whether the points are in world space instead of the node's.</summary>
    public bool InWorldSpace { get; set; } = true;

    /// <summary>Whether the line removes older lines instead of adding a colour.</summary>
    internal bool Erases => Material.Shader == Shader.Eraser;

    protected override Material DefaultMaterial => Material.Line;

    internal Matrix3x2 Pose => InWorldSpace ? Matrix3x2.Identity : Node.ToWorld;

    /// <summary>
    /// Grown before the pose is applied, so that a scaled node scales the half width too.
    /// </summary>
    public override Box Bounds =>
        Box.Around(CollectionsMarshal.AsSpan(Points)).Grown(Math.Max(StartWidth, EndWidth) / 2).Under(Pose);

    public override void Read(Settings settings)
    {
        base.Read(settings);
        // Takes the first path only, and appends it to the points already there.
        if (settings.Has("path")) Points.AddRange(settings.Paths("path")[0]);
        StartWidth = EndWidth = settings.Length("wide", StartWidth);
        // Falls back to the width just read: "wide" alone gives an even stroke, "end" makes it
        // taper.
        EndWidth = settings.Length("end", EndWidth);
        Color = settings.Color("color", Color.White);
        // Without "world" the points are in the node's space, whereas a line made in code starts
        // out in world space.
        InWorldSpace = settings.Has("world");
        if (settings.Has("erases")) Material = Material.Eraser;
    }

    /// <summary>Drops the points without which the line bends by no more than this distance.</summary>
    public void Thin(float distance)
    {
        if (Points.Count < 3) return;
        var isNeeded = new bool[Points.Count];
        isNeeded[0] = isNeeded[^1] = true;
        // Each span is split at its farthest point if that lies beyond the distance. With (0, 0),
        // (1, 0.1), (2, 0) and a distance of 0.2, the middle point is only 0.1 away and goes.
        var spans = new Stack<(int First, int Last)>([(0, Points.Count - 1)]);
        while (spans.TryPop(out var span))
        {
            var (farthest, bend) = (0, distance);
            for (var i = span.First + 1; i < span.Last; i++)
            {
                var away = DistanceToPiece(Points[i], Points[span.First], Points[span.Last]);
                if (away > bend) (farthest, bend) = (i, away);
            }
            // 0 means that none was found, since i starts at 1 or later.
            if (farthest == 0) continue;
            isNeeded[farthest] = true;
            spans.Push((span.First, farthest));
            spans.Push((farthest, span.Last));
        }
        Points = [.. Points.Where((_, i) => isNeeded[i])];
    }

    static float DistanceToPiece(Vector2 point, Vector2 from, Vector2 to)
    {
        var way = to - from;
        // In a closed stroke the first and last points coincide; the distance is then the one to
        // that point, without dividing by zero.
        var part = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(point, from + way * part);
    }

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Line)base.CopyFor(node);
        // A list of its own, so that points added to one line don't turn up in the other.
        copy.Points = [.. Points];
        return copy;
    }

    protected internal override void Paint(DrawList list)
    {
        if (Points.Count == 0) return;
        var pose = Pose;
        var dot = World.Drawing.Brushes.Dot(Math.Max(StartWidth, EndWidth) / UnitsPerPixel * World.Screen.PaintedScale);
        var rim = Brushes.Rim(dot) / 2;

        var (left, right) = (Vector2.Zero, Vector2.Zero);
        var (isBegun, isJoined) = (false, false);
        for (var i = 1; i < Points.Count; i++)
        {
            var (from, to) = (Points[i - 1], Points[i]);
            // A piece without length has no direction: normalizing it would give NaN corners.
            if (from == to) continue;
            var side = Side(from, to);
            var (start, end) = (Width(i - 1) * rim, Width(i) * rim);
            if (!isJoined) (left, right) = (from + side * start, from - side * start);
            if (!isBegun) AddEnd(from, -side * start);
            isBegun = true;

            var next = NextAfter(i);
            var nextSide = next < Points.Count ? Side(to, Points[next]) : Vector2.Zero;
            // After the last point nextSide is zero, so the product is 0 and the piece ends
            // square.
            isJoined = Vector2.Dot(side, nextSide) >= LeastCosineOfGentleBend;
            // Lengthens the shared corner so that both pieces keep their width: at a cosine of 0.8
            // by √3.6 / 1.8, about 1.05.
            var edge = isJoined ? (side + nextSide) / (1 + Vector2.Dot(side, nextSide)) : side;
            var (nextLeft, nextRight) = (to + edge * end, to - edge * end);
            Add(MiddleOfDot, right, nextRight, nextLeft, left);
            if (next == Points.Count) AddEnd(to, side * end);
            else if (!isJoined) AddDot(to, end);
            (left, right) = (nextLeft, nextRight);
        }
        // No piece was drawn, because there is one point or all coincide.
        if (!isBegun) AddDot(Points[0], Width(0) * rim);

        void AddEnd(Vector2 point, Vector2 side)
        {
            // A clockwise quarter turn: for a piece going right, side (0, 1) gives (1, 0),
            // forwards. The start passes its side negated and gets (-1, 0).
            var outwards = new Vector2(side.Y, -side.X);
            Add(HalfOfDot, point - side, point - side + outwards, point + side + outwards, point + side);
        }

        void AddDot(Vector2 point, float radius) => list.Add(dot, Box.Around(point, new Vector2(radius * 2)), pose, Color);

        void Add(in Box part, Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
            list.Add(dot, part, InWorld(a), InWorld(b), InWorld(c), InWorld(d), Color);

        Vector2 InWorld(Vector2 point) => Vector2.Transform(point, pose);
    }

    /// <summary>The index of the next point that differs from this one.</summary>
    int NextAfter(int point)
    {
        var next = point + 1;
        while (next < Points.Count && Points[next] == Points[point]) next++;
        return next;
    }

    /// <summary>
    /// Tapers by index, not by length along the stroke; Max keeps a single point from dividing by
    /// zero.
    /// </summary>
    float Width(int point) => float.Lerp(StartWidth, EndWidth, point / Math.Max(1f, Points.Count - 1));

    /// <summary>The unit normal to the left of a segment.</summary>
    static Vector2 Side(Vector2 from, Vector2 to)
    {
        var way = Vector2.Normalize(to - from);
        return new Vector2(-way.Y, way.X);
    }
}
