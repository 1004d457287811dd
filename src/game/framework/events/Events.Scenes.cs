using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Scenes, the camera, saving, resetting and edit mode.
public static partial class Events
{
    /// <summary>
    /// From the interaction manager, when all units of a scene have their saved state: the scene's id. Behaviours hear it
    /// through <c>OnSceneReady</c>.
    /// </summary>
    public static readonly GameEvent<int> ON_SCENE_LOAD_FINISH = new(EGameEvent.ON_SCENE_LOAD_FINISH);

    /// <summary>
    /// From the interaction manager, before it disposes a scene: that scene's id and the next one's. Heard by
    /// <see cref="UITazuInteract"/>, <see cref="TazuBehaviourDecoratorBase"/>, <see cref="TazuHolderDecorator"/> and
    /// <see cref="TazuPlacerRole"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, int>> ON_SCENE_START_TO_HIDE = new(EGameEvent.ON_SCENE_START_TO_HIDE);

    /// <summary>
    /// From the interaction manager, when a scene is left: its id. Heard by <see cref="UITazuInteract.EmoPreview"/> and
    /// <see cref="TazuHolderDecorator"/>.
    /// </summary>
    public static readonly GameEvent<int> SAVE_SCENE_DIRTY = new(EGameEvent.SAVE_SCENE_DIRTY);

    /// <summary>
    /// From the save, once for each scene id, before the records are written. Heard by <see cref="DrawingBoard_CB"/> and
    /// <see cref="TazuHolderDustbin"/>.
    /// </summary>
    public static readonly GameEvent<int> BEFORM_SAVE_SCENE_DIRTY_DATA = new(EGameEvent.BEFORM_SAVE_SCENE_DIRTY_DATA);

    /// <summary>From a unit whose records have changed. Heard by <see cref="TazuInteractManager"/>.</summary>
    public static readonly GameEvent<UnitDirtyData> RECORD_DIRTY_UNIT = new(EGameEvent.RECORD_DIRTY_UNIT);

    /// <summary>From whoever hides or shows a holder: whether its record counts. Heard by <see cref="TazuHolderDecorator"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, bool>> UPDATE_HOLDER_DIRTYVALID_STATE =
        new(EGameEvent.UPDATE_HOLDER_DIRTYVALID_STATE);

    /// <summary>
    /// From a holder, for each unit in it: the instance id, and whether that unit's record counts. Heard by
    /// <see cref="TazuHolderDecorator"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, bool>> UPDATE_DIRTYVALID_STATE = new(ZRGameEvent.UPDATE_DIRTYVALID_STATE);

    /// <summary>From the character creator, when it covers the scene. Heard by <see cref="TazuInteractManager"/>.</summary>
    public static readonly GameEvent SUSPEND_TAZUSCENE = new(EGameEvent.SUSPEND_TAZUSCENE);

    /// <summary>From the character creator, when it gives the scene back. Heard by <see cref="TazuInteractManager"/>.</summary>
    public static readonly GameEvent RESUME_TAZUSCENE = new(EGameEvent.RESUME_TAZUSCENE);

    /// <summary>
    /// From the in-scene window: whether the world is shown and takes touches. Heard by <see cref="TazuInteractManager"/>.
    /// </summary>
    public static readonly GameEvent<bool> UPDATE_TAZUROOT_STATE = new(EGameEvent.UPDATE_TAZUROOT_STATE);

    /// <summary>From a ride that takes the camera along: the x to jump to. Heard by <see cref="TazuInteractManager"/>.</summary>
    public static readonly GameEvent<float> REDIRECT_TAZUCAM_POS = new(ZRGameEvent.REDIRECT_TAZUCAM_POS);

    /// <summary>From a scene drag area, when a drag starts on it: the finger's screen position. Nobody hears it yet.</summary>
    public static readonly GameEvent<Vector2> SEND_SWIPE_START_EVENT = new(EGameEvent.SEND_SWIPE_START_EVENT);

    /// <summary>From a scene drag area: how far the finger has moved, in pixels. Heard by <see cref="TazuInteractManager"/>.</summary>
    public static readonly GameEvent<Vector2> SEND_SWIPPING_EVENT = new(EGameEvent.SEND_SWIPPING_EVENT);

    /// <summary>From a scene drag area, when the finger is lifted: its last move. Heard by <see cref="TazuInteractManager"/>.</summary>
    public static readonly GameEvent<Vector2> SEND_SWIPE_END_EVENT = new(EGameEvent.SEND_SWIPE_END_EVENT);

    /// <summary>From whoever uses a unit up: it and its contents are to be reset. Heard by <see cref="TazuInteractManager"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRY_ROLLBACK_TARGET_UNIT = new(EGameEvent.TRY_ROLLBACK_TARGET_UNIT);

    /// <summary>
    /// From the interaction manager, for each unit before a reset: its instance id. Heard by
    /// <see cref="TazuRollbackGenFoodSlice"/>, <see cref="TazuDraggerDecorator"/>, <see cref="TazuPlacerDecoratorBase"/> and
    /// <see cref="FoodRollbackHidden_CB"/>.
    /// </summary>
    public static readonly GameEvent<int> RESET_UNIT_STATE_PREPARE_ROLLBACK = new(EGameEvent.RESET_UNIT_STATE_PREPARE_ROLLBACK);

    /// <summary>
    /// From the interaction manager, to a unit's rollback: the instance id and the default place. Heard by
    /// <see cref="TazuRollbackDecoratorBase"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, UnitRollbackData?>> ROLLBACK_TARGET_UNIT = new(EGameEvent.ROLLBACK_TARGET_UNIT);

    /// <summary>
    /// From a rollback, to the default holder: holder id, unit id and an optional flag of the holder. Heard by
    /// <see cref="TazuHolderDecorator"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, int, bool?>> HOLDER_ROLLBACK_INIT_PLACER = new(EGameEvent.HOLDER_ROLLBACK_INIT_PLACER);

    /// <summary>From a holder that begins to put a unit back. Heard by <see cref="TazuEatableDecoratorBase"/>.</summary>
    public static readonly GameEvent<TazuIndex> HOLDER_ROLLBACK_START = new(EGameEvent.HOLDER_ROLLBACK_START);

    /// <summary>
    /// From a holder that puts a unit back: whether it is on its way, and where to. Heard by
    /// <see cref="TazuPlacerDecoratorBase"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, bool, Vector3>> UPDATE_PLACER_ROLLBACK_STATE =
        new(EGameEvent.UPDATE_PLACER_ROLLBACK_STATE);

    /// <summary>
    /// From a rollback, when its unit has been reset. Heard by <see cref="FoodRollbackHidden_CB"/> and <see cref="TazuHolderRoleHuman"/>.
    /// </summary>
    public static readonly GameEvent<TazuIndex> UNIT_ROLLBACK_FINISH = new(EGameEvent.UNIT_ROLLBACK_FINISH);

    /// <summary>
    /// From whoever slices or combines food: the new unit and a food it was made from. Heard by
    /// <see cref="TazuRollbackGenFoodSlice"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> RECORD_ORIGIN_FOOD = new(EGameEvent.RECORD_ORIGIN_FOOD);

    /// <summary>
    /// From the rollback of a slice or dish: that unit and the food that it hides. Heard by
    /// <see cref="FoodRollbackHidden_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> ORIGIN_FOOD_WAS_HIDDEN = new(EGameEvent.ORIGIN_FOOD_WAS_HIDDEN);

    /// <summary>From whoever packs a gift: the box and what is in it. Heard by <see cref="TazuRollbackGenGift"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> RECORD_ORIGIN_ITEM = new(EGameEvent.RECORD_ORIGIN_ITEM);

    /// <summary>From the rollback of a gift box: the box and the unit that it hides. Nobody hears it yet.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> ORIGIN_ITEM_WAS_HIDDEN = new(EGameEvent.ORIGIN_ITEM_WAS_HIDDEN);

    /// <summary>From the dragger of a gift box that is torn open. Heard by <see cref="TazuRollbackGenGift"/>.</summary>
    public static readonly GameEvent<TazuIndex> TAKE_THE_ITEM_FROM_THE_GIFT_CASE = new(EGameEvent.TAKE_THE_ITEM_FROM_THE_GIFT_CASE);

    /// <summary>From the rollback of a photo that is deleted: its instance id. Heard by <see cref="AbsStoredPicture_CB"/>.</summary>
    public static readonly GameEvent<int> ROLLBACK_CAMERA_PHOTO = new(ZRGameEvent.ROLLBACK_CAMERA_PHOTO);

    /// <summary>From a scene that enters or leaves edit mode. Heard by <see cref="TazuBehaviourDecoratorBase"/>.</summary>
    public static readonly GameEvent<ITazuScene> CHANGE_EDIT_SCENE_EDIT_MODE = new(ZRGameEvent.CHANGE_EDIT_SCENE_EDIT_MODE);

    /// <summary>
    /// From a scene that has entered or left edit mode, after all listeners have handled the change. Nobody hears it yet.
    /// </summary>
    public static readonly GameEvent<ITazuScene> CHANGE_EDIT_SCENE_MODE_FINISH = new(ZRGameEvent.CHANGE_EDIT_SCENE_MODE_FINISH);

    /// <summary>
    /// From the furniture panel's generator: the new piece. Heard by <see cref="UITazuInteract"/>,
    /// <see cref="TazuBehaviourDecoratorBase"/>, <see cref="TazuUnitAudioListener"/> and <see cref="TazuHolderFoodPlate"/>.
    /// </summary>
    public static readonly GameEvent<TazuIndex> EDIT_FURNITURE_ON_GENERATED = new(ZRGameEvent.EDIT_FURNITURE_ON_GENERATED);

    /// <summary>From new furniture, to its parts: its instance id and theirs. Heard by <see cref="SameLayerDoorTrigger_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, List<int>>> EDIT_FRUNITURE_GENERATED_TRIGGER_SUBNODE =
        new(ZRGameEvent.EDIT_FRUNITURE_GENERATED_TRIGGER_SUBNODE);

    /// <summary>From the panel's generator, when the finger lets go of the new piece. Heard by <see cref="UITazuInteract"/>.</summary>
    public static readonly GameEvent<TazuIndex> GEN_EDIT_FURNITURE_PLACED = new(ZRGameEvent.GEN_EDIT_FURNITURE_PLACED);

    /// <summary>From whoever is about to delete a piece of furniture. Heard by <see cref="TazuBehaviourDecoratorBase"/>.</summary>
    public static readonly GameEvent<TazuIndex> BEGIN_TO_DELETE_EDIT_UNIT = new(ZRGameEvent.BEGIN_TO_DELETE_EDIT_UNIT);

    /// <summary>From the dragger of furniture: whether the bin for it is shown. Heard by <see cref="UITazuInteract"/>.</summary>
    public static readonly GameEvent<bool> UPDATE_DELETE_TWEEN_STATE = new(ZRGameEvent.UPDATE_DELETE_TWEEN_STATE);
}
