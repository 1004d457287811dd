using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An oven's door. Shut, it lets the oven bake, and the red light blinks.</summary>
[Needs(ON_NAME, OFF_NAME, "redlight")]
public sealed class OvenDoor_CB(ITazuUnit inner, int behaviourId) : SpMaskDoorStateTrigger_CB(inner, behaviourId)
{
    const float BlinkTime = 1, OffTime = 0.01f;

    Sprite light = null!;
    Tween? mytweener;

    public override void InitBehaviour()
    {
        light = Find("redlight").GetOrAdd<Sprite>();
        base.InitBehaviour();
    }

    protected override void ChangeState(ESwitchState state)
    {
        base.ChangeState(state);
        mytweener?.Kill();
        mytweener = state == ESwitchState.Off
            ? light.FadeTo(1, BlinkTime).SetEase(Ease.Linear).Endless(Loop.Yoyo)
            : light.FadeTo(0, OffTime).SetEase(Ease.Linear);
        if (state == ESwitchState.Off) Send(Events.TRY_TO_OPEN_OVEN, new(TazuUnitCfg.id, state));
    }
}
