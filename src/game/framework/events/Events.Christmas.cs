using QuorrinWorld.Interact;

namespace QuorrinWorld;

// The Christmas village.
public static partial class Events
{
    /// <summary>From the meadow: the deer that has been put down there. Heard by <see cref="SantaDeerAgent_CB"/>.</summary>
    public static readonly GameEvent<TazuIndex> RESTART_SANTADEER_NAVIGATION = new(ZRGameEvent.RESTART_SANTADEER_NAVIGATION);

    /// <summary>From the saddle: somebody has just mounted. Heard by <see cref="SantaReindeerCart_CB"/>.</summary>
    public static readonly GameEvent SET_ROLE_ON_REINDEER = new(ZRGameEvent.SET_ROLE_ON_REINDEER);

    /// <summary>From the sleigh, when it sets off. Heard by <see cref="TazuHolderSantaReindeer"/>.</summary>
    public static readonly GameEvent REINDEER_WANDER_BEGIN = new(ZRGameEvent.REINDEER_WANDER_BEGIN);

    /// <summary>From the sleigh, when it stands again. Heard by <see cref="TazuHolderSantaReindeer"/>.</summary>
    public static readonly GameEvent REINDEER_WANDER_END = new(ZRGameEvent.REINDEER_WANDER_END);
}
