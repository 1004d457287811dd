using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A lift door: a tap on either leaf slides both open or shut. Its animator has the states of a gate.</summary>
[Needs(Left, Right), Needs<TouchShape>(Left), Needs<TouchShape>(Right), Needs<Animator>]
[Reads("open", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public sealed class LiftDoor_FireDepartment_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Left = "lc", Right = "rc";

    Animator animator = null!;
    Routine? move;
    bool doorState;

    string Resting => doorState ? CommonDoorCtrl_CB.ON_ANIM_NAME : CommonDoorCtrl_CB.OFF_ANIM_NAME;

    public override void InitBehaviour()
    {
        animator = Find<Animator>();
        doorState = State<LiftDoorFireDepartmentCustomDirty>().doorState ?? Row.relatedIntVal == 1;
        animator.SetTrigger(Resting);
        OnTap(OnClickHandle, on: Find(Left));
        OnTap(OnClickHandle, on: Find(Right));
    }

    void OnClickHandle()
    {
        if (move is { IsOver: false }) return;
        State<LiftDoorFireDepartmentCustomDirty>().doorState = doorState = !doorState;
        Save();
        move = Run(Slide());
    }

    IEnumerator Slide()
    {
        yield return animator.GoTo(doorState ? CommonDoorCtrl_CB.OPEN_ANIM_NAME : CommonDoorCtrl_CB.CLOSE_ANIM_NAME, until: Resting);
    }
}

/// <summary>Whether the lift's door is open.</summary>
public class LiftDoorFireDepartmentCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public bool? doorState;
}
