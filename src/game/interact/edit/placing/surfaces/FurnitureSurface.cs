using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A surface of a room that takes one kind of furniture. Each piece stays exactly where its placer has put it, and what came later
/// is drawn in front.
/// </summary>
/// <typeparam name="TPlacer">The placer by which the right pieces are known.</typeparam>
public abstract class FurnitureSurface<TPlacer>(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
    where TPlacer : TazuPlacerDecoratorBase
{
    /// <summary>The surface's outline; its position in the room never changes.</summary>
    protected SurfaceOutline Outline => field ??= new(TriggerInfo.TriggerCollider);

    protected sealed override bool Wants(TazuPlacerDecoratorBase placer) => placer is TPlacer;

    public sealed override bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        placer is TPlacer piece && HasPlaceFor(piece, raycast);

    /// <summary>Whether a piece may stay where it was let go.</summary>
    protected virtual bool HasPlaceFor(TPlacer piece, DKValue<TazuIndex, RayHit> raycast) =>
        base.GetHolderFilterCondition(piece, raycast);

    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately) =>
        base.SetPointTypeHolderPlacerPos(placer, holdRoot, ifImmediately: true);

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately) =>
        base.SetPolygonTypeHolderPlacerPos(placer, holdRoot, worldpos, ifImmediately: true);

    /// <summary>The pieces in the order in which they came.</summary>
    protected override List<ITazuUnit> GetOrderedPlacers() => [.. HeldUnits];
}
