using QuorrinWorld.Interact;

namespace QuorrinWorld;

// The wrapping table of the express office, and the robots that look after it.
public static partial class Events
{
    /// <summary>From a wrapping table, when its scene is ready. Heard by <see cref="FloorRobotCtrl_CB"/>.</summary>
    public static readonly GameEvent<TazuHolderPackGift> REGISTER_GIFT_PACK_HOLDER = new(ZRGameEvent.REGISTER_GIFT_PACK_HOLDER);

    /// <summary>To the wrapping table: a new paper, by its gift template. Heard by <see cref="TazuHolderPackGift"/>.</summary>
    public static readonly GameEvent<int> SEND_GIFT_PAPER = new(ZRGameEvent.SEND_GIFT_PAPER);

    /// <summary>
    /// From the wrapping table: something was wrapped in the paper of this gift template. Heard by
    /// <see cref="TazuHolderExpressRubbishFloor"/>.
    /// </summary>
    public static readonly GameEvent<int> TRY_GEN_GIFT_RUBBISH = new(ZRGameEvent.TRY_GEN_GIFT_RUBBISH);

    /// <summary>From the floor on which scraps lie, when its scene is ready. Heard by <see cref="TazuPlacerRobotCleaner"/>.</summary>
    public static readonly GameEvent<TazuHolderExpressRubbishFloor> REGISTER_EXPRESS_FLOOR = new(ZRGameEvent.REGISTER_EXPRESS_FLOOR);

    /// <summary>
    /// From the robot cleaner: it has moved among what lies on its floor. Heard by <see cref="TazuHolderExpressRubbishFloor"/>.
    /// </summary>
    public static readonly GameEvent REORDER_RUBBISH_FLOOR = new(ZRGameEvent.REORDER_RUBBISH_FLOOR);
}
