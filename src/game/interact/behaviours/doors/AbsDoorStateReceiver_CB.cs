using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of what follows a door: its row names the door's unit.</summary>
[ListensTo("door", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public abstract class AbsDoorStateReceiver_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => On(Events.TRIGGER_EVENT_DOOR_STATE, door =>
    {
        if (door.key == Row.relatedIntVal) TriggerState(door.value);
    });

    protected abstract void TriggerState(ESwitchState state);

    /// <summary>Follows only the door that stands in the same piece of furniture.</summary>
    protected void FollowDoorBeside() => On(Events.TRIGGER_SAMELAYER_EVENT_DOOR_STATE, door =>
    {
        if (door.key.Uid == Row.relatedIntVal && door.value1 == HeldBy) TriggerState(door.value2);
    });
}
