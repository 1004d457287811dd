using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// Walks its node over a <see cref="WalkingSurface"/> to a destination, by the shortest way and round other agents. The node may be
/// moved meanwhile; the agent then goes on from there.
/// </summary>
public sealed class WalkingAgent : Component, IConfigurable
{
    /// <summary>How long an agent walks round others on one way, in seconds. Then it pushes through, so that everybody arrives.</summary>
    const float Patience = 4;

    List<Vector2> way = [];
    Vector2 leftAt;
    float patience;

    /// <summary>The floor; without one the agent stays where it is.</summary>
    public WalkingSurface? Surface
    {
        get;
        set
        {
            field?.Agents.Remove(this);
            field = value;
            if (IsLive) field?.Agents.Add(this);
        }
    }

    /// <summary>In units a second.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The room that the agent needs among others. Walls don't count: the surface's outlines say how near it may come.</summary>
    public float Radius { get; set; } = 0.5f;

    /// <summary>A stopped agent stands still, and keeps its destination.</summary>
    public bool IsStopped { get; set; }

    /// <summary>
    /// Where the agent walks to. A point outside the floor is replaced by the nearest one on it. The agent's own place when it has
    /// arrived, or when no way leads there.
    /// </summary>
    public Vector2 Destination
    {
        get => way.Count > 0 ? way[^1] : Place;
        set
        {
            patience = Patience;
            FindWay(value);
        }
    }

    /// <summary>The length of the rest of the way; exactly 0 after the arrival.</summary>
    public float RemainingDistance
    {
        get
        {
            var (sum, from) = (0f, Place);
            foreach (var point in way) (sum, from) = (sum + Vector2.Distance(from, point), point);
            return sum;
        }
    }

    Vector2 Place => Node.Position.AsVector2();

    /// <summary>In content: speed= in pixels a second, and radius=.</summary>
    public void Read(Settings settings) => (Speed, Radius) = (settings.Length("speed", Speed), settings.Length("radius", Radius));

    protected override void OnLive()
    {
        World.EachTick.Add(Step);
        Surface?.Agents.Add(this);
    }

    protected override void OnRest()
    {
        World.EachTick.Remove(Step);
        Surface?.Agents.Remove(this);
    }

    protected internal override Component CopyFor(Node node)
    {
        var copy = (WalkingAgent)base.CopyFor(node);
        copy.way = [];
        return copy;
    }

    void FindWay(Vector2 goal)
    {
        leftAt = Place;
        if (Surface == null) way.Clear();
        else Surface.Ground.FindWay(leftAt, goal, way);
    }

    void Step()
    {
        if (IsStopped || way.Count == 0) return;
        if (Place != leftAt) FindWay(way[^1]);
        var (place, step) = (Place, Speed * World.Clock.Delta);
        if (patience > 0 && StepAside(place, step) is { } aside)
        {
            patience -= World.Clock.Delta;
            MoveTo(aside);
            FindWay(way[^1]);
            return;
        }
        while (step > 0 && way.Count > 0)
        {
            var leg = Vector2.Distance(place, way[0]);
            if (leg > step) place += (way[0] - place) * (step / leg);
            else
            {
                place = way[0];
                way.RemoveAt(0);
            }
            step -= leg;
        }
        MoveTo(place);
        leftAt = Place;
    }

    /// <summary>A step round whoever stands in the way, always to the right, so that two who meet don't step to the same side.</summary>
    /// <returns>Null when nobody is in the way, or when there is no room beside him.</returns>
    Vector2? StepAside(Vector2 place, float step)
    {
        var nearest = Vector2.Zero;
        foreach (var other in Surface!.Agents)
        {
            var (between, room) = (other.Place - place, Radius + other.Radius);
            var isInTheWay = between.Length() < room && Vector2.Dot(between, way[0] - place) > 0;
            if (!isInTheWay || Vector2.Distance(other.Place, way[^1]) < room) continue;    // it stands at the destination
            if (nearest == Vector2.Zero || between.LengthSquared() < nearest.LengthSquared()) nearest = between;
        }
        if (nearest == Vector2.Zero) return null;
        var aside = place + Vector2.Normalize(new Vector2(nearest.Y, -nearest.X)) * step;
        return Surface.Ground.IsFree(place, aside) ? aside : null;
    }

    void MoveTo(Vector2 place) => Node.Position = new Vector3(place, Node.Position.Z);
}
