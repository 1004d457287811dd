using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture with a board to which things fall, such as a shelf.</summary>
public class TazuHolderAreaDropper_EditMode_WallBased(ITazuUnit inner, int behaviourId)
    : TazuHolderAreaDropper(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);
}

public class WallBasedAreaDropperEditModeHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
