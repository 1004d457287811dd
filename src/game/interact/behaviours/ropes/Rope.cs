using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A point of a rope. Its speed is the way from where it was a step ago.</summary>
public struct RopeSegment(Vector2 place)
{
    public Vector2 posNow = place, posOld = place;
}

/// <summary>A hose, a cord: a chain of points that sags and swings between two ends, by Verlet integration.</summary>
public sealed class Rope
{
    const int ConstraintPasses = 50;

    /// <summary>Points nearer to each other than this have no direction.</summary>
    const float LeastDistance = 0.00001f;

    static readonly Vector2 FallPerStep = new(0, -Clock.TickLength);

    readonly RopeSegment[] ropeSegments;
    readonly float ropeSegLen;

    /// <summary>A rope that hangs straight down from a point.</summary>
    /// <param name="link">The distance between two points at rest.</param>
    public Rope(Vector2 top, int points, float link)
    {
        ropeSegLen = link;
        ropeSegments = new RopeSegment[points];
        for (var i = 0; i < points; i++) ropeSegments[i] = new RopeSegment(top - new Vector2(0, i * link));
    }

    /// <summary>Moves the rope on by one tick, with its first and last point pinned.</summary>
    public void Simulate(Vector2 first, Vector2 last)
    {
        foreach (ref var point in ropeSegments.AsSpan(1))
            (point.posOld, point.posNow) = (point.posNow, point.posNow + (point.posNow - point.posOld) + FallPerStep);
        for (var pass = 0; pass < ConstraintPasses; pass++) ApplyConstraint(first, last);
    }

    void ApplyConstraint(Vector2 first, Vector2 last)
    {
        ropeSegments[0].posNow = first;
        ropeSegments[^1].posNow = last;
        for (var i = 0; i < ropeSegments.Length - 1; i++)
        {
            var back = ropeSegments[i].posNow - ropeSegments[i + 1].posNow;
            var distance = back.Length();
            if (distance <= LeastDistance) continue;

            var change = back / distance * (distance - ropeSegLen);
            var ownShare = i == 0 ? 0 : 0.5f;
            ropeSegments[i].posNow -= change * ownShare;
            ropeSegments[i + 1].posNow += change * (1 - ownShare);
        }
    }

    /// <summary>Makes a line show the rope, in the space of the line's node.</summary>
    public void Draw(Line line, float width)
    {
        line.InWorldSpace = false;
        line.StartWidth = line.EndWidth = width;
        line.Points.Clear();
        foreach (var point in ropeSegments) line.Points.Add(point.posNow);
    }
}
