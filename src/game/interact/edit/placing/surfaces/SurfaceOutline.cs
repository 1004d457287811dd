using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The outline of a floor, a wall or a rug in world space, as it is now.</summary>
public sealed class SurfaceOutline
{
    public SurfaceOutline(TouchShape? shape)
    {
        if (shape is not PolygonShape { Paths: [{ Length: > 2 } path, ..] } polygon)
            throw new InvalidOperationException($"{shape?.Node} has no outline");
        Corners = Array.ConvertAll(path, corner => polygon.Node.PointToWorld(corner + polygon.Offset));
    }

    public Vector2[] Corners { get; }

    /// <summary>Where the middle of a box may be so that the whole box lies on the surface.</summary>
    public Vector2[] InnerFor(Box box, float sizeFactor = 1) => TazuInteractUtils.GenerateInnerPolygon(Corners, box.Size * sizeFactor);
}
