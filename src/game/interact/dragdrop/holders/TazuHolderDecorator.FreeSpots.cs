using System.Numerics;
using System.Reflection;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>Searching a floor for a spot where a piece of furniture overlaps no other.</remarks>
public abstract partial class TazuHolderDecorator
{
    /// <summary>The gap between two footprints.</summary>
    protected const float PLACE_POLICY_OFFSET = 0.03f;

    /// <summary>A point this near to a polygon's edge counts as inside.</summary>
    protected const float APPROACH_THRESHOLD = 0.002f;

    /// <summary>Which of several free spots is the best.</summary>
    public enum ECheckPolicy
    {
        [CheckPolicy(typeof(CheckPolicy_Default))] Default = 0,
        [CheckPolicy(typeof(CheckPolicy_YFirst))] Y_First = 1,
        [CheckPolicy(typeof(CheckPolicy_MostNearest))] Most_Nearest = 2,
    }

    /// <summary>Finds room for a piece of furniture where it was released, or else beside the other pieces.</summary>
    /// <param name="innerPolygons">Where the footprint's centre may be so that the whole footprint stays on the floor.</param>
    /// <param name="checkBounds">The footprint at the piece's present position.</param>
    /// <param name="tarPos">The world position for the piece's view.</param>
    public virtual bool TryFindPlaceAtEditFloor(
        ECheckPolicy policy, Vector2[] innerPolygons, TazuPlacerDecoratorBase placer, Box checkBounds, out Vector3 tarPos)
    {
        tarPos = default;
        var spot = checkBounds.Center;
        if (!CheckPointFitInPolygon(spot, innerPolygons)) spot = Point2PolygonLatestPos(innerPolygons, spot);
        var isFree = CheckBoundsFitAllPlacers(placer, Box.Around(spot, checkBounds.Size));
        if (!isFree && !TryFindPosBesideOthers(policy, placer, checkBounds, spot, innerPolygons, out spot)) return false;
        tarPos = new Vector3(placer.UnitView.TrsTazu.Position.AsVector2() + spot - checkBounds.Center, 0);
        return true;
    }

    /// <param name="tarpos">The centre of the chosen footprint.</param>
    protected virtual bool TryFindPosBesideOthers(
        ECheckPolicy policy, TazuPlacerDecoratorBase placer, Box checkbounds, Vector2 checkpos, Vector2[] innerPolygon, out Vector2 tarpos)
    {
        var spots = OtherFootprints(placer).SelectMany(other => SpotsBeside(other, checkbounds.Size / 2, checkpos.X)).ToList();
        spots.Add(checkpos with { Y = spots.Select(spot => spot.Y).DefaultIfEmpty().Min() });
        spots.Add(checkpos);
        var free = spots
            .Where(spot => CheckPointFitInPolygon(spot, innerPolygon))
            .Select(spot => Box.Around(spot, checkbounds.Size))
            .Where(footprint => CheckBoundsFitAllPlacers(placer, footprint));

        var ordered = PolicyOf(policy).CheckCondition(checkbounds, checkpos, free).ToList();
        tarpos = ordered.FirstOrDefault().Center;
        return ordered.Count > 0;
    }

    static ICheckPolicy PolicyOf(ECheckPolicy policy)
    {
        var named = typeof(ECheckPolicy).GetField(policy.ToString())!.GetCustomAttribute<CheckPolicyAttribute>()!;
        return (ICheckPolicy)Activator.CreateInstance(named.policy, policy)!;
    }

    /// <summary>The centres above, below, left and right of another footprint.</summary>
    static Vector2[] SpotsBeside(Box other, Vector2 halfSize, float x)
    {
        var (centre, distance) = (other.Center, halfSize + new Vector2(PLACE_POLICY_OFFSET));
        if (Math.Abs(centre.X - x) >= other.Size.X / 2) x = centre.X;
        return
        [
            new(x, other.Max.Y + distance.Y),
            new(x, other.Min.Y - distance.Y),
            new(other.Min.X - distance.X, centre.Y),
            new(other.Max.X + distance.X, centre.Y),
        ];
    }

    /// <summary>Whether a footprint overlaps none of the other pieces on this floor.</summary>
    protected virtual bool CheckBoundsFitAllPlacers(TazuPlacerDecoratorBase placer, Box tmpBounds) =>
        !OtherFootprints(placer).Any(other => other.Overlaps(tmpBounds));

    IEnumerable<Box> OtherFootprints(TazuPlacerDecoratorBase placer) => HeldUnits
        .Where(unit => unit.UnitIndex != placer.UnitIndex)
        .Select(unit => unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.Footprint)
        .OfType<Box>();

    protected virtual bool CheckPointFitInPolygon(Vector2 point, Vector2[] points) =>
        TazuInteractUtils.CheckPointFitInPolygon(point, points, APPROACH_THRESHOLD);

    protected virtual Vector2 Point2PolygonLatestPos(Vector2[] polygon, Vector2 curpos) =>
        TazuInteractUtils.Point2PolygonLatestPos(polygon, curpos);

    protected virtual Vector2[] GenerateInnerPolygon(Vector2[] polygon, Vector2 rectsize) =>
        TazuInteractUtils.GenerateInnerPolygon(polygon, rectsize);
}
