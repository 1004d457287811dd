using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A fire that a tap lights and puts out. Its flames are the particles of its drawing.</summary>
[Reads("begins", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(ESwitchState))]
public class FireStateTrigger_CB(ITazuUnit inner, int behaviourId) : AbsSwitchEventTrigger(inner, behaviourId)
{
    List<Particles> pseff = [];

    /// <summary>Tells the present state.</summary>
    protected Action Announce { get; private set; } = null!;

    public override void InitBehaviour()
    {
        pseff = View.GetAllBelow<Particles>(inactiveToo: true);
        base.InitBehaviour();
        OnTap(OnClickHandle);
    }

    protected override void InitState() => SwitchState = (ESwitchState)Row.relatedIntVal;

    protected override void ChangeState(ESwitchState state)
    {
        switchState = state;
        foreach (var flames in pseff)
            if (state == ESwitchState.Off) flames.Stop();
            else flames.Play();
        Announce = Events.TRIGGER_EVET_FIRE_STATE.SenderOf(new(TazuUnitCfg.id, state));
        Announce();
    }

    protected virtual void OnClickHandle(TazuGesture gesture)
    {
        Toggle();
        ClickHandle();
    }

    /// <summary>Hook: a tap has changed the state.</summary>
    protected virtual void ClickHandle() { }
}

public class FireTriggerCustomDirty(int behaviourID) : SwitchTriggerCustomDirty(behaviourID);
