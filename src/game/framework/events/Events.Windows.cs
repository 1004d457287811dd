using QuorrinWorld.Interact;

namespace QuorrinWorld;

// The app, the profile, the town and the windows over a scene.
public static partial class Events
{
    /// <summary>
    /// From the in-scene window, when the game's window loses the focus. Heard by <see cref="TazuRoleItem"/> and
    /// <see cref="TazuInteractManager"/>.
    /// </summary>
    public static readonly GameEvent APPLICATION_FOCUS_LOSE = new(EGameEvent.APPLICATION_FOCUS_LOSE);

    /// <summary>From the host, when the screen is turned: the new orientation. Heard by <see cref="GUIModule"/>.</summary>
    public static readonly GameEvent<int> CHANGE_SCREEN_ORIENTATION = new(EGameEvent.CHANGE_SCREEN_ORIENTATION);

    /// <summary>From whoever switches the interface camera on or off. Heard by <see cref="GUIModule"/>.</summary>
    public static readonly GameEvent<bool> UPDATE_UICAMERA_STATE = new(EGameEvent.UPDATE_UICAMERA_STATE);

    /// <summary>From the edit-mode guide, when it has finished. Heard by <see cref="PlayerManager"/>.</summary>
    public static readonly GameEvent SHOWN_GUIDE_TIP = new(EGameEvent.SHOWN_GUIDE_TIP);

    /// <summary>
    /// From a sun or moon that was tapped: 1 for day, 0 for night. Heard by <see cref="PlayerManager"/> and
    /// <see cref="DaytimeChangeReceiver_CB"/>.
    /// </summary>
    public static readonly GameEvent<int> UPDATE_DAYTIME_STATE = new(EGameEvent.UPDATE_DAYTIME_STATE);

    /// <summary>
    /// From the object that hands out the gift of this release. Heard by <see cref="PlayerManager"/> and
    /// <see cref="UIMap.DynamicGroup.Building_DynamicGroup.ExpressBuildingItem"/>.
    /// </summary>
    public static readonly GameEvent RECEIVE_GAME_UPDATE_GIFT = new(EGameEvent.RECEIVE_GAME_UPDATE_GIFT);

    /// <summary>From the add button of the character creator. Heard by <see cref="PlayerManager"/>.</summary>
    public static readonly GameEvent GEN_ROLE_NUMBER_PLUS = new(ZRGameEvent.GEN_ROLE_NUMBER_PLUS);

    /// <summary>From a reward that shows the child a building on the map. Heard by <see cref="UIMap"/>.</summary>
    public static readonly GameEvent<int> MAP_CAMERA_MOVE = new(ZRGameEvent.MAP_CAMERA_MOVE);

    /// <summary>
    /// From the map, to its locked buildings: the gift that unlocks one. Heard by
    /// <see cref="UIMap.DynamicGroup.Building_DynamicGroup.PassBuildingItem"/>.
    /// </summary>
    public static readonly GameEvent<int> PASS_UNLOCK_BUILD = new(ZRGameEvent.PASS_UNLOCK_BUILD);

    /// <summary>From a panel that slides: whether the in-scene window takes touches. Heard by <see cref="UITazuInteract"/>.</summary>
    public static readonly GameEvent<bool> REFRESH_MAINUI_INPUT_STATE = new(ZRGameEvent.REFRESH_MAINUI_INPUT_STATE);

    /// <summary>
    /// From the interaction manager, before it changes or leaves the scene. Heard by <see cref="UITazuInteract"/> and
    /// <see cref="TazuInteractManager"/>.
    /// </summary>
    public static readonly GameEvent FORCE_RESET_ALL_PANEL = new(EGameEvent.FORCE_RESET_ALL_PANEL);

    /// <summary>
    /// From a cell of the strip that is being pulled: whether the strip's button works. Heard by <see cref="UITazuInteract"/>.
    /// </summary>
    public static readonly GameEvent<bool> UPDATE_ROLEPANEL_SWITCHBTN_STATE = new(EGameEvent.UPDATE_ROLEPANEL_SWITCHBTN_STATE);

    /// <summary>From the strip while it slides: how far it is out, from 0 to 1. Heard by <see cref="TazuInteractManager"/>.</summary>
    public static readonly GameEvent<float> TAZUSCENE_UPDATE_CAM_MOVEOFFSET = new(EGameEvent.TAZUSCENE_UPDATE_CAM_MOVEOFFSET);

    /// <summary>From a person whose looks have changed, to its cell on the strip. Heard by <see cref="TazuRoleItem"/>.</summary>
    public static readonly GameEvent<TazuIndex> REFRESH_ROLE_FIGURE = new(ZRGameEvent.REFRESH_ROLE_FIGURE);

    /// <summary>From whoever rebuilt a character, to its cell on the strip. Heard by <see cref="TazuRoleItem"/>.</summary>
    public static readonly GameEvent<ITazuUnit> SYNC_BANNER_ROLE = new(ZRGameEvent.SYNC_BANNER_ROLE);
}
