using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the things that only stand on floors: released over a shelf, they fall past it.</summary>
public abstract class FloorsOnlyPlacer(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    protected override bool CanGoTo(TazuHolderDecorator holder, DKValue<TazuIndex, RayHit> hit) =>
        holder is TazuHolderDropperCatcherBase && holder.TriggerInfo.TriggerCollider == hit.value.Shape;
}
