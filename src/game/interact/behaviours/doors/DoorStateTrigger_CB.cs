using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A door with an open and a closed look: a tap toggles it, and its receivers follow.</summary>
/// <remarks>
/// The row has the initial state (1 open, 2 closed) and optionally two sounds: opening, closing. The door announces its
/// initial state while the scene is being built, so its receivers must come before it in the scene.
/// </remarks>
[Needs(ON_NAME, OFF_NAME)]
[Reads("state", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(ESwitchState))]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public class DoorStateTrigger_CB(ITazuUnit inner, int behaviourId) : AbsSwitchEventTrigger(inner, behaviourId)
{
    public const string ON_NAME = "on", OFF_NAME = "off";

    protected Node on = null!, off = null!;

    public override void InitBehaviour()
    {
        (on, off) = (Find(ON_NAME), Find(OFF_NAME));
        on.Active = off.Active = false;
        OnTap(OnClickHandle);
        OnMyRow(Events.ZHIZHEN_DIANTI_DOOR, ZhiZhenDoor);
        base.InitBehaviour();
    }

    /// <summary>Derived doors have record classes of their own; all of those derive from this one.</summary>
    SwitchTriggerCustomDirty Record => State<SwitchTriggerCustomDirty>();

    /// <summary>The saved state, or else the row's.</summary>
    protected ESwitchState FirstState => (ESwitchState)(Record.switchState ?? Row.relatedIntVal);

    protected override void InitState() => SwitchState = FirstState;

    protected override void ChangeState(ESwitchState state)
    {
        ShowState(state);
        TriggerDoorChangeEvent(state);
    }

    protected void ShowState(ESwitchState state)
    {
        switchState = state;
        on.Active = state == ESwitchState.On;
        off.Active = state == ESwitchState.Off;
    }

    protected virtual void TriggerDoorChangeEvent(ESwitchState state) =>
        Send(Events.TRIGGER_EVENT_DOOR_STATE, new(TazuUnitCfg.id, state));

    /// <summary>The lift's button closes the door that it names.</summary>
    protected virtual void ZhiZhenDoor()
    {
        if (SwitchState == ESwitchState.On) ClickDoorHadle();
    }

    protected virtual void OnClickHandle(TazuGesture gesture) => ClickDoorHadle();

    protected virtual void ClickDoorHadle()
    {
        SwitchState = SwitchState == ESwitchState.Off ? ESwitchState.On : ESwitchState.Off;
        OnClickFinish();
    }

    /// <summary>Plays the sound of the new state and saves it.</summary>
    protected virtual void OnClickFinish()
    {
        if (Row.relatedIntVals is [var opening, var closing, ..]) PlaySound(SwitchState == ESwitchState.On ? opening : closing);
        Remember();
    }

    protected void Remember()
    {
        Record.switchState = (int)SwitchState;
        Save();
    }
}

public class DoorTriggerCustomDirty(int behaviourID) : SwitchTriggerCustomDirty(behaviourID);
