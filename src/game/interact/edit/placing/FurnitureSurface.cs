using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A surface of a room that takes one kind of furniture. Each piece stays exactly where its placer has put it, and what came later
/// is drawn in front.
/// </summary>
public abstract class FurnitureSurface(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    /// <summary>The surface's outline; its position in the room never changes.</summary>
    protected SurfaceOutline Outline => field ??= SurfaceOutline.Of(TriggerInfo.TriggerCollider);

    protected sealed override bool Wants(TazuPlacerDecoratorBase placer) => IsForMe(placer);

    /// <summary>Whether the piece is of the kind that belongs on this surface.</summary>
    protected abstract bool IsForMe(TazuPlacerDecoratorBase piece);

    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately) =>
        base.SetPointTypeHolderPlacerPos(placer, holdRoot, ifImmediately: true);

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately) =>
        base.SetPolygonTypeHolderPlacerPos(placer, holdRoot, worldpos, ifImmediately: true);

    /// <summary>The pieces in the order in which they came.</summary>
    protected override List<ITazuUnit> GetOrderedPlacers() => [.. HeldUnits];
}
