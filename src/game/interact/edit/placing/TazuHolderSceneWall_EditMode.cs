using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A wall on which pictures, shelves and clocks hang.</summary>
public class TazuHolderSceneWall_EditMode : FurnitureSurface
{
    public TazuHolderSceneWall_EditMode(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        AtEnd(Living<TazuHolderSceneWall_EditMode>.Add(this));

    /// <summary>The walls of the room, oldest first.</summary>
    public static List<TazuHolderSceneWall_EditMode> AllWallBased => Living<TazuHolderSceneWall_EditMode>.All;

    protected override bool IsForMe(TazuPlacerDecoratorBase piece) =>
        piece.PlacerType is EPlacerType.WallBased_EditMode or EPlacerType.WallShelf_EditMode;

    public override bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        IsForMe(placer) && CheckPlacePos(placer);

    /// <summary>Whether a piece hangs on this wall with all four corners.</summary>
    public virtual bool CheckPlacePos(TazuPlacerDecoratorBase wallunit)
    {
        var (min, max) = SurfaceOutline.BoundsOf(wallunit);
        Vector2[] corners = [min, new(max.X, min.Y), max, new(min.X, max.Y)];
        return corners.All(corner => CheckPointFitInPolygon(corner, Outline.Corners));
    }
}

public class WallBaseEditModeHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
