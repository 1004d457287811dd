using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the behaviours that follow a door. The row names the door's unit.</summary>
[ListensTo("door", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public abstract class AbsDoorStateReceiver_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => On(Events.TRIGGER_EVENT_DOOR_STATE, TriggerDoorStateHandle);

    protected virtual void TriggerDoorStateHandle(int door, ESwitchState state)
    {
        if (CheckTriggerEvent(door)) TriggerState(state);
    }

    /// <summary>Whether a door's event is from the door that this receiver follows.</summary>
    protected virtual bool CheckTriggerEvent(int door) => door == Row.relatedIntVal;

    /// <summary>The followed door has announced its state.</summary>
    protected abstract void TriggerState(ESwitchState state);

    /// <summary>Call this in place of the base's <see cref="InitBehaviour"/> to follow only the door on the same holder.</summary>
    protected void FollowDoorBeside() => On(Events.TRIGGER_SAMELAYER_EVENT_DOOR_STATE, TriggerSameLayerDoorStateHandle);

    /// <param name="door">The door, the holder on which it sits, and its state.</param>
    protected virtual void TriggerSameLayerDoorStateHandle(TazuIndex door, TazuIndex holder, ESwitchState state)
    {
        if (door.Uid == Row.relatedIntVal && holder == HeldBy) TriggerState(state);
    }
}
