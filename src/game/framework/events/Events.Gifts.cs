using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Passes with a present a day, gifts that are earned, and the robots that bring them.
public static partial class Events
{
    /// <summary>From a pass window each time it is shown: the activity that the child begins. Heard by its saved record.</summary>
    public static readonly GameEvent<int> USER_BEGIN_TAZUACTIVITY = new(ZRGameEvent.USER_BEGIN_TAZUACTIVITY);

    /// <summary>
    /// From <see cref="ContinusGamePassActivity"/> when the day has changed: the activity, and the days since the child has begun it.
    /// Heard by its saved record and its window.
    /// </summary>
    public static readonly GameEvent<DKValue<int, int>> UPDATE_CONTINUSGAMEPASS_MILESTONE_INDEX =
        new(ZRGameEvent.UPDATE_CONTINUSGAMEPASS_MILESTONE_INDEX);

    /// <summary>From a pass window: the activity, and the reward that the child has tapped. Heard by the activity.</summary>
    public static readonly GameEvent<DKValue<int, int>> TRY_RECEIVE_CONTINUS_GAMEPASS_ACTIVITY_PROFIT =
        new(ZRGameEvent.TRY_RECEIVE_CONTINUS_GAMEPASS_ACTIVITY_PROFIT);

    /// <summary>From the activity: itself, and the reward that the child has now. Heard by its saved record.</summary>
    public static readonly GameEvent<DKValue<int, int>> CONTINUSGAMEPASS_RECEIVE_PROFIT =
        new(ZRGameEvent.CONTINUSGAMEPASS_RECEIVE_PROFIT);

    /// <summary>From the activity, when all that is noted: the reward. Heard by the pass windows, which show it.</summary>
    public static readonly GameEvent<int> CONTINUS_GAMEPASS_ACTIVITY_PROFIT_RECEIVED =
        new(ZRGameEvent.CONTINUS_GAMEPASS_ACTIVITY_PROFIT_RECEIVED);

    /// <summary>From <see cref="ContinusGamePassActivity"/>: the gift to hand out. Heard by <see cref="CommonGiftManager"/>.</summary>
    public static readonly GameEvent<int> TRY_RECEIVE_COMMON_GIFT = new(ZRGameEvent.TRY_RECEIVE_COMMON_GIFT);

    /// <summary>
    /// The answer to <see cref="TRY_RECEIVE_COMMON_GIFT"/>: the gift, and whether it was handed out.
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
