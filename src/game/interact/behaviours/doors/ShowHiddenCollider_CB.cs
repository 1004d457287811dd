using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>What lies behind a door: no finger reaches it until the door is open.</summary>
public sealed class ShowHiddenCollider_CB(ITazuUnit inner, int behaviourId) : AbsDoorStateReceiver_CB(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTruckDoor(ZRGameEvent.TRIGGER_TRUCK_DOOR_START_OPEN, ESwitchState.On);
        OnTruckDoor(ZRGameEvent.TRIGGER_TRUCK_DOOR_CLOSED, ESwitchState.Off);
    }

    void OnTruckDoor(EventId id, ESwitchState state) => On<int>(id, door =>
    {
        if (door == Row.relatedIntVal) TriggerState(state);
    });

    protected override void TriggerState(ESwitchState state)
    {
        foreach (var shape in View.GetAllBelow<TouchShape>()) shape.Enabled = state == ESwitchState.On;
    }
}
