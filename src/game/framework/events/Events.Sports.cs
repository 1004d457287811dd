using QuorrinWorld.Interact;

namespace QuorrinWorld;

// The sports ground, where one of several courts is shown at a time. A game is the number of its court.
public static partial class Events
{
    /// <summary>From the buttons, when the scene is built: the game that is set up. Heard by <see cref="TazuHolderPlayGround"/>.</summary>
    public static readonly GameEvent<int> VOLLEYBALL_PLAYGROUND_INIT_STATE = new(ZRGameEvent.VOLLEYBALL_PLAYGROUND_INIT_STATE);

    /// <summary>From the buttons: the child has chosen this game. Heard by <see cref="TazuHolderPlayGround"/>.</summary>
    public static readonly GameEvent<int> VOLLEYBALL_PLAYGROUND_CHANGE = new(ZRGameEvent.VOLLEYBALL_PLAYGROUND_CHANGE);

    /// <summary>
    /// From the buttons when the scene is built, and from the court during a change: the things of this game come. Heard by
    /// <see cref="TazuPlacerGroundDecorate"/>.
    /// </summary>
    public static readonly GameEvent<int> VOLLEYBALL_PLAYEGROUND_SHOW = new(ZRGameEvent.VOLLEYBALL_PLAYEGROUND_SHOW);

    /// <summary>The same, when they go.</summary>
    public static readonly GameEvent<int> VOLLEYBALL_PLAYEGROUND_HIDE = new(ZRGameEvent.VOLLEYBALL_PLAYEGROUND_HIDE);

    /// <summary>From the court: it begins to sink. Heard by the buttons and <see cref="CourtCrank"/>.</summary>
    public static readonly GameEvent VOLLEYBALL_GROUND_CHANGE_START = new(ZRGameEvent.VOLLEYBALL_GROUND_CHANGE_START);

    /// <summary>From the court: another one has come up. Heard by the buttons and <see cref="CourtCrank"/>.</summary>
    public static readonly GameEvent VOLLEYBALL_GROUND_CHANGE_OVER = new(ZRGameEvent.VOLLEYBALL_GROUND_CHANGE_OVER);
}
