using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>One of the shelves that climb the gift wall for ever, with all that lies on them.</summary>
[SendsTo("wall", nameof(tazuHolderBehaviourItem.relatedIntVal))]
public sealed class TazuHolderGiftWall(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    /// <summary>Who moves the shelf; null when the row names no wall.</summary>
    public ExpressGiftWallHolderManager_CB? holderManager { get; internal set; }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        Send(Events.EXPRESS_ADD_GIFT_WALL_HOLDER, new(Row.relatedIntVal, this));
    }

    public override float OrderCondition() => holderManager?.GetOrderCondition(this) ?? base.OrderCondition();
}

/// <summary>What lies on the shelf, wherever that is.</summary>
public class ExpressGiftWallHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
