using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bed that is furniture, seen from its foot.</summary>
public class TazuHolderFloorBasedVerticalBed_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderVerticalBed(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);
}

public class FloorBasedVerticalBedEditModeHolderDirty(int behaviourID) : VerticalBedHolderDirty(behaviourID);
