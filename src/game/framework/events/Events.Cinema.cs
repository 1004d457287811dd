using QuorrinWorld.Interact;

namespace QuorrinWorld;

// The cinema's stage and its snack machines.
public static partial class Events
{
    /// <summary>
    /// From the switch board, while the curtain is shut: the set that is shown from now on. Heard by
    /// <see cref="CinemaCPEventHandler_CB"/>.
    /// </summary>
    public static readonly GameEvent<int> CINEMA_TRIGGER_PLATFORM_CHANGE = new(ZRGameEvent.CINEMA_TRIGGER_PLATFORM_CHANGE);

    /// <summary>
    /// From the switch board, once all pieces have come and gone: the same set. Heard by <see cref="CinemaCPEventHandler_CB"/>.
    /// </summary>
    public static readonly GameEvent<int> CINEMA_PLATFORM_CHANGE_OVER = new(ZRGameEvent.CINEMA_PLATFORM_CHANGE_OVER);

    /// <summary>
    /// From a cone under a spout, to its placer: itself and the address of the ice cream's picture. Heard by
    /// <see cref="TazuPlacerCone_Cinema"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, string>> CINEMA_CONE_ADD_CREAM = new(ZRGameEvent.CINEMA_CONE_ADD_CREAM);

    /// <summary>
    /// From a popcorn case under the outlet, to its placer: itself and the address of the popcorn's picture. Heard by
    /// <see cref="TazuPlacerCornCase_Cinema"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, string>> CINEMA_CASE_ADD_POPCORN = new(ZRGameEvent.CINEMA_CASE_ADD_POPCORN);

    /// <summary>
    /// From a full popcorn case at a mouth, to its placer: the eater's body and itself. Heard by
    /// <see cref="TazuPlacerCornCase_Cinema"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuRoleView.IBody, TazuIndex>> CINEMA_CASE_TRIGGER_EAT =
        new(ZRGameEvent.CINEMA_CASE_TRIGGER_EAT);
}
