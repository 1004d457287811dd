using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A sideboard that is furniture.</summary>
public class TazuHolderNAreaDropperWithDoor_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderNAreaDropperWithDoor(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: NotEditModeCanBeSelected(hit, hits), evenIfLocked: true);

    protected virtual bool NotEditModeCanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        base.CanBeSelected(hit, hits);
}

public class FloorBasedNAreaDropperWithdDoorEditModeHolderDirty(int behaviourID) : NAreaDropperWithDoorHolderDirty(behaviourID);
