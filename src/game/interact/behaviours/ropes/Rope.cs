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

    /// <summary>How near the neighbours of a point may come to each other in a stiff rope, in links.</summary>
    const float TightestBend = 1.9f;

    /// <summary>How far the middle of a stiff rope hangs below its points: it bends even where they are pulled into a row.</summary>
    const float Slack = 0.4f;

    static readonly Vector2 FallPerStep = new(0, -Clock.TickLength);

    readonly RopeSegment[] ropeSegments;
    readonly float ropeSegLen;
    readonly bool isStiff;

    /// <summary>A rope that hangs straight down from a point.</summary>
    /// <param name="link">The distance between two points at rest.</param>
    /// <param name="isStiff">It bends in soft curves, as a hose does, and never folds.</param>
    public Rope(Vector2 top, int points, float link, bool isStiff = false)
    {
        (ropeSegLen, this.isStiff) = (link, isStiff);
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
        if (isStiff) SoftenBends();
    }

    /// <summary>Pushes the two neighbours of each point apart where they are too near. The pinned ends stay.</summary>
    void SoftenBends()
    {
        for (var i = 1; i < ropeSegments.Length - 3; i++)
        {
            var back = ropeSegments[i].posNow - ropeSegments[i + 2].posNow;
            var distance = back.Length();
            if (distance <= LeastDistance || distance >= TightestBend * ropeSegLen) continue;

            var push = back / distance * (TightestBend * ropeSegLen - distance) / 2;
            ropeSegments[i].posNow += push;
            ropeSegments[i + 2].posNow -= push;
        }
    }

    /// <summary>Makes a line show the rope, in the space of the line's node.</summary>
    public void Draw(Line line, float width)
    {
        line.InWorldSpace = false;
        line.StartWidth = line.EndWidth = width;
        line.Points.Clear();
        for (var i = 0; i < ropeSegments.Length; i++)
        {
            if (isStiff && i > 0) line.Points.Add(MiddleOfBend(i) - SlackAt(i - 0.5f));
            line.Points.Add(ropeSegments[i].posNow - SlackAt(i));
        }
    }

    Vector2 SlackAt(float i)
    {
        if (!isStiff) return Vector2.Zero;
        var way = i / (ropeSegments.Length - 1);
        return new(0, Slack * 4 * way * (1 - way));
    }

    /// <summary>Half-way from the point before, on a smooth curve through both and their neighbours: it rounds off a tight bend.</summary>
    Vector2 MiddleOfBend(int i)
    {
        var (from, to) = (ropeSegments[i - 1].posNow, ropeSegments[i].posNow);
        var (before, after) = (ropeSegments[Math.Max(i - 2, 0)].posNow, ropeSegments[Math.Min(i + 1, ropeSegments.Length - 1)].posNow);
        return (from + to) * (9 / 16f) - (before + after) / 16;
    }
}
