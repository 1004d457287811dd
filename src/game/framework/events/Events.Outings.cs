using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// The island, the fire station and the amusement park.
public static partial class Events
{
    /// <summary>From a scroll: somebody has been put on it. Heard by <see cref="RoleScrollManager_CB"/>.</summary>
    public static readonly GameEvent FORESTISLAND_TRIGGER_ROLE_SCROLL = new(ZRGameEvent.FORESTISLAND_TRIGGER_ROLE_SCROLL);

    /// <summary>The egg that a finger has touched. Heard by <see cref="TazuPlacerEgg_ForestIsland"/>.</summary>
    public static readonly GameEvent<TazuIndex> FORESTISLAND_EGG_HATCH = new(ZRGameEvent.FORESTISLAND_EGG_HATCH);

    /// <summary>A fire's unit row and its state. Heard by <see cref="AbsFireStateRceiver_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, ESwitchState>> TRIGGER_EVET_FIRE_STATE = new(EGameEvent.TRIGGER_EVET_FIRE_STATE);

    /// <summary>
    /// The unit rows of the vessels that may be filled, and the touch shape of the one that is. Heard by
    /// <see cref="TazuDraggerWaterContainer"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<List<int>, TouchShape>> TRY_TO_FULLFILL_WATER_CONTAINER =
        new(ZRGameEvent.TRY_TO_FULLFILL_WATER_CONTAINER);

    /// <summary>
    /// The unit rows of the vessels that may be emptied, and the touch shape of the one that is. Heard by
    /// <see cref="TazuDraggerWaterContainer"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<List<int>, TouchShape>> TRY_TO_EMPTY_WATER_CONTIANER =
        new(ZRGameEvent.TRY_TO_EMPTY_WATER_CONTIANER);

    /// <summary>
    /// From the fire engine's arm: the basket's unit row, and the node that the basket follows. Heard by
    /// <see cref="TazuHolderTruckLadder"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, Node>> REGISTER_UPDATE_NODE = new(ZRGameEvent.REGISTER_UPDATE_NODE);

    /// <summary>From a button: its new state, and the unit row of its ride. Heard by <see cref="AbsBtnAccepter"/>.</summary>
    public static readonly GameEvent<DKValue<EbtnState, int>> TRY_TO_PLAYORSTOP_BTN = new(ZRGameEvent.TRY_TO_PLAYORSTOP_BTN);

    /// <summary>Whether the carousel runs, and 0. Heard by <see cref="Cockhorse_Holder"/>.</summary>
    public static readonly GameEvent<DKValue<bool, int>> TRY_TO_COCKHORSE_ROTATE = new(ZRGameEvent.TRY_TO_COCKHORSE_ROTATE);

    /// <summary>
    /// To the juggler: a thing's unit row, the hand that it follows, and how to move it to a world position. Heard by
    /// <see cref="JokerSyncPosReceiver_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, string, Action<Vector3>>> REGISTER_JOKER_SYNC_HANDLE =
        new(ZRGameEvent.REGISTER_JOKER_SYNC_HANDLE);

    /// <summary>A balloon and the look that it is to have. Heard by <see cref="AbsChangeBalloon_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, Eballoon>> TRY_TO_CHANGE_BALLOON = new(ZRGameEvent.TRY_TO_CHANGE_BALLOON);

    /// <summary>The balloon that is picked up, and true. Heard by <see cref="TazuHolderBalloonInHand"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, bool>> TRY_TO_DRAG_BALLOON = new(ZRGameEvent.TRY_TO_DRAG_BALLOON);
}
