using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bookcase that is furniture.</summary>
public class TazuHolderMultiAreaDroppers_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderMultiAreaDroppers(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);
}

public class MultiAreaDropperEditModeHolderDirty(int behaviourID) : MultiAreaDropperHolderDirty(behaviourID);
