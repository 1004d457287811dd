/*
 * Settles a released rug through the base's search first, then at the nearest spot among the
 * carpet areas. If both fail, the base class's CheckInputCollider puts it on the floating tray,
 * when there is one.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A rug. Let go beyond the edge of the rug area, it glides to the nearest spot there.</summary>
[Needs<PolygonShape>(BOUNDS_COL_NODE)]
public sealed class TazuPlacerCarpet_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerCalcWithBounds_EditMode(inner, behaviourId)
{
    const float FADE_DURATION = 0.3f;

    protected override bool CanGoTo(TazuHolderDecorator holder, DKValue<TazuIndex, RayHit> hit) =>
        holder is TazuHolderSceneCarpet_EditMode && base.CanGoTo(holder, hit);

    protected override bool SelfCheckInput(List<DKValue<TazuIndex, RayHit>> hits, out Node? holdRoot)
    {
        if (base.SelfCheckInput(hits, out holdRoot)) return true;
        var from = View.Position;
        var spots = TazuHolderSceneCarpet_EditMode.AllCarpetsHolder.ConvertAll(area => (area, place: area.GetPlacePointByCurPos(this)));
        if (spots.Count == 0) return false;
        var (nearest, place) = spots.MinBy(spot => DistanceTo(spot.place));
        // Measured in X and Y from the release point: 4 is still accepted, 4.5 is not.
        if (DistanceTo(place) > FarthestSpot) return false;

        holdRoot = nearest.SetPlacerOnHolder(this, HoldId.Polygon, place, ifOrder: true, ifImmediately: true);
        ReorderScene();
        // SetPlacerOnHolder has already moved the rug, so its goal is read before the view returns
        // to the release point for the glide.
        var target = View.LocalPosition;
        View.Position = from;
        HeadFor(target, TazuInteractManager.Instance.AddTweenAtUnit(
            UnitIndex, View.MoveLocal(target, FADE_DURATION).SetEase(Ease.OutQuad)));
        return true;

        float DistanceTo(Vector3 spot) => Vector2.Distance(spot.AsVector2(), from.AsVector2());
    }
}
