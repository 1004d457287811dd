using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A figure that only pretends to eat: food that is held to its mouth is gone in a puff, and lies where it came from.</summary>
[Needs(ROLLBACK_NODE)]
public sealed class HumanFoodRollback_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const string ROLLBACK_NODE = "fakemouse";

    /// <summary>How near to the mouth food is eaten.</summary>
    public const float ROLLBACK_RANGE_THRESHOLD = 0.35f;

    public Node RollbackNode => field ??= Find(ROLLBACK_NODE);

    public override void InitBehaviour() => On(Events.DRAGGER_MOVING, Taste);

    void Taste(TazuIndex carried)
    {
        if (TazuInteractManager.Instance.UnitOf(carried.InsId) is not { } food) return;
        var place = food.UnitView.TrsTazu.Position;
        if (Vector2.Distance(place.AsVector2(), RollbackNode.Position.AsVector2()) > ROLLBACK_RANGE_THRESHOLD) return;
        if (food.GetTargetBehaviourDecorator<TazuPlacerRoleRelated>() is not { ifEatable: true }) return;
        Puff(place);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, carried);
    }
}
