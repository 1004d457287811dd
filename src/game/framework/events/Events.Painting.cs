using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Painting walls and floors.
public static partial class Events
{
    /// <summary>From the card under a finger that holds paint, at each move. Heard by <see cref="FakePaintBoardManager"/>.</summary>
    public static readonly GameEvent<FakePaintBoardManager.DFPData> DISPATCH_FAKE_PERSPECTIVE_TEX =
        new(ZRGameEvent.DISPATCH_FAKE_PERSPECTIVE_TEX);

    /// <summary>From a swatch, when the finger is lifted. Heard by <see cref="FakePaintBoardManager"/>.</summary>
    public static readonly GameEvent SET_DIRTY_FAKE_PERSPECTIVE_TEX = new(ZRGameEvent.SET_DIRTY_FAKE_PERSPECTIVE_TEX);
}
