using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A picture, a mirror or another piece that hangs on a wall where the child lets it go.</summary>
[Needs<PolygonShape>(BOUNDS_COL_NODE)]
public class TazuPlacerWallBased_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerCalcWithBounds_EditMode(inner, behaviourId)
{
    protected override bool CanGoTo(TazuHolderDecorator holder, DKValue<TazuIndex, RayHit> hit) =>
        holder is TazuHolderSceneWall_EditMode && base.CanGoTo(holder, hit);

    /// <summary>Whether this piece refuses to hang beside another one. Pictures may overlap.</summary>
    public virtual bool IntersectWithOtherWallUnit(TazuPlacerWallBased_EditMode other) => false;
}
