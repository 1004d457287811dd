using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture with several lanes.</summary>
public class TazuHolderNAreaDropper_EditMode(ITazuUnit inner, int behaviourId) : TazuHolderNAreaDropper(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: IsDoor(hit.value.Shape));
}
