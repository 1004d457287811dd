using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>The pane of a vending machine. It keeps fingers off the goods, and tells the machine what lay under a tap.</summary>
[Reads("machine", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class VendingMachineSupermarketTrigger_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => OnTap(OnClickHandle);

    void OnClickHandle(TazuGesture gesture) => Send(Events.SUPERMARKET_VENDINGMACHINE_CLICK, new(Row.relatedIntVal, gesture.RaycastRes!));
}
