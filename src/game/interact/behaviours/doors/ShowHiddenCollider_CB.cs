using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A thing behind a door: no finger reaches it until the door is open.</summary>
public sealed class ShowHiddenCollider_CB(ITazuUnit inner, int behaviourId) : AbsDoorStateReceiver_CB(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTruckDoor(Events.TRIGGER_TRUCK_DOOR_START_OPEN, ESwitchState.On);
        OnTruckDoor(Events.TRIGGER_TRUCK_DOOR_CLOSED, ESwitchState.Off);
    }

    void OnTruckDoor(GameEvent<int> key, ESwitchState state) => On(key, door =>
    {
        if (door == Row.relatedIntVal) TriggerState(state);
    });

    protected override void TriggerState(ESwitchState state)
    {
        foreach (var shape in View.GetAllBelow<TouchShape>()) shape.Enabled = state == ESwitchState.On;
    }
}
