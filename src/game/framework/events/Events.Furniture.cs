using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Furniture on its way from the panel into the room.
public static partial class Events
{
    /// <summary>
    /// From the guide's second step, when a finger lets go: the piece that it has pulled out, or none. Heard by
    /// <see cref="Drag2Delete_SceneGuide"/>.
    /// </summary>
    public static readonly GameEvent<TazuIndex> SCENEGUIDE_GEN_FURNITURE = new(ZRGameEvent.SCENEGUIDE_GEN_FURNITURE);

    /// <summary>From a tab of the furniture panel that is shown. Heard by its kinds of furniture, <see cref="FurSubOptionItem"/>.</summary>
    public static readonly GameEvent<UITazuInteract.EditFurnitureType> REFOCUS_FURNITURE_SUB_CLASSIFY =
        new(ZRGameEvent.REFOCUS_FURNITURE_SUB_CLASSIFY);

    /// <summary>From a gift that brings new furniture. Heard by <see cref="FurSubOptionItem"/>.</summary>
    public static readonly GameEvent<bool> EDIT_REFRESH = new(ZRGameEvent.EDIT_REFRESH);

    /// <summary>
    /// From the panel, when a finger pulls a piece out of it: the scene, the unit row, and the finger's place on the screen. Heard by
    /// <see cref="EditSceneGenManager_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, int, Vector2>> GEN_FURNITURE_AT_SCREEN = new(ZRGameEvent.GEN_FURNITURE_AT_SCREEN);

    /// <summary>From the panel, every tick until that finger is up: its place. Heard by <see cref="EditSceneGenManager_CB"/>.</summary>
    public static readonly GameEvent<Vector2> GEN_FURNITURE_DRAGGING = new(ZRGameEvent.GEN_FURNITURE_DRAGGING);

    /// <summary>From the panel, when that finger is lifted: its place. Heard by <see cref="EditSceneGenManager_CB"/>.</summary>
    public static readonly GameEvent<Vector2> GEN_FURNITURE_DRAG_END = new(ZRGameEvent.GEN_FURNITURE_DRAG_END);

    /// <summary>From a piece that has come or gone. <see cref="GenEditBorder_CB.BorderCountDict"/> has the new number.</summary>
    public static readonly GameEvent EDIT_FURNITURE_COUNT_CHANGED = new(ZRGameEvent.EDIT_FURNITURE_COUNT_CHANGED);

    /// <summary>From the dragger or placer of a piece: the outline that it gets. Heard by <see cref="GenEditBorder_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, GenEditBorder_CB.EBorderState>> UPDATE_EDIT_BORDER_STATE =
        new(ZRGameEvent.UPDATE_EDIT_BORDER_STATE);

    /// <summary>From a piece of furniture that a finger has picked up. Nobody hears it yet.</summary>
    public static readonly GameEvent<TazuDraggerNormal_EditMode> EDIT_FURNITURE_TOUCH_START = new(ZRGameEvent.EDIT_FURNITURE_TOUCH_START);

    /// <summary>From a piece of furniture whose finger is gone. Nobody hears it yet.</summary>
    public static readonly GameEvent<TazuDraggerNormal_EditMode> EDIT_FURNITURE_TOUCH_END = new(ZRGameEvent.EDIT_FURNITURE_TOUCH_END);
}
