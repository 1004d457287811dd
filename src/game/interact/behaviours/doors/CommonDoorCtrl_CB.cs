using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A gate whose animator opens and closes it. It announces when it begins to open and when it has closed.</summary>
[Needs<Animator>("/")]
[Reads("open", nameof(tazuCustomBehaviourItem.relatedIntVal))]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public class CommonDoorCtrl_CB(ITazuUnit inner, int behaviourId) : AbsSwitchEventTrigger(inner, behaviourId)
{
    public const string ON_ANIM_NAME = "on", OPEN_ANIM_NAME = "open", OFF_ANIM_NAME = "off", CLOSE_ANIM_NAME = "close";

    Animator animator = null!;
    Routine? move;

    public override void InitBehaviour()
    {
        animator = Find<Animator>();
        InitNode();
        base.InitBehaviour();
        OnTap(OnClickHandle);
    }

    /// <summary>Hook for finding more nodes of the drawing.</summary>
    protected virtual void InitNode() { }

    protected override void InitState()
    {
        var isOpen = State<CommonDoorCtrlCustomDirty>().doorOpen ?? Row.relatedIntVal == 1;
        switchState = isOpen ? ESwitchState.On : ESwitchState.Off;
        animator.SetTrigger(isOpen ? ON_ANIM_NAME : OFF_ANIM_NAME);
        Send(isOpen ? Events.TRIGGER_TRUCK_DOOR_START_OPEN : Events.TRIGGER_TRUCK_DOOR_CLOSED, TazuUnitCfg.id);
    }

    /// <summary>Only a tap moves this door.</summary>
    protected override void ChangeState(ESwitchState state) { }

    void OnClickHandle()
    {
        if (move is { IsOver: false }) return;
        var opens = switchState == ESwitchState.Off;
        switchState = opens ? ESwitchState.On : ESwitchState.Off;
        State<CommonDoorCtrlCustomDirty>().doorOpen = opens;
        Save();
        PlaySound(Row.relatedIntVals.ElementAtOrDefault(opens ? 0 : 1));
        move = Run(opens ? Open() : Close());
    }

    IEnumerator Open()
    {
        Send(Events.TRIGGER_TRUCK_DOOR_START_OPEN, TazuUnitCfg.id);
        yield return animator.GoTo(OPEN_ANIM_NAME, until: ON_ANIM_NAME, part: 0);
    }

    IEnumerator Close()
    {
        yield return animator.GoTo(CLOSE_ANIM_NAME, until: OFF_ANIM_NAME, part: 0);
        Send(Events.TRIGGER_TRUCK_DOOR_CLOSED, TazuUnitCfg.id);
    }
}

/// <summary>Whether a door is open.</summary>
public class CommonDoorCtrlCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public bool? doorOpen;
}
