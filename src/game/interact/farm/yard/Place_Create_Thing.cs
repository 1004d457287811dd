using System.Diagnostics.CodeAnalysis;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A farm good that may multiply. It goes only onto the farm's ground, into the pen, and into holders that list it.</summary>
[Reads("leaves", nameof(tazuPlacerBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class Place_Create_Thing(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    /// <summary>The unit row that goes wherever other things go.</summary>
    const int Exempt = 32210;

    protected override bool GetHolderFilterCondition(
        TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> hit, [NotNullWhen(true)] out TazuHolderDecorator? holder)
    {
        if (UnitIndex.Uid == Exempt) return base.GetHolderFilterCondition(placer, hit, out holder);
        holder = TazuHolderDecorator.AllHolders.Find(other => other.TriggerInfo.TriggerCollider == hit.value.Shape && IsForGoods(other));
        return holder != null;
    }

    bool IsForGoods(TazuHolderDecorator holder) =>
        holder is TazuHolderFarmGroud or TazuHolderBigAnimal || holder.ValidUnitDict.ContainsKey(UnitIndex.Uid);
}
