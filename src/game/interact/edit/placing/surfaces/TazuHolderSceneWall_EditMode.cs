using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A wall on which pictures, shelves and clocks hang.</summary>
public class TazuHolderSceneWall_EditMode : FurnitureSurface<TazuPlacerWallBased_EditMode>
{
    public TazuHolderSceneWall_EditMode(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        AtEnd(Living<TazuHolderSceneWall_EditMode>.Add(this));

    /// <summary>The walls of the room, oldest first.</summary>
    public static List<TazuHolderSceneWall_EditMode> AllWallBased => Living<TazuHolderSceneWall_EditMode>.All;

    protected override bool HasPlaceFor(TazuPlacerWallBased_EditMode piece, DKValue<TazuIndex, RayHit> raycast) => CheckPlacePos(piece);

    /// <summary>Whether a piece hangs on this wall with all four corners, and no piece that hangs here already minds.</summary>
    public virtual bool CheckPlacePos(TazuPlacerWallBased_EditMode wallunit)
    {
        var (min, max) = wallunit.colBounds!.Bounds;
        Vector2[] corners = [min, new(max.X, min.Y), max, new(min.X, max.Y)];
        return corners.All(corner => CheckPointFitInPolygon(corner, Outline.Corners))
            && !HeldUnits.Select(unit => unit.GetTargetBehaviourDecorator<TazuPlacerWallBased_EditMode>())
                .Any(other => other != null && wallunit.IntersectWithOtherWallUnit(other));
    }
}

public class WallBaseEditModeHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
