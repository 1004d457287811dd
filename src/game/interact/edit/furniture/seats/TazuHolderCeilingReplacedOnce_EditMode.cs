using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture that hangs from the ceiling and has room for one, such as a swing.</summary>
public class TazuHolderCeilingReplacedOnce_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderReplacedOnce(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);
}
