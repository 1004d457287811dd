using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A door with an open and a closed look: a tap changes it, and whoever follows it is told.</summary>
/// <remarks>
/// Its row has the state at first (1 open, 2 closed) and, if it is to be heard, two sounds: opening, closing. It tells
/// its first state while the scene is being built, so its followers stand before it there.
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
        OnTap(ClickDoorHadle);
        On(Events.ZHIZHEN_DIANTI_DOOR, ZhiZhenDoor);
        base.InitBehaviour();
    }

    protected ESwitchState FirstState => (ESwitchState)(State<DoorTriggerCustomDirty>().switchState ?? Row.relatedIntVal);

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

    /// <summary>The lift goes: its door closes.</summary>
    void ZhiZhenDoor(int doorUnit)
    {
        if (doorUnit == TazuUnitCfg.id && SwitchState == ESwitchState.On) ClickDoorHadle();
    }

    protected virtual void ClickDoorHadle()
    {
        SwitchState = SwitchState == ESwitchState.Off ? ESwitchState.On : ESwitchState.Off;
        if (Row.relatedIntVals is [var opening, var closing, ..]) PlaySound(SwitchState == ESwitchState.On ? opening : closing);
        State<DoorTriggerCustomDirty>().switchState = (int)SwitchState;
        Save();
    }
}

public class DoorTriggerCustomDirty(int behaviourID) : SwitchTriggerCustomDirty(behaviourID);
