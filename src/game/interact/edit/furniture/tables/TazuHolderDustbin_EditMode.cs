using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bin that is furniture.</summary>
public class TazuHolderDustbin_EditMode(ITazuUnit inner, int behaviourId) : TazuHolderDustbin(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);
}
