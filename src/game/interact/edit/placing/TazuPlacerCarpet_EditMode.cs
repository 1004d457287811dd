using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A rug. Let go beside the rug area, it glides to the nearest spot there.</summary>
[Needs<PolygonShape>(BOUNDS_COL_NODE)]
public class TazuPlacerCarpet_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerCalcWithBounds_EditMode(inner, behaviourId);
