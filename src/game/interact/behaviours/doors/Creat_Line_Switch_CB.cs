namespace QuorrinWorld.Interact;

/// <summary>The switch that starts the wool machine.</summary>
public sealed class Creat_Line_Switch_CB(ITazuUnit inner, int behaviourId) : DoorStateTrigger_CB(inner, behaviourId)
{
    protected override void ChangeState(ESwitchState state)
    {
        ShowState(state);
        if (state == ESwitchState.On) Send(Events.CHECK_LINE, new(0, true));
        TriggerDoorChangeEvent(state);
    }
}
