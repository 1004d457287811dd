using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The outline of a floor, a wall or a rug area in world space.</summary>
public sealed class SurfaceOutline(PolygonShape shape)
{
    public Vector2[] Corners { get; } = Array.ConvertAll(shape.Paths[0], corner => shape.Node.PointToWorld(corner + shape.Offset));

    /// <summary>Where the middle of a box may be so that the whole box lies on the surface.</summary>
    public Vector2[] InnerFor(Box box, float sizeFactor = 1) =>
        TazuInteractUtils.GenerateInnerPolygon(Corners, box.Size * sizeFactor);

    public static SurfaceOutline Of(TouchShape? shape) =>
        new(shape as PolygonShape ?? throw new InvalidOperationException("a surface needs a polygon"));

    /// <summary>What a rug or a wall piece must have room for.</summary>
    public static SurfaceOutline OfPiece(TazuPlacerDecoratorBase piece) => Of(BoundsShapeOf(piece));

    /// <inheritdoc cref="OfPiece"/>
    public static Box BoundsOf(TazuPlacerDecoratorBase piece) => BoundsShapeOf(piece)!.Bounds;

    static TouchShape? BoundsShapeOf(TazuPlacerDecoratorBase piece) => piece.UnitView.TrsTazu.Find("boundsCollider")?.Get<TouchShape>();
}
