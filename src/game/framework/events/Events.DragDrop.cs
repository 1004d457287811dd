using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Picking up, carrying and putting down.
public static partial class Events
{
    /// <summary>
    /// From a dragger that picks its unit up, and from whoever else takes a unit off its holder. Heard by
    /// <see cref="TazuHolderRoleNew"/> and <see cref="TazuPlacerDecoratorBase"/>.
    /// </summary>
    public static readonly GameEvent<TazuIndex> START_MOVE_DRAGGER = new(EGameEvent.START_MOVE_DRAGGER);

    /// <summary>From a dragger, in each drag step. Heard by <see cref="TazuPlacerDecoratorBase"/>.</summary>
    public static readonly GameEvent<TazuIndex> DRAGGER_MOVING = new(EGameEvent.DRAGGER_MOVING);

    /// <summary>
    /// From a dragger that lets go: the point at which holders are looked for. Heard by <see cref="TazuHolderRoleNew"/> and
    /// <see cref="TazuPlacerDecoratorBase"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, Vector3>> DRAGGER_MOVE_END = new(EGameEvent.DRAGGER_MOVE_END);

    /// <summary>From a holder that locks or frees a unit: whether it can be dragged. Heard by <see cref="TazuDraggerDecorator"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, bool>> UPDATE_DRAGGER_VALID_STATE = new(EGameEvent.UPDATE_DRAGGER_VALID_STATE);

    /// <summary>From whoever hands a finger to a unit: the finger's index. Heard by <see cref="TazuDraggerDecorator"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, int>> FORCE_TO_BEGIN_DRAG_TARGET_DRAGGER =
        new(EGameEvent.FORCE_TO_BEGIN_DRAG_TARGET_DRAGGER);

    /// <summary>
    /// From whoever has handed a finger to a unit, in each step: the screen position and the finger's index. Heard by
    /// <see cref="TazuDraggerDecorator"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, Vector2, int>> FORCE_TO_DRAGGING_TARGET_DRAGGER =
        new(EGameEvent.FORCE_TO_DRAGGING_TARGET_DRAGGER);

    /// <summary>
    /// From whoever has handed a finger to a unit, when that finger is lifted: the finger's index. Heard by
    /// <see cref="TazuDraggerDecorator"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, int>> FORCE_TO_END_DRAG_TARGET_DRAGGER =
        new(EGameEvent.FORCE_TO_END_DRAG_TARGET_DRAGGER);

    /// <summary>
    /// From a unit that drives another one's drag: itself, and a gesture whose first collider is the other's. Heard by
    /// <see cref="TazuDraggerDecorator"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuGesture>> INFORM_DRAGGER_TO_EXECUTE_DRAGSTART_HANDLE =
        new(EGameEvent.INFORM_DRAGGER_TO_EXECUTE_DRAGSTART_HANDLE);

    /// <summary>From a unit that drives another one's drag, in each drag step. Heard by <see cref="TazuDraggerDecorator"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuGesture>> INFORM_DRAGGER_TO_EXECUTE_DRAGGING_HANDLE =
        new(EGameEvent.INFORM_DRAGGER_TO_EXECUTE_DRAGGING_HANDLE);

    /// <summary>
    /// From a unit that drives another one's drag, to end that drag and drop the other unit. Heard by
    /// <see cref="TazuDraggerDecorator"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuGesture>> INFORM_DRAGGER_TO_EXECUTE_DRAGEND_HANDLE =
        new(EGameEvent.INFORM_DRAGGER_TO_EXECUTE_DRAGEND_HANDLE);

    /// <summary>
    /// From a placer that leaves its holder: the unit and the holder. Heard by <see cref="TazuHolderDecorator"/> and
    /// <see cref="ThenBookClose"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> START_MOVE_PLACER_FROM_HOLDER =
        new(EGameEvent.START_MOVE_PLACER_FROM_HOLDER);

    /// <summary>
    /// From a character that gives up a unit: the hits among which to place it. Heard by <see cref="TazuPlacerDecoratorBase"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, RayHit[]>> PASS_RAYCAST_RES_PLACE_OR_DROP_CHECK =
        new(EGameEvent.PASS_RAYCAST_RES_PLACE_OR_DROP_CHECK);

    /// <summary>
    /// From whoever refuses or puts out a unit: it is to fall to the floor. Heard by <see cref="TazuPlacerDecoratorBase"/>.
    /// </summary>
    public static readonly GameEvent<TazuIndex> UNIT_PLACE_INVALID_TRY_TO_DROP = new(EGameEvent.UNIT_PLACE_INVALID_TRY_TO_DROP);

    /// <summary>From a placer that a holder has accepted. Heard by <see cref="Services.Cinema_Analytics"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> COMMON_PLACER_SET_AT_HOLDER =
        new(ZRGameEvent.COMMON_PLACER_SET_AT_HOLDER);

    /// <summary>From a generating area: itself and the new unit. Heard by <see cref="Services.Lawn_Analytics"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> GENAREA_CREATE_ITEM_SUCCESS =
        new(ZRGameEvent.GENAREA_CREATE_ITEM_SUCCESS);

    /// <summary>From a floor, when a unit has fallen onto it. Heard by <see cref="TazuPlacer_Playsound"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, int>> DROP_GROUND_PLAY_SOUND = new(EGameEvent.DROP_GROUND_PLAY_SOUND);

    /// <summary>From a floor, when a unit is set down on it. Heard by <see cref="TazuPlacer_Playsound"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, int>> PLACE_GROUND_PLAY_SOUND = new(EGameEvent.PLACE_GROUND_PLAY_SOUND);

    /// <summary>From a holder with a mask: the view is to show only inside it. Heard by <see cref="AbsTazuView"/>.</summary>
    public static readonly GameEvent<ITazuView> CHANGE_VIEW_UNDER_SPRITE_MASK = new(EGameEvent.CHANGE_VIEW_UNDER_SPRITE_MASK);

    /// <summary>From a holder with a mask, when a view leaves it. Heard by <see cref="AbsTazuView"/>.</summary>
    public static readonly GameEvent<ITazuView> RESET_VIEW_NORMAL_MASK_STATE = new(EGameEvent.RESET_VIEW_NORMAL_MASK_STATE);
}
