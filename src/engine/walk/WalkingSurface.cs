using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// Floor for <see cref="WalkingAgent"/>s: the outlines of all polygon shapes on its node and below, also of those that are switched off.
/// An outline within another is a hole. No two outlines may cross.
/// </summary>
public sealed class WalkingSurface : Component, IConfigurable
{
    Ground? ground;
    int bakedAt;    // pose version of the node that the ground belongs to

    /// <summary>All who walk here at present.</summary>
    internal List<WalkingAgent> Agents { get; private set; } = [];

    internal Ground Ground
    {
        get
        {
            if (ground == null || bakedAt != Node.PoseVersion) Bake();
            return ground!;
        }
    }

    public void Read(Settings settings) { }

    /// <summary>Reads the outlines. Happens by itself before the first walk; call it when a shape has changed.</summary>
    public void Bake()
    {
        var shapes = Node.GetAllBelow<PolygonShape>(inactiveToo: true);
        ground = new Ground(shapes.SelectMany(shape => shape.Paths.Select(path => InWorld(shape, path))));
        bakedAt = Node.PoseVersion;
        if (ground.HasCrossingOutlines) Log.Error($"{Node}: outlines of a walking surface cross, which leaves gaps in the floor");
    }

    static Vector2[] InWorld(PolygonShape shape, Vector2[] path) =>
        [.. path.Select(corner => shape.Node.PointToWorld(corner + shape.Offset))];

    protected internal override Component CopyFor(Node node)
    {
        var copy = (WalkingSurface)base.CopyFor(node);
        (copy.ground, copy.Agents) = (null, []);
        return copy;
    }
}
