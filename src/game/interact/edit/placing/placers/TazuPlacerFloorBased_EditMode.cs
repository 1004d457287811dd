using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture that stands on the floor. It glides to the nearest spot where its footprint overlaps no other.</summary>
[Needs<PolygonShape>(FLOOR_BOUNDS_NODE)]
public class TazuPlacerFloorBased_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerCalcWithBounds_EditMode(inner, behaviourId)
{
    const string FLOOR_BOUNDS_NODE = "floorbounds";

    TouchShape colFloorBounds => field ??= Find(FLOOR_BOUNDS_NODE).Get<PolygonShape>()!;

    public override Box? Footprint => colFloorBounds.Bounds;

    protected override bool SelfCheckInput(List<DKValue<TazuIndex, RayHit>> hits, out Node? holdRoot)
    {
        if (!InEditState) return base.SelfCheckInput(hits, out holdRoot);
        holdRoot = null;
        if (TazuHolderDropperCatcherBase_EditMode.AllEditFloors is not [var floor, ..]) return false;
        if (!floor.TryFindSpot(this, out var spot)) return false;
        if (Vector2.Distance(spot.AsVector2(), View.Position.AsVector2()) >= FarthestSpot) return false;
        holdRoot = floor.SetPlacerOnHolder(this, HoldId.Polygon, spot, ifOrder: true, ifImmediately: false);
        return true;
    }
}
