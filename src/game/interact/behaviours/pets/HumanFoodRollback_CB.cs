using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Somebody who belongs to the room and has a mouth, the node "fakemouse". Food that is let go before the face, which is the mouth's
/// touch shape, is gone in a puff, and lies where it came from. So is food that is carried right past the mouth.
/// </summary>
[Needs(ROLLBACK_NODE)]
[Needs<TouchShape>(ROLLBACK_NODE)]
public sealed class HumanFoodRollback_CB(ITazuUnit inner, int behaviourId) : Eater(inner, behaviourId)
{
    public const string ROLLBACK_NODE = "fakemouse";

    /// <summary>How near to the mouth food is eaten without being let go.</summary>
    public const float ROLLBACK_RANGE_THRESHOLD = 0.35f;

    public Node RollbackNode => field ??= Find(ROLLBACK_NODE);

    /// <summary>Whoever sits behind a shut door doesn't eat.</summary>
    bool IsThere => View.ActiveInTree && Sibling<DoorStateTrigger_CB>() is not { SwitchState: ESwitchState.Off };

    public override void InitBehaviour()
    {
        AtEnd(Living<HumanFoodRollback_CB>.Add(this));
        On(Events.DRAGGER_MOVING, Taste);
    }

    void Taste(TazuIndex carried)
    {
        if (TazuInteractManager.Instance.UnitOf(carried.InsId) is not { } food || !IsThere) return;
        var place = food.UnitView.TrsTazu.Position;
        if (Vector2.Distance(place.AsVector2(), RollbackNode.Position.AsVector2()) > ROLLBACK_RANGE_THRESHOLD) return;
        if (food.GetTargetBehaviourDecorator<TazuPlacerRoleRelated>() is { ifEatable: true }) Eat(food);
    }

    /// <summary>The one before whose face food is held, if any.</summary>
    public static HumanFoodRollback_CB? Facing(TazuPlacerRoleRelated food)
    {
        if (!food.ifEatable) return null;
        var middle = TazuHolderDecorator.BoundsOf(food).Center;
        return Living<HumanFoodRollback_CB>.All.Find(eater => eater.IsThere && eater.RollbackNode.Get<TouchShape>()!.Contains(middle));
    }

    public void Eat(ITazuUnit food)
    {
        Munch();
        Puff(food.UnitView.TrsTazu.Position);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, food.UnitIndex);
    }
}
