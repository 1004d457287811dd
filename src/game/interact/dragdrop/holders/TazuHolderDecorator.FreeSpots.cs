using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>Where on a floor a piece of furniture has room.</remarks>
public abstract partial class TazuHolderDecorator
{
    /// <summary>Between two pieces of furniture.</summary>
    const float PLACE_POLICY_OFFSET = 0.03f;

    /// <summary>So near to an edge a point counts as inside.</summary>
    const float APPROACH_THRESHOLD = 0.002f;

    /// <summary>Which of several free spots is the best.</summary>
    public enum ECheckPolicy
    {
        /// <summary>The nearest.</summary>
        Default = 0,

        /// <summary>The one most straight below or above; of those the highest.</summary>
        Y_First = 1,

        /// <summary>The one farthest to the front.</summary>
        Most_Nearest = 2,
    }

    /// <summary>Finds room for a piece of furniture where it was let go, or else beside the others.</summary>
    /// <param name="innerPolygons">Where the middle of its footprint may be so that all of it stays on the floor.</param>
    /// <param name="checkBounds">Its footprint where it is now.</param>
    /// <param name="tarPos">Where it must stand.</param>
    public virtual bool TryFindPlaceAtEditFloor(ECheckPolicy policy, Vector2[] innerPolygons, TazuPlacerDecoratorBase placer, Box checkBounds, out Vector3 tarPos)
    {
        tarPos = default;
        var spot = checkBounds.Center;
        if (!CheckPointFitInPolygon(spot, innerPolygons)) spot = Point2PolygonLatestPos(innerPolygons, spot);
        if (!CheckBoundsFitAllPlacers(placer, Box.Around(spot, checkBounds.Size))
            && !TryFindPosBesideOthers(policy, placer, checkBounds, spot, innerPolygons, out spot)) return false;
        tarPos = new Vector3(placer.UnitView.TrsTazu.Position.AsVector2() + spot - checkBounds.Center, 0);
        return true;
    }

    protected virtual bool TryFindPosBesideOthers(ECheckPolicy policy, TazuPlacerDecoratorBase placer, Box checkbounds, Vector2 checkpos, Vector2[] innerPolygon, out Vector2 tarpos)
    {
        var spots = OtherFootprints(placer).SelectMany(other => SpotsBeside(other, checkbounds.Size / 2, checkpos.X)).ToList();
        spots.Add(checkpos with { Y = spots.Select(spot => spot.Y).DefaultIfEmpty().Min() });
        spots.Add(checkpos);
        var free = spots.Where(spot => CheckPointFitInPolygon(spot, innerPolygon) && CheckBoundsFitAllPlacers(placer, Box.Around(spot, checkbounds.Size)));
        var best = policy switch
        {
            ECheckPolicy.Y_First => free.OrderBy(spot => Math.Abs(checkpos.X - spot.X)).ThenByDescending(spot => spot.Y),
            ECheckPolicy.Most_Nearest => free.OrderBy(spot => spot.Y),
            _ => free.OrderBy(spot => Vector2.DistanceSquared(spot, checkpos)),
        };
        tarpos = best.FirstOrDefault();
        return best.Any();
    }

    /// <summary>Above, below, left and right of a piece.</summary>
    static Vector2[] SpotsBeside(Box other, Vector2 half, float x)
    {
        var middle = other.Center;
        if (Math.Abs(middle.X - x) >= other.Size.X / 2) x = middle.X;
        return
        [
            new(x, other.Max.Y + half.Y + PLACE_POLICY_OFFSET), new(x, other.Min.Y - half.Y - PLACE_POLICY_OFFSET),
            new(other.Min.X - half.X - PLACE_POLICY_OFFSET, middle.Y), new(other.Max.X + half.X + PLACE_POLICY_OFFSET, middle.Y),
        ];
    }

    /// <summary>Whether a footprint overlaps none of the pieces that stand here.</summary>
    protected virtual bool CheckBoundsFitAllPlacers(TazuPlacerDecoratorBase placer, Box tmpBounds) =>
        !OtherFootprints(placer).Any(other => other.Overlaps(tmpBounds));

    IEnumerable<Box> OtherFootprints(TazuPlacerDecoratorBase placer) => HeldUnits.Where(unit => unit.UnitIndex != placer.UnitIndex)
        .Select(unit => unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.Footprint).OfType<Box>();

    protected virtual bool CheckPointFitInPolygon(Vector2 point, Vector2[] points) => TazuInteractUtils.CheckPointFitInPolygon(point, points, APPROACH_THRESHOLD);

    protected virtual Vector2 Point2PolygonLatestPos(Vector2[] polygon, Vector2 curpos) => TazuInteractUtils.Point2PolygonLatestPos(polygon, curpos);

    protected virtual Vector2[] GenerateInnerPolygon(Vector2[] polygon, Vector2 rectsize) => TazuInteractUtils.GenerateInnerPolygon(polygon, rectsize);
}
