using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>What lies behind a shutter: it is there from the moment the shutter begins to open until it has closed.</summary>
[ListensTo("door", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public sealed class TruckDoorReceiverShowHide_Firedepartment_CB(ITazuUnit inner, int behaviourId)
    : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        On(Events.TRIGGER_TRUCK_DOOR_START_OPEN, door => Show(door, isShown: true));
        On(Events.TRIGGER_TRUCK_DOOR_CLOSED, door => Show(door, isShown: false));
    }

    void Show(int door, bool isShown)
    {
        if (door == Row.relatedIntVal) View.Active = isShown;
    }
}
