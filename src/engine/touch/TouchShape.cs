using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>An area that rays hit. Compared by reference.</summary>
public abstract class TouchShape : Component
{
    Vector2 offset;
    Box bounds;
    int? posedAt;    // pose version of the node that the bounds belong to

    /// <summary>Moves the whole shape, in the node's own units.</summary>
    public Vector2 Offset
    {
        get => offset;
        set { offset = value; Reshaped(); }
    }

    /// <summary>The shape's bounds in world space.</summary>
    public Box Bounds
    {
        get
        {
            if (posedAt != Node.PoseVersion)
            {
                bounds = BoundsIn(Matrix3x2.CreateTranslation(offset) * Node.ToWorld);
                posedAt = Node.PoseVersion;
            }
            return bounds;
        }
    }

    /// <summary>Whether the shape contains a world point, however its node is turned, scaled or mirrored.</summary>
    public bool Contains(Vector2 worldPoint) =>
        Bounds.Contains(worldPoint)
        && Matrix3x2.Invert(Node.ToWorld, out var toLocal)
        && Covers(Vector2.Transform(worldPoint, toLocal) - offset);

    /// <summary>The shape's bounds after a transform.</summary>
    protected abstract Box BoundsIn(Matrix3x2 view);

    /// <summary>Whether the shape contains a point in its own units, without the offset.</summary>
    protected abstract bool Covers(Vector2 point);

    /// <summary>Invalidates the cached bounds. Call this when the outline changes.</summary>
    protected void Reshaped() => posedAt = null;

    protected override void OnLive() => World.TouchShapes.Add(this);

    protected override void OnRest() => World.TouchShapes.Remove(this);

    protected internal override Component CopyFor(Node node)
    {
        var copy = (TouchShape)base.CopyFor(node);
        copy.Reshaped();
        return copy;
    }
}
