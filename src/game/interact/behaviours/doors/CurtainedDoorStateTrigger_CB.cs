using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A curtain that is drawn open and shut. While it moves, taps are lost on it.</summary>
[Needs<Animator>("/"), Needs<SpriteMask>]
public sealed class CurtainedDoorStateTrigger_CB(ITazuUnit inner, int behaviourId) : SameLayerDoorTrigger_CB(inner, behaviourId)
{
    public const string ON_ANIM_NAME = "on", OFF_ANIM_NAME = "off", TURN_ON_ANIM_NAME = "turnon", TURN_OFF_ANIM_NAME = "turnoff";

    Animator animator = null!;
    SpriteMask smDoor = null!;
    bool isMoving;

    public override void InitBehaviour()
    {
        animator = View.Get<Animator>() ?? throw new InvalidOperationException("its drawing has no animator");
        smDoor = View.GetBelow<SpriteMask>(inactiveToo: true) ?? throw new InvalidOperationException("its drawing has no mask");
        base.InitBehaviour();
    }

    string Rest => SwitchState == ESwitchState.Off ? OFF_ANIM_NAME : ON_ANIM_NAME;

    protected override void BeginState()
    {
        switchState = FirstState;
        animator.SetTrigger(Rest);
        TriggerDoorChangeEvent(switchState);
    }

    protected override void ClickDoorHadle()
    {
        if (isMoving || InEditState) return;
        base.ClickDoorHadle();
        Run(Draw());
    }

    IEnumerator Draw()
    {
        isMoving = true;
        yield return Wait.Until(() => animator.State is not (TURN_ON_ANIM_NAME or TURN_OFF_ANIM_NAME));
        if (animator.State != Rest) animator.SetTrigger(SwitchState == ESwitchState.Off ? TURN_OFF_ANIM_NAME : TURN_ON_ANIM_NAME);
        yield return Wait.Until(() => animator.State == Rest);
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
