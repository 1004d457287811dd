using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture with room for one, such as an armchair.</summary>
public class TazuHolderFloorBasedRplacedOnce_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderReplacedOnce(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);
}

public class FloorBasedReplacedOnceEditModeHolderDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID);
