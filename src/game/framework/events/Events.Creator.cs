using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuRolesManager.RoleGenData;
using static QuorrinWorld.Interact.UICreateRole;

namespace QuorrinWorld;

// The character creator: its carousel, its panel, and the characters in its slots.
public static partial class Events
{
    /// <summary>From a slot at the side that was tapped: its place. Heard by <see cref="UICreateRole"/>.</summary>
    public static readonly GameEvent<int> CENTER_TO_TARGET_ROLE = new(ZRGameEvent.CENTER_TO_TARGET_ROLE);

    /// <summary>From the carousel, when it has come to rest at a slot. Heard by <see cref="UICreateRole.RoleItem"/>.</summary>
    public static readonly GameEvent CENTER_TO_TARGET_FINISH = new(ZRGameEvent.CENTER_TO_TARGET_FINISH);

    /// <summary>From the centred slot, which is to be opened: its place. Heard by <see cref="UICreateRole"/>.</summary>
    public static readonly GameEvent<int> CLICK_ADD_ROLE_BTN = new(ZRGameEvent.CLICK_ADD_ROLE_BTN);

    /// <summary>From the carousel's scroll view, for each step of a drag. Heard by <see cref="UICreateRole"/>.</summary>
    public static readonly GameEvent BEGIN_DRAG_ROLE_SCROLLRECT = new(ZRGameEvent.BEGIN_DRAG_ROLE_SCROLLRECT),
        DRAGGING_ROLE_SCROLLRECT = new(ZRGameEvent.DRAGGING_ROLE_SCROLLRECT),
        END_DRAG_ROLE_SCROLLRECT = new(ZRGameEvent.END_DRAG_ROLE_SCROLLRECT);

    /// <summary>From the carousel: the centred slot's character goes. Heard by <see cref="UICreateRole.RoleItem"/>.</summary>
    public static readonly GameEvent REMOVE_ROLE = new(ZRGameEvent.REMOVE_ROLE);

    /// <summary>
    /// From the carousel, around the editing of a slot: the selections forget their last choice. Heard by
    /// <see cref="UICreateRole.AbsBannerSelect"/>.
    /// </summary>
    public static readonly GameEvent CLEAR_BANNER_SELECT_BEHAVIOUR_CACHE = new(ZRGameEvent.CLEAR_BANNER_SELECT_BEHAVIOUR_CACHE);

    /// <summary>From a group button that was tapped: its index. Heard by <see cref="UICreateRole.BannerGroupItem"/>.</summary>
    public static readonly GameEvent<int> HIDE_OTHER_BANNER_GROUP = new(ZRGameEvent.HIDE_OTHER_BANNER_GROUP);

    /// <summary>
    /// From a group that has been built: itself, and whether it is open. Heard by
    /// <see cref="UICreateRole.SubBtnsClothesGroup"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<BannerGroupItem, bool>> INIT_CLOTHESGROUP_SHOWSTATE =
        new(ZRGameEvent.INIT_CLOTHESGROUP_SHOWSTATE);

    /// <summary>
    /// From a group that begins to slide: itself, and whether it opens. Heard by
    /// <see cref="UICreateRole.SubBtnsClothesGroup"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<BannerGroupItem, bool>> FORCE_CHANGE_CLOTHESGROUP_SHOWSTATE =
        new(ZRGameEvent.FORCE_CHANGE_CLOTHESGROUP_SHOWSTATE);

    /// <summary>
    /// From a list's button that is chosen: the one chosen before, and itself. Heard by
    /// <see cref="UICreateRole.SubBtnsClothes"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<BannerBtnItem.BannerItem?, BannerBtnItem.BannerItem>> CHECK_BANNER_BTN_STATE =
        new(ZRGameEvent.CHECK_BANNER_BTN_STATE);

    /// <summary>From the window, once it is built. Heard by <see cref="UICreateRole.BannerBtnItem.BannerItem"/>.</summary>
    public static readonly GameEvent FOCUS_FIRST_BANNER = new(ZRGameEvent.FOCUS_FIRST_BANNER);

    /// <summary>From a list's button that is chosen, to the window. Heard by <see cref="UICreateRole"/>.</summary>
    public static readonly GameEvent<BannerBtnItem.BannerItem> SHOW_TARGET_BANNER_DETAILS = new(ZRGameEvent.SHOW_TARGET_BANNER_DETAILS);

    /// <summary>
    /// From the grid, once it is filled: the banner whose colours are to be shown, if it has any. Heard by
    /// <see cref="UICreateRole"/>.
    /// </summary>
    public static readonly GameEvent<AbsSubBtnsBehaviour?> SHOW_SLOT_COLOR_DETAILS = new(ZRGameEvent.SHOW_SLOT_COLOR_DETAILS);

    /// <summary>
    /// From a slot's character: itself, a banner type, and the stored choice that this banner is to apply. Heard by
    /// <see cref="UICreateRole.BannerBtnItem"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<RoleEdit, int, RoleSenderData>> INFORM_BANNERBTN_LOAD_ROLEDATA =
        new(ZRGameEvent.INFORM_BANNERBTN_LOAD_ROLEDATA);

    /// <summary>
    /// From a selection: the character, the banner type, the new choice, and the banners that make way for it. Heard by
    /// <see cref="UICreateRole.RoleEdit"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<RoleEdit, int, RoleSenderData, EBaseBannerType[]>> UPDATE_ROLEEDIT_DATA =
        new(ZRGameEvent.UPDATE_ROLEEDIT_DATA);

    /// <summary>From the cell of a figure: the character whose figure has changed. Heard by <see cref="UICreateRole.RoleEdit"/>.</summary>
    public static readonly GameEvent<RoleEdit> REMOVE_ROLEEDIT_INVALID_WEAR = new(ZRGameEvent.REMOVE_ROLEEDIT_INVALID_WEAR);

    /// <summary>From the die, to the centred slot's character. Heard by <see cref="UICreateRole.RoleEdit"/>.</summary>
    public static readonly GameEvent GET_RANDOM_ROLE_DATA = new(ZRGameEvent.GET_RANDOM_ROLE_DATA);

    /// <summary>From a cell or a slot that has changed a character. Heard by <see cref="UICreateRole"/>.</summary>
    public static readonly GameEvent SAVE_CREATE_ROLE_DATA = new(ZRGameEvent.SAVE_CREATE_ROLE_DATA);

    /// <summary>
    /// From the window that has been left: the row of the unit before which new characters arrive, and the changes. Heard by
    /// <see cref="TazuHolderCreateRole"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, DRoleChange>> TRY_SYNC_CREATEROLE_TO_SCENE =
        new(ZRGameEvent.TRY_SYNC_CREATEROLE_TO_SCENE);
}
