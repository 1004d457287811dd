using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// The island, the fire station and the amusement park.
public static partial class Events
{
    /// <summary>From a scroll: somebody has been put on it.</summary>
    public static readonly GameEvent FORESTISLAND_TRIGGER_ROLE_SCROLL = new(ZRGameEvent.FORESTISLAND_TRIGGER_ROLE_SCROLL);

    /// <summary>The egg that a finger has touched.</summary>
    public static readonly GameEvent<TazuIndex> FORESTISLAND_EGG_HATCH = new(ZRGameEvent.FORESTISLAND_EGG_HATCH);

    /// <summary>A fire's unit row and its state.</summary>
    public static readonly GameEvent<DKValue<int, ESwitchState>> TRIGGER_EVET_FIRE_STATE = new(EGameEvent.TRIGGER_EVET_FIRE_STATE);

    /// <summary>The unit rows of the vessels that may be filled, and the touch shape of the one that is.</summary>
    public static readonly GameEvent<DKValue<List<int>, TouchShape>> TRY_TO_FULLFILL_WATER_CONTAINER =
        new(ZRGameEvent.TRY_TO_FULLFILL_WATER_CONTAINER);

    /// <summary>The unit rows of the vessels that may be emptied, and the touch shape of the one that is.</summary>
    public static readonly GameEvent<DKValue<List<int>, TouchShape>> TRY_TO_EMPTY_WATER_CONTIANER =
        new(ZRGameEvent.TRY_TO_EMPTY_WATER_CONTIANER);

    /// <summary>From the fire engine's arm: the basket's unit row, and the node that the basket follows.</summary>
    public static readonly GameEvent<DKValue<int, Node>> REGISTER_UPDATE_NODE = new(ZRGameEvent.REGISTER_UPDATE_NODE);

    /// <summary>From a button: its new state, and the unit row of its ride.</summary>
    public static readonly GameEvent<DKValue<EbtnState, int>> TRY_TO_PLAYORSTOP_BTN = new(ZRGameEvent.TRY_TO_PLAYORSTOP_BTN);

    /// <summary>Whether the carousel runs, and 0.</summary>
    public static readonly GameEvent<DKValue<bool, int>> TRY_TO_COCKHORSE_ROTATE = new(ZRGameEvent.TRY_TO_COCKHORSE_ROTATE);

    /// <summary>To the juggler: a thing's unit row, the hand that it follows, and how to move it to a world position.</summary>
    public static readonly GameEvent<DKValue<int, string, Action<Vector3>>> REGISTER_JOKER_SYNC_HANDLE =
        new(ZRGameEvent.REGISTER_JOKER_SYNC_HANDLE);

    /// <summary>A balloon and the look that it is to have.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, Eballoon>> TRY_TO_CHANGE_BALLOON = new(ZRGameEvent.TRY_TO_CHANGE_BALLOON);

    /// <summary>The balloon that is picked up, and true.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, bool>> TRY_TO_DRAG_BALLOON = new(ZRGameEvent.TRY_TO_DRAG_BALLOON);
}
