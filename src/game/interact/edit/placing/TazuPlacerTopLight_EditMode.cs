using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A lamp or decoration that hangs from the ceiling's rail. Let go anywhere else, it falls.</summary>
public sealed class TazuPlacerTopLight_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerCommon_EditMode(inner, behaviourId)
{
    protected override bool CanGoTo(TazuHolderDecorator holder, DKValue<TazuIndex, RayHit> hit) =>
        holder is TazuHolderSceneLight_EditMode && base.CanGoTo(holder, hit);
}
