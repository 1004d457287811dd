namespace QuorrinWorld.Interact;

/// <summary>A baby's dragger: the baby is carried like a thing, and can be taken by a hand, like a friend.</summary>
public sealed class TazuDraggerBaby(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    public override EDraggerType DraggerType => EDraggerType.Baby;

    public override bool CheckDragActionTrigger(TazuGesture gesture) =>
        CanBeDragged && gesture.FirstCollider is { } shape && ((TazuRoleView)UnitView).MainBody.ColliderTypeDict.ContainsKey(shape);
}
