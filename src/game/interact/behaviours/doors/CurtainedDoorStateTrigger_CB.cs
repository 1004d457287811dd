using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A curtain that is drawn open and shut. While it moves, it ignores taps.</summary>
[Needs<Animator>("/"), Needs<SpriteMask>]
public class CurtainedDoorStateTrigger_CB(ITazuUnit inner, int behaviourId) : SameLayerDoorTrigger_CB(inner, behaviourId)
{
    public const string ON_ANIM_NAME = "on", OFF_ANIM_NAME = "off", TURN_ON_ANIM_NAME = "turnon", TURN_OFF_ANIM_NAME = "turnoff";

    Animator animator = null!;
    SpriteMask smDoor = null!;
    bool isMoving;

    /// <summary>The state that the animation has reached.</summary>
    ESwitchState preSwitchState;

    public override void InitBehaviour()
    {
        animator = View.Get<Animator>() ?? throw new InvalidOperationException("its drawing has no animator");
        smDoor = View.GetBelow<SpriteMask>(inactiveToo: true) ?? throw new InvalidOperationException("its drawing has no mask");
        base.InitBehaviour();
    }

    protected override void BeginState() => RealInitStateImmediately();

    /// <summary>Shows the initial state without the drawing movement.</summary>
    protected virtual void RealInitStateImmediately()
    {
        switchState = preSwitchState = FirstState;
        animator.SetTrigger(switchState == ESwitchState.Off ? OFF_ANIM_NAME : ON_ANIM_NAME);
        TriggerDoorChangeEvent(switchState);
    }

    protected override void ClickDoorHadle()
    {
        if (!isMoving) base.ClickDoorHadle();
    }

    protected override void ChangeState(ESwitchState state)
    {
        base.ChangeState(state);
        if (!isMoving) Run(Draw());
    }

    IEnumerator Draw()
    {
        isMoving = true;
        while (preSwitchState != SwitchState)
        {
            yield return Wait.Until(() => animator.State is not (TURN_ON_ANIM_NAME or TURN_OFF_ANIM_NAME));
            var target = SwitchState;
            var (movement, rest) = target == ESwitchState.Off ? (TURN_OFF_ANIM_NAME, OFF_ANIM_NAME) : (TURN_ON_ANIM_NAME, ON_ANIM_NAME);
            if (animator.State != rest) yield return animator.GoTo(movement, until: rest, part: 0);
            preSwitchState = target;
        }
        isMoving = false;
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        var order = smDoor.BackOrder = baseOrder + 2;
        foreach (var renderer in smDoor.Node.GetAllBelow<Renderer>(inactiveToo: true)) renderer.Order = ++order;
        smDoor.FrontOrder = order + 1;
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, smDoor.FrontOrder);
    }
}
