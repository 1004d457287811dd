using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Gifts that are earned, and the robots that bring them.
public static partial class Events
{
    /// <summary>From whoever hands out rewards: the gift that the child has earned. Heard by <see cref="CommonGiftManager"/>.</summary>
    public static readonly GameEvent<int> TRY_RECEIVE_COMMON_GIFT = new(ZRGameEvent.TRY_RECEIVE_COMMON_GIFT);

    /// <summary>
    /// The answer to <see cref="TRY_RECEIVE_COMMON_GIFT"/>: the gift, and whether it was handed out. Nobody hears it yet.
    /// </summary>
    public static readonly GameEvent<DKValue<int, EGiftHandleCode>> COMMON_GIFT_DISPATCH_FINISH =
        new(ZRGameEvent.COMMON_GIFT_DISPATCH_FINISH);

    /// <summary>
    /// The unit row of the robot that is to bring presents, and the unit rows of what is in them. Heard by
    /// <see cref="TazuHolderRobotSender"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, List<int>>> CREATE_PASS_GIFT = new(ZRGameEvent.CREATE_PASS_GIFT);

    /// <summary>From the floor before that robot, when the scene is loaded. Heard by <see cref="TazuHolderRobotSender"/>.</summary>
    public static readonly GameEvent<TazuHolderRoleFloor> REGISTER_STORAGE_CASE_FLOOR = new(ZRGameEvent.REGISTER_STORAGE_CASE_FLOOR);

    /// <summary>Somebody has been put down before that robot. Heard by <see cref="TazuHolderRobotSender"/>.</summary>
    public static readonly GameEvent SET_ROLE_ON_EXPRESS_SENDER_ROBOT = new(ZRGameEvent.SET_ROLE_ON_EXPRESS_SENDER_ROBOT);

    /// <summary>
    /// From a climbing shelf: the unit row of its wall, and itself. Heard by <see cref="ExpressGiftWallHolderManager_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, TazuHolderGiftWall>> EXPRESS_ADD_GIFT_WALL_HOLDER =
        new(ZRGameEvent.EXPRESS_ADD_GIFT_WALL_HOLDER);
}
