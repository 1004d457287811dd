using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Somebody who belongs to the room and has a mouth, the node "fakemouse". Food that is carried right to the mouth is gone in a puff, and
/// lies where it came from.
/// </summary>
[Needs(ROLLBACK_NODE)]
public sealed class HumanFoodRollback_CB(ITazuUnit inner, int behaviourId) : Eater(inner, behaviourId)
{
    public const string ROLLBACK_NODE = "fakemouse";

    /// <summary>How near to the mouth the 0,0 of a food is eaten.</summary>
    public const float ROLLBACK_RANGE_THRESHOLD = 0.35f;

    public Node RollbackNode => field ??= Find(ROLLBACK_NODE);

    /// <summary>Whoever sits behind a shut door doesn't eat.</summary>
    bool IsThere => View.ActiveInTree && Sibling<DoorStateTrigger_CB>() is not { SwitchState: ESwitchState.Off };

    public override void InitBehaviour() => On(Events.DRAGGER_MOVING, Taste);

    void Taste(TazuIndex carried)
    {
        if (!HoverProbe.IsDue || !IsThere || TazuInteractManager.Instance.UnitOf(carried.InsId) is not { } food) return;
        var place = food.UnitView.TrsTazu.Position;
        if (Vector2.Distance(place.AsVector2(), RollbackNode.Position.AsVector2()) > ROLLBACK_RANGE_THRESHOLD) return;
        if (food.GetTargetBehaviourDecorator<TazuPlacerRoleRelated>() is not { ifEatable: true }) return;
        Munch();
        Puff(place);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, food.UnitIndex);
    }
}
