using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>How a path runs between its points.</summary>
public enum PathKind
{
    Straight,

    /// <summary>A curve that runs smoothly through every point.</summary>
    CatmullRom,
}

/// <summary>A path through points, sampled by distance so that a tween moves along it evenly.</summary>
public sealed class Track
{
    const int StepsOfACurve = 16;

    readonly Vector3[] steps;
    readonly float[] walked;    // path length up to each sample

    public Track(ReadOnlySpan<Vector3> points, PathKind kind)
    {
        steps = kind == PathKind.Straight ? points.ToArray() : Curve(points);
        walked = new float[steps.Length];
        for (var i = 1; i < steps.Length; i++) walked[i] = walked[i - 1] + Vector3.Distance(steps[i - 1], steps[i]);
    }

    public float Length => walked[^1];

    /// <summary>The position at a fraction of the path's length.</summary>
    public Vector3 At(float part)
    {
        if (part >= 1) return steps[^1];
        var distance = part * Length;
        var next = Array.BinarySearch(walked, distance);
        if (next < 0) next = ~next;
        if (next == 0 || next == steps.Length) return steps[0];
        var span = walked[next] - walked[next - 1];
        return span == 0 ? steps[next] : Vector3.Lerp(steps[next - 1], steps[next], (distance - walked[next - 1]) / span);
    }

    static Vector3[] Curve(ReadOnlySpan<Vector3> points)
    {
        var steps = new Vector3[(points.Length - 1) * StepsOfACurve + 1];
        for (var i = 0; i < points.Length - 1; i++)
        {
            var (a, b) = (points[i], points[i + 1]);
            var before = i > 0 ? points[i - 1] : a + a - b;
            var after = i + 2 < points.Length ? points[i + 2] : b + b - a;
            for (var step = 0; step < StepsOfACurve; step++)
                steps[i * StepsOfACurve + step] = Between(before, a, b, after, step / (float)StepsOfACurve);
        }
        steps[^1] = points[^1];
        return steps;
    }

    /// <summary>The spline between a and b; the tangent at each of them is parallel to the line through its neighbours.</summary>
    static Vector3 Between(Vector3 before, Vector3 a, Vector3 b, Vector3 after, float t)
    {
        var (leaving, arriving) = ((b - before) / 2, (after - a) / 2);
        var (t2, t3) = (t * t, t * t * t);
        return a * (2 * t3 - 3 * t2 + 1) + leaving * (t3 - 2 * t2 + t) + b * (3 * t2 - 2 * t3) + arriving * (t3 - t2);
    }
}

/// <summary>Tweens a node from its present position along a path.</summary>
sealed class Walk(Node node, Property<Node> place, Vector3[] points, PathKind kind, float seconds) : Tween(node, seconds)
{
    Track track = null!;

    private protected override void ReadStart() => track = new Track([place.Read(Owner!).AsVector3(), .. points], kind);

    private protected override void Show(int round, double at)
    {
        var part = Done(at);
        var shift = Loop == Loop.Incremental ? round * (track.At(1) - track.At(0)) : default;
        place.Write(Owner!, new Vector4(track.At(part) + shift, 0));
    }

    private protected override void ShowStart() => place.Write(Owner!, new Vector4(track.At(0), 0));
}
