using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A camp fire: it is saved, and announces itself again and again while it burns, so that food laid on it later browns.</summary>
public sealed class ContinusFireEventTrigger_CB(ITazuUnit inner, int behaviourId) : FireStateTrigger_CB(inner, behaviourId)
{
    /// <summary>Ticks between two announcements.</summary>
    public const int TIME_RATE = 10;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        EachTick(() =>
        {
            if (SwitchState == ESwitchState.On && World.Current.Clock.Tick % TIME_RATE == 0) Announce();
        });
    }

    protected override void InitState() =>
        SwitchState = (ESwitchState)(State<ContinusFireTriggerCustomDirty>().switchState ?? Row.relatedIntVal);

    protected override void ClickHandle()
    {
        State<ContinusFireTriggerCustomDirty>().switchState = (int)SwitchState;
        Save();
    }
}

public class ContinusFireTriggerCustomDirty(int behaviourID) : FireTriggerCustomDirty(behaviourID);
