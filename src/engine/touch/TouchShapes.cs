using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Where a finger finds something. Compared by reference.</summary>
public abstract class TouchShape : Component
{
    /// <summary>Moves the whole shape, in the node's own units.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>What it covers in the world.</summary>
    public abstract Box Bounds { get; }

    /// <summary>Whether a point of the world lies in it, however it is turned, scaled or mirrored.</summary>
    public abstract bool Contains(Vector2 worldPoint);

    protected override void OnLive() => World.TouchShapes.Add(this);

    protected override void OnRest() => World.TouchShapes.Remove(this);
}

/// <summary>One or several closed outlines. Where two overlap is a hole.</summary>
public sealed class PolygonShape : TouchShape
{
    /// <summary>Corners in the node's own units. Replace a path as a whole to change it.</summary>
    public List<Vector2[]> Paths { get; set; } = [];

    public override Box Bounds => throw new NotImplementedException();
    public override bool Contains(Vector2 worldPoint) => throw new NotImplementedException();
}

public sealed class BoxShape : TouchShape
{
    public Vector2 Size { get; set; } = Vector2.One;

    public override Box Bounds => throw new NotImplementedException();
    public override bool Contains(Vector2 worldPoint) => throw new NotImplementedException();
}

/// <summary>One answer to a ray. The default value is an empty slot.</summary>
public readonly record struct RayHit(TouchShape? Shape, Vector2 Point, float Distance);

/// <summary>All live touch shapes of a world.</summary>
public sealed class TouchShapes
{
    internal void Add(TouchShape shape) => throw new NotImplementedException();
    internal void Remove(TouchShape shape) => throw new NotImplementedException();

    /// <summary>
    /// Fills <paramref name="hits"/> with the shapes under a point of the screen, nearest first and the youngest first
    /// among equals, empties the rest of it, and answers how many there are.
    /// </summary>
    public int Ray(Camera camera, Vector2 screenPoint, RayHit[] hits) => throw new NotImplementedException();

    /// <summary>The same straight down on a point of the world.</summary>
    public int At(Vector2 worldPoint, RayHit[] hits) => throw new NotImplementedException();
}
