using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An apple tree: it takes nothing, and lets go of the fruit under a touch that is reported to it.</summary>
public sealed class TazuHolderClickDrop(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMyRow(Events.FRUIT_CLICK_DROP, TriggerUnitDropHandle);
    }

    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.Polygon;
        return false;
    }

    void TriggerUnitDropHandle(List<DKValue<TazuIndex, RayHit>> hits)
    {
        var fruit = hits.FindIndex(hit => ContainedUnits.ContainsKey(hit.key));
        if (fruit >= 0) Send(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, hits[fruit].key);
    }
}

/// <summary>Lies before the fruit of such a tree, and reports each touch to it.</summary>
[Reads("tree", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class Click_Drop_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => OnTouch(gesture => Send(Events.FRUIT_CLICK_DROP, new(Row.relatedIntVal, gesture.RaycastRes!)));
}
