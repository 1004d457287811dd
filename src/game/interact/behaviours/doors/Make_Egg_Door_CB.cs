using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The lid of the egg machine: when it shuts, the lever goes down for a moment. An egg inside locks the lid.</summary>
[Needs(ON_NAME, OFF_NAME, "up", "down")]
public sealed class Make_Egg_Door_CB(ITazuUnit inner, int behaviourId) : DoorStateTrigger_CB(inner, behaviourId)
{
    const float DownFor = 2;

    Node up = null!, down = null!;

    public override void InitBehaviour()
    {
        (up, down) = (Find("up"), Find("down"));
        OnMyRow(Events.CHECK_COLLIDER, CheckCollider);
        base.InitBehaviour();
    }

    protected override void ChangeState(ESwitchState state)
    {
        ShowState(state);
        if (state != ESwitchState.Off) return;
        Run(PullLever());
        CanBeTouched(true);
    }

    IEnumerator PullLever()
    {
        (down.Active, up.Active) = (true, false);
        yield return Wait.Seconds(DownFor);
        (down.Active, up.Active) = (false, true);
    }

    void CheckCollider(bool isTouchable)
    {
        ChangeState(isTouchable ? ESwitchState.On : ESwitchState.Off);
        CanBeTouched(isTouchable);
    }

    void CanBeTouched(bool can)
    {
        foreach (var shape in View.GetAllBelow<TouchShape>()) shape.Enabled = can;
    }
}
