using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Doors, lights and machines.
public static partial class Events
{
    /// <summary>
    /// From a door: its unit id and its state. Heard by <see cref="AbsDoorStateReceiver_CB"/> and
    /// <see cref="Services.Christmas_Analytics"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, ESwitchState>> TRIGGER_EVENT_DOOR_STATE = new(EGameEvent.TRIGGER_EVENT_DOOR_STATE);

    /// <summary>From a door of furniture: itself, its holder and its state. Heard by <see cref="AbsDoorStateReceiver_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex, ESwitchState>> TRIGGER_SAMELAYER_EVENT_DOOR_STATE =
        new(EGameEvent.TRIGGER_SAMELAYER_EVENT_DOOR_STATE);

    /// <summary>From a standing clock whose face was tapped: itself. Heard by <see cref="ClickBroadcast_Editclock10_CB"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRIGGER_CLOCK_BROADCAST = new(ZRGameEvent.TRIGGER_CLOCK_BROADCAST);

    /// <summary>
    /// From the pane of a claw machine: itself, what it stands on, and the place of the tap on the screen. Heard by the machines there
    /// (<see cref="TazuHolderToyVendingMachine_EditMode"/>).
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex, Vector2>> TRIGGER_SAME_LAYER_TOY_VENDINGMACHINE =
        new(ZRGameEvent.TRIGGER_SAME_LAYER_TOY_VENDINGMACHINE);

    /// <summary>
    /// From a door of the fire engine that begins to open: its unit id. Heard by <see cref="ShowHiddenCollider_CB"/> and
    /// <see cref="TruckDoorReceiverShowHide_Firedepartment_CB"/>.
    /// </summary>
    public static readonly GameEvent<int> TRIGGER_TRUCK_DOOR_START_OPEN = new(ZRGameEvent.TRIGGER_TRUCK_DOOR_START_OPEN);

    /// <summary>
    /// From a door of the fire engine that has shut: its unit id. Heard by <see cref="ShowHiddenCollider_CB"/> and
    /// <see cref="TruckDoorReceiverShowHide_Firedepartment_CB"/>.
    /// </summary>
    public static readonly GameEvent<int> TRIGGER_TRUCK_DOOR_CLOSED = new(ZRGameEvent.TRIGGER_TRUCK_DOOR_CLOSED);

    /// <summary>From the lift's button: the unit id of the door that it works. Heard by <see cref="DoorStateTrigger_CB"/>.</summary>
    public static readonly GameEvent<int> ZHIZHEN_DIANTI_DOOR = new(ZRGameEvent.ZHIZHEN_DIANTI_DOOR);

    /// <summary>A lift's cabin is being built, and somebody is in it. Nobody hears it yet.</summary>
    public static readonly GameEvent OPEN_DIANTI_DOOR = new(ZRGameEvent.OPEN_DIANTI_DOOR);

    /// <summary>From an oven door that shuts: its unit id and its state. Heard by <see cref="TazuHolderOvenHolder"/>.</summary>
    public static readonly GameEvent<DKValue<int, ESwitchState>> TRY_TO_OPEN_OVEN = new(ZRGameEvent.TRY_TO_OPEN_OVEN);

    /// <summary>From the switch and the holders of the knitting machine. Heard by <see cref="Line_Ball_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, bool>> CHECK_LINE = new(ZRGameEvent.CHECK_LINE);

    /// <summary>From the incubator, to its door: whether that can be tapped. Heard by <see cref="Make_Egg_Door_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, bool>> CHECK_COLLIDER = new(ZRGameEvent.CHECK_COLLIDER);

    /// <summary>
    /// From a thing that shows its next state: the id of its state node and the index. Heard by
    /// <see cref="ClickChangeStateEveHandler"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, int>> EDIT_CLICK_CHANGE_INDEX = new(ZRGameEvent.EDIT_CLICK_CHANGE_INDEX);

    /// <summary>From a bookcase, to a book that is put in or picked up. Heard by <see cref="AbsBookOpen_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, Ebook>> TRY_TO_OPENCLOSE_BOOK = new(ZRGameEvent.TRY_TO_OPENCLOSE_BOOK);

    /// <summary>
    /// From a cinema machine that has filled a cone or a bag: itself and what it has filled. Heard by
    /// <see cref="Services.Cinema_Analytics"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> ANALYTIC_CINEMA_CONE_ADD_CREAM =
        new(ZRGameEvent.ANALYTIC_CINEMA_CONE_ADD_CREAM);

    /// <summary>
    /// From a tray of brushes that is being built: the unit id of its board, and itself. Heard by
    /// <see cref="DrawingBoard_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, DrawingBoardBrushes_CB>> REGISTER_DRAWINGBOARD_BRUSHES =
        new(ZRGameEvent.REGISTER_DRAWINGBOARD_BRUSHES);

    /// <summary>To all clocks: set the hands to the time of day. Heard by <see cref="RealtimeClock_CB"/>.</summary>
    public static readonly GameEvent SYNCRONIZE_TIME = new(EGameEvent.SYNCRONIZE_TIME);

    /// <summary>
    /// From a bunch of balloons, to its balloons: the touch shape that was tapped. Heard by <see cref="ClickableBalloon_CB"/>.
    /// </summary>
    public static readonly GameEvent<TouchShape?> TRIGGER_CLICKABLE_BALLOON = new(ZRGameEvent.TRIGGER_CLICKABLE_BALLOON);

    /// <summary>From a balloon that has been popped: itself. Heard by <see cref="Services.Lawn_Analytics"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRIGGER_BALLOON_SUCCESS = new(ZRGameEvent.TRIGGER_BALLOON_SUCCESS);

    /// <summary>
    /// From the lawn's photo frame: itself and the button that was pressed, "b", "r" or "y". Heard by
    /// <see cref="Services.Lawn_Analytics"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, string>> TRIGGER_LAWN_FRAME_BTN = new(ZRGameEvent.TRIGGER_LAWN_FRAME_BTN);

    /// <summary>
    /// From an idling figure that answers a tap with a random clip: itself. Heard by
    /// <see cref="Services.Christmas_Analytics"/>.
    /// </summary>
    public static readonly GameEvent<TazuIndex> TRIGGER_DBIDLE_RANDOMANIM_EVENT = new(ZRGameEvent.TRIGGER_DBIDLE_RANDOMANIM_EVENT);

    /// <summary>
    /// From a camera that takes a photo: itself. Heard by <see cref="Services.Christmas_Analytics"/> and
    /// <see cref="Services.Lawn_Analytics"/>.
    /// </summary>
    public static readonly GameEvent<TazuIndex> TRIGGER_CAMERA_PHOTOGRAPH_EVENT = new(ZRGameEvent.TRIGGER_CAMERA_PHOTOGRAPH_EVENT);

    /// <summary>From an animal that has eaten: itself. Heard by <see cref="Services.Christmas_Analytics"/>.</summary>
    public static readonly GameEvent<TazuIndex> EAT_COMMON_FOOD = new(ZRGameEvent.EAT_COMMON_FOOD);

    /// <summary>From a lamp that is being built, to the darkness: whether it is lit. Heard by <see cref="LightCtrlReceiver_CB"/>.</summary>
    public static readonly GameEvent<DKValue<ITazuUnit, bool>> INIT_LIGHT_STATE = new(EGameEvent.INIT_LIGHT_STATE);

    /// <summary>
    /// From a lamp that the child has put up: its weight and whether it is lit. Heard by <see cref="LightCtrlReceiver_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<ITazuUnit, int, bool>> INIT_DYNAMIC_LIGHT_STATE = new(EGameEvent.INIT_DYNAMIC_LIGHT_STATE);

    /// <summary>From a lamp that is switched or thrown away: whether it is lit. Heard by <see cref="LightCtrlReceiver_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, bool>> UPDATE_SCENE_LIGHT_INTENSITY = new(EGameEvent.UPDATE_SCENE_LIGHT_INTENSITY);
}
