using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture that stands on the floor, where its footprint overlaps no other.</summary>
[Needs<PolygonShape>(FLOOR_BOUNDS_NODE)]
public class TazuPlacerFloorBased_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerCalcWithBounds_EditMode(inner, behaviourId)
{
    public const string FLOOR_BOUNDS_NODE = "floorbounds";

    /// <summary>The outline of what the piece covers of the floor.</summary>
    public PolygonShape colFloorBounds => field ??= Find(FLOOR_BOUNDS_NODE).Get<PolygonShape>()!;

    public override Box? Footprint => colFloorBounds.Bounds;
}
