using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A farm good that may multiply. It goes only onto the farm's ground, into the pen, and into holders that list it.</summary>
[Reads("leaves", nameof(tazuPlacerBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class Place_Create_Thing(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    /// <summary>The unit row that goes wherever other things go.</summary>
    const int Exempt = 32210;

    protected override bool CanGoTo(TazuHolderDecorator holder, DKValue<TazuIndex, RayHit> hit) => UnitIndex.Uid == Exempt
        ? base.CanGoTo(holder, hit)
        : holder.TriggerInfo.TriggerCollider == hit.value.Shape && IsForGoods(holder);

    bool IsForGoods(TazuHolderDecorator holder) =>
        holder is TazuHolderFarmGroud or TazuHolderBigAnimal || holder.ValidUnitDict.ContainsKey(UnitIndex.Uid);
}
