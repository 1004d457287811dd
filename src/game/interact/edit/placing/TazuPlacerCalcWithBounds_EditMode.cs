using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the placers whose piece must fit its surface whole. What fits nowhere waits on the room's tray.</summary>
public abstract class TazuPlacerCalcWithBounds_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerCommon_EditMode(inner, behaviourId)
{
    public const string BOUNDS_COL_NODE = "boundsCollider";

    /// <summary>The outline that must lie on a wall or a rug area. Floor pieces may lack it.</summary>
    public PolygonShape? colBounds => field ??= View.Find(BOUNDS_COL_NODE)?.Get<PolygonShape>();
}
