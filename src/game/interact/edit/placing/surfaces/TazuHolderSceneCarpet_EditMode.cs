using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The part of a room on which rugs can lie. One that came later lies on top.</summary>
[ShrinksArea]
public class TazuHolderSceneCarpet_EditMode : FurnitureSurface<TazuPlacerCarpet_EditMode>
{
    public TazuHolderSceneCarpet_EditMode(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        AtEnd(Living<TazuHolderSceneCarpet_EditMode>.Add(this));

    /// <summary>The rug areas of the room, oldest first.</summary>
    public static List<TazuHolderSceneCarpet_EditMode> AllCarpetsHolder => Living<TazuHolderSceneCarpet_EditMode>.All;

    protected override bool HasPlaceFor(TazuPlacerCarpet_EditMode piece, DKValue<TazuIndex, RayHit> raycast) => CheckCarpetPos(piece);

    /// <summary>Whether a rug lies on the area with its whole outline.</summary>
    public virtual bool CheckCarpetPos(TazuPlacerCarpet_EditMode carpet) =>
        new SurfaceOutline(carpet.colBounds).Corners.All(corner => TazuInteractUtils.IsPointInPolygon(corner, Outline.Corners));

    /// <summary>The spot on the area that is nearest to a rug.</summary>
    /// <returns>The world position for the rug's view, whose 0,0 is the middle of the rug.</returns>
    public virtual Vector3 GetPlacePointByCurPos(TazuPlacerCarpet_EditMode carpet)
    {
        var bounds = carpet.colBounds!.Bounds;
        var inner = GetCurPlacerInnerPolygon(carpet, bounds);
        var spot = CheckPointFitInPolygon(bounds.Center, inner)
            ? bounds.Center
            : Point2PolygonLatestPos(inner, carpet.UnitView.TrsTazu.Position.AsVector2());
        return new Vector3(spot, View.Position.Z);
    }

    /// <summary>Where the middle of a rug may be so that the whole rug lies on the area.</summary>
    public virtual Vector2[] GetCurPlacerInnerPolygon(TazuPlacerDecoratorBase placer, Box checkBounds, float sizeFactor = 1) =>
        Outline.InnerFor(checkBounds, sizeFactor);
}

public class CarpetEditModeHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
