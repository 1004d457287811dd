using System.Diagnostics.CodeAnalysis;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the things that only stand on floors: released over a shelf, they fall past it.</summary>
public abstract class FloorsOnlyPlacer(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    protected override bool GetHolderFilterCondition(
        TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> hit, [NotNullWhen(true)] out TazuHolderDecorator? holder)
    {
        holder = TazuHolderDropperCatcherBase.AllDropperCathcer.Values
            .FirstOrDefault(floor => floor.TriggerInfo.TriggerCollider == hit.value.Shape);
        return holder != null;
    }
}
