using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Moves a rug. A finger passes through one that is locked.</summary>
public sealed class TazuDraggerCarpet_EditMode(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId)
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);
}
