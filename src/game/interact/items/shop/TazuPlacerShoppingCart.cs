using System.Diagnostics.CodeAnalysis;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A thing on wheels that only stands on floors: released over a shelf, it falls past it.</summary>
public class TazuPlacerShoppingCart(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    protected override bool GetHolderFilterCondition(
        TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> hit, [NotNullWhen(true)] out TazuHolderDecorator? holder)
    {
        holder = TazuHolderDropperCatcherBase.AllDropperCathcer.Values
            .FirstOrDefault(floor => floor.TriggerInfo.TriggerCollider == hit.value.Shape);
        return holder != null;
    }
}
