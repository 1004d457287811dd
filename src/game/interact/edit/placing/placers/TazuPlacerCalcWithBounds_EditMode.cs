using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the placers whose piece must fit its surface whole. What fits nowhere waits on the room's tray.</summary>
public abstract class TazuPlacerCalcWithBounds_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerCommon_EditMode(inner, behaviourId)
{
    protected const string BOUNDS_COL_NODE = "boundsCollider";

    /// <summary>The outline that must lie on a wall or a rug area. What stands on the floor may lack it.</summary>
    public PolygonShape? colBounds => field ??= View.Find(BOUNDS_COL_NODE)?.Get<PolygonShape>();

    /// <summary>A piece never glides further than this to a free spot: it would seem to have run away.</summary>
    protected const float FarthestSpot = 4;

    protected sealed override bool CheckInputCollider(List<DKValue<TazuIndex, RayHit>> hits, out Node? holdRoot)
    {
        if (SelfCheckInput(hits, out holdRoot)) return true;
        if (TazuHolderFloating_EditMode.CurFloatingHolder is not { } tray) return false;
        holdRoot = tray.SetPlacerOnHolder(this, HoldId.Polygon, View.Position, ifOrder: true, ifImmediately: true);
        ReorderScene();
        Send(Events.UPDATE_EDIT_BORDER_STATE, new(UnitIndex, GenEditBorder_CB.EBorderState.Uavaliable));
        return true;
    }

    /// <summary>Puts the piece on a surface of its kind. False when it has no place there.</summary>
    protected virtual bool SelfCheckInput(List<DKValue<TazuIndex, RayHit>> hits, out Node? holdRoot) =>
        base.CheckInputCollider(hits, out holdRoot);
}
