using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Painting walls and floors.
public static partial class Events
{
    /// <summary>From the card under a finger that holds paint, at each move. Heard by <see cref="FakePaintBoardManager"/>.</summary>
    public static readonly GameEvent<FakePaintBoardManager.DFPData> DISPATCH_FAKE_PERSPECTIVE_TEX =
        new(ZRGameEvent.DISPATCH_FAKE_PERSPECTIVE_TEX);

    /// <summary>From that card, when the finger is lifted. Heard by <see cref="FakePaintBoardManager"/>.</summary>
    public static readonly GameEvent SET_DIRTY_FAKE_PERSPECTIVE_TEX = new(ZRGameEvent.SET_DIRTY_FAKE_PERSPECTIVE_TEX);

    /// <summary>From the swatch of the mixed colour, when it is shown first. Heard by <see cref="ColorPicker"/>.</summary>
    public static readonly GameEvent REQUEST_COLOR_PICKER_RESULT = new(ZRGameEvent.REQUEST_COLOR_PICKER_RESULT);

    /// <summary>From the colour picker: the mixed colour. Heard by <see cref="PickerWallFloorItem"/>.</summary>
    public static readonly GameEvent<Color> COLOR_PICKER_DISPATCH_COLOR = new(ZRGameEvent.COLOR_PICKER_DISPATCH_COLOR);
}
