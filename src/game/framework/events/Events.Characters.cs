using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// What characters hold, wear, eat and do.
public static partial class Events
{
    /// <summary>From a placer that is let go over a character's hand, head or mouth. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<RolePlaceData> SET_PLACER_ON_ROLE = new(EGameEvent.SET_PLACER_ON_ROLE);

    /// <summary>From a character that drops a unit beside its feet. Heard by <see cref="TazuPlacerRoleRelated"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuHolderDecorator, TazuHolderDecorator, int, Vector3>>
        ROLE_RELATED_PLACER_SET_AS_ROLE_FOOT = new(EGameEvent.ROLE_RELATED_PLACER_SET_AS_ROLE_FOOT);

    /// <summary>
    /// From a character: itself, what it took, and whether with the left hand. Heard by <see cref="TazuHolderPlacerBook"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex, bool>> PLACE_AT_HAND = new(EGameEvent.PLACE_AT_HAND);

    /// <summary>
    /// From a character: itself, what it let go, and whether from the left hand. Heard by <see cref="TazuHolderPlacerBook"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex, bool>> REMOVE_FROM_HAND = new(EGameEvent.REMOVE_FROM_HAND);

    /// <summary>From a character: itself and what was put on its head. Nobody hears it yet.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> PLACE_AT_HEAD = new(EGameEvent.PLACE_AT_HEAD);

    /// <summary>From a character: itself and what was taken off its head. Nobody hears it yet.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> REMOVE_FROM_HEAD = new(EGameEvent.REMOVE_FROM_HEAD);

    /// <summary>From a character: itself and the hat that it puts on. Heard by <see cref="TazuPlacerRoleRelatedHeadwear"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> ROLE_PUTON_HEADWEAR = new(EGameEvent.ROLE_PUTON_HEADWEAR);

    /// <summary>From a character: itself and the hat that it takes off. Heard by <see cref="TazuPlacerRoleRelatedHeadwear"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuIndex>> ROLE_TAKEOFF_HEADWEAR = new(EGameEvent.ROLE_TAKEOFF_HEADWEAR);

    /// <summary>
    /// From a character: its instance id and that of the piece it puts on. Heard by
    /// <see cref="TazuPlacerRoleRelated_RoleWear"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, int>> PUT_ON_ROLE_WEAR = new(EGameEvent.PUT_ON_ROLE_WEAR);

    /// <summary>
    /// From a character: its instance id and that of the piece it takes off. Heard by
    /// <see cref="TazuPlacerRoleRelated_RoleWear"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, int>> TAKE_OFF_ROLE_WEAR = new(EGameEvent.TAKE_OFF_ROLE_WEAR);

    /// <summary>From a carried thing that fits a hand, so that characters reach for it. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<TazuIndex> INFORM_ROLE_TO_CHECK_HANDHELD_APPROACHING =
        new(EGameEvent.INFORM_ROLE_TO_CHECK_HANDHELD_APPROACHING);

    /// <summary>From a thing that fits a hand: whether limbs swing in that scene. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<DKValue<ITazuScene?, bool>> UPDATE_ROLE_MOVE_WITH_INERTIA_STATE =
        new(EGameEvent.UPDATE_ROLE_MOVE_WITH_INERTIA_STATE);

    /// <summary>From a cell of the strip: whether its character's limbs swing. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, bool>> UPDATE_SPECIFIC_ROLE_INERTIA_STATE =
        new(EGameEvent.UPDATE_SPECIFIC_ROLE_INERTIA_STATE);

    /// <summary>
    /// From a character that is given food: its body and the food. Heard by <see cref="DraggerRole_AudioListener"/> and
    /// <see cref="TazuRoleView.RoleBody"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuRoleView.IBody, TazuIndex>> START_EAT = new(EGameEvent.START_EAT);

    /// <summary>From a drink at a mouth: the body and the drink. Heard by <see cref="TazuRoleView.RoleBody"/>.</summary>
    public static readonly GameEvent<DKValue<TazuRoleView.IBody, TazuIndex>> START_DRINK = new(EGameEvent.START_DRINK);

    /// <summary>
    /// From a head that has swallowed: the food and the body. Heard by <see cref="TazuDraggerDrinkableWCShowhide"/> and
    /// <see cref="TazuEatableDecoratorBase"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, TazuRoleView.IBody>> TRIGGER_UNIT_BEEN_EATEN =
        new(EGameEvent.TRIGGER_UNIT_BEEN_EATEN);

    /// <summary>From a grill, for the food that lies on it. Heard by <see cref="TazuEatableDecoratorBase"/>.</summary>
    public static readonly GameEvent<TazuIndex> FOOD_BEEN_GRILLED = new(EGameEvent.FOOD_BEEN_GRILLED);

    /// <summary>From whoever takes a character out of a pose. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRY_SET_ROLE_AS_IDLE_STATE = new(EGameEvent.TRY_SET_ROLE_AS_IDLE_STATE);

    /// <summary>From a seat that has taken a character. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRY_SET_ROLE_AS_SEATED_STATE = new(EGameEvent.TRY_SET_ROLE_AS_SEATED_STATE);

    /// <summary>From a seat that a character leaves. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRY_SET_ROLE_STAND_FROM_SEATED_STATE = new(EGameEvent.TRY_SET_ROLE_STAND_FROM_SEATED_STATE);

    /// <summary>From a bed that has taken a character. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRY_SET_ROLE_AS_LYING_STATE = new(EGameEvent.TRY_SET_ROLE_AS_LYING_STATE);

    /// <summary>From a bar or handle that a character is to hang from. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, bool, float>> TRIGGER_ROLE_UNIT_TO_HANGUP =
        new(EGameEvent.TRIGGER_ROLE_UNIT_TO_HANGUP);

    /// <summary>From a bar or handle that a hanging character leaves. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<TazuIndex> INFORM_ROLEUNIT_QUIT_HANGUP_STATE = new(EGameEvent.INFORM_ROLEUNIT_QUIT_HANGUP_STATE);

    /// <summary>From a character, to its view, when it begins to hang. Heard by <see cref="TazuRoleView"/>.</summary>
    public static readonly GameEvent<DKValue<TazuRoleView, bool, float>> CHANGE_ROLEVIEW_TO_HANGUP =
        new(EGameEvent.CHANGE_ROLEVIEW_TO_HANGUP);

    /// <summary>From a character, to its view, when it stops hanging. Heard by <see cref="TazuRoleView"/>.</summary>
    public static readonly GameEvent<TazuRoleView> CHANGE_ROLEVIEW_TO_EXIT_HANGUP_STATE =
        new(EGameEvent.CHANGE_ROLEVIEW_TO_EXIT_HANGUP_STATE);

    /// <summary>From a make-up brush at a character's face. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRY_ROLE_SHOW_EYESHADOW = new(EGameEvent.TRY_ROLE_SHOW_EYESHADOW);

    /// <summary>From the emotion panel: the character and the feeling's id. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, int>> TRY_CHANGE_ROLE_EMOTION = new(EGameEvent.TRY_CHANGE_ROLE_EMOTION);

    /// <summary>From the emotion panel: the character goes back to its own face. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRY_CLEAR_ROLE_EMOTION = new(EGameEvent.TRY_CLEAR_ROLE_EMOTION);

    /// <summary>From a person's head that has taken a new feeling. Heard by <see cref="UITazuInteract.EmoPreview"/>.</summary>
    public static readonly GameEvent TRIGGER_TAZU_EMOTION_AUDIO = new(ZRGameEvent.TRIGGER_TAZU_EMOTION_AUDIO);

    /// <summary>
    /// From the creator: a person's instance number, and the rows of its skin and of its marking, which may be 0. Heard by
    /// <see cref="TazuRoleView.HumanRoleBody"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, DKValue<int, int>>> UPDATE_ROLE_SKIN_DATA = new(ZRGameEvent.UPDATE_ROLE_SKIN_DATA);

    /// <summary>From a head that is idle again: what is worn may cover the mouth. Heard by <see cref="TazuHolderRoleNew"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRIGGER_ROLEWEAR_ROLEMOUSE_INFLUENCIES =
        new(ZRGameEvent.TRIGGER_ROLEWEAR_ROLEMOUSE_INFLUENCIES);

    /// <summary>From a character's placer: it goes back to the strip. Heard by <see cref="TazuDraggerRole"/>.</summary>
    public static readonly GameEvent<TazuIndex> RETURN_ROLE_BACK_TO_ROLE_PANEL = new(EGameEvent.RETURN_ROLE_BACK_TO_ROLE_PANEL);

    /// <summary>
    /// From a group of characters that has changed: its role type and the changes. Heard by <see cref="UITazuInteract"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, UICreateRole.DRoleChange>> ROLETYPE_ROLEDATA_CHANGED =
        new(ZRGameEvent.ROLETYPE_ROLEDATA_CHANGED);

    /// <summary>From the load, when the characters were saved by another version. Heard by <see cref="SceneAvaliableRoleData"/>.</summary>
    public static readonly GameEvent ROLEDAT_VERSION_CHANGED = new(ZRGameEvent.ROLEDAT_VERSION_CHANGED);

    /// <summary>
    /// From the group of ready-made people: a new person's record and save number. Heard by <see cref="HumanRoleHolderDirty"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<ITazuDirty, int>> INIT_HUMAN_DIRTY = new(ZRGameEvent.INIT_HUMAN_DIRTY);

    /// <summary>
    /// From the floor of the creator's room, for each new person who has arrived on it. Heard by <see cref="Door_NieRen_CB"/>.
    /// </summary>
    public static readonly GameEvent NEW_ROLE_CREATED = new(ZRGameEvent.NEW_ROLE_CREATED);

    /// <summary>
    /// From the upper floor of the Halloween house, when its character is found. Heard by
    /// <see cref="EventBindingNormalRoleData"/>.
    /// </summary>
    public static readonly GameEvent UNLOCK_HALLOWEEN_UP_ROLE = new(ZRGameEvent.UNLOCK_HALLOWEEN_UP_ROLE);

    /// <summary>
    /// From the lower floor of the Halloween house, when its character is found. Heard by
    /// <see cref="EventBindingNormalRoleData"/>.
    /// </summary>
    public static readonly GameEvent UNLOCK_HALLOWEEN_DOWN_ROLE = new(ZRGameEvent.UNLOCK_HALLOWEEN_DOWN_ROLE);

    /// <summary>
    /// From the group of hidden characters: the unlocking event's number and who came. Heard by <see cref="TazuHolderHalloweenGril"/>
    /// and <see cref="TazuHolderWallBed"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, List<int>>> TRIGGER_EVENT_UNLOCK_ROLE_UNLOCK_FINISHED =
        new(ZRGameEvent.TRIGGER_EVENT_UNLOCK_ROLE_UNLOCK_FINISHED);
}
