using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture on which each thing has a place of its own, such as a rack with hooks.</summary>
public class TazuHolderAreaDropperMultiPoints_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderAreaDropperMultiPoints(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);
}

public class AreaDropperMultiPointsEditModeHolderDirty(int behaviourID) : AreaDropperHolderMultiPointDirty(behaviourID);
