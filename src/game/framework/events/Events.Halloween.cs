using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// The Halloween house
public static partial class Events
{
    /// <summary>
    /// From the bookcase of the puzzle, when a finger comes down on it: the row's number and all hits. Nobody hears it yet.
    /// </summary>
    public static readonly GameEvent<DKValue<int, List<DKValue<TazuIndex, RayHit>>>> BOOK_KEY_CLICK = new(ZRGameEvent.BOOK_KEY_CLICK);

    /// <summary>From the bookcase, when the scene is built: the books go to their places. Heard by <see cref="BookItem_CB"/>.</summary>
    public static readonly GameEvent<bool> ORDER_BOOK_KEY_CHECK = new(ZRGameEvent.ORDER_BOOK_KEY_CHECK);

    /// <summary>From a book that has come to another place. Heard by <see cref="BookOpenDoor_CB"/>.</summary>
    public static readonly GameEvent<bool> BOOK_KEY_CHECK = new(ZRGameEvent.BOOK_KEY_CHECK);

    /// <summary>From the second book of a swap: the row of the first one, which sinks too. Heard by <see cref="BookItem_CB"/>.</summary>
    public static readonly GameEvent<int> STOP_BOOK_TWEENER = new(ZRGameEvent.STOP_BOOK_TWEENER);

    /// <summary>From the bookcase: whether all pictures are whole. Heard by <see cref="Book_Hidden_CB"/>.</summary>
    public static readonly GameEvent<bool> BOOK_HIDDEN_DOOR = new(ZRGameEvent.BOOK_HIDDEN_DOOR);

    /// <summary>From the statue's ear, which has flown home: its row. Heard by <see cref="Statue_CB"/>.</summary>
    public static readonly GameEvent<int> SHOW_BIGSTATUE = new(ZRGameEvent.SHOW_BIGSTATUE);

    /// <summary>
    /// From the statue, and from the sky when day breaks: whether the moon is red. Heard by both, <see cref="Blood_Nangua_CB"/> and
    /// <see cref="Blood_Walf_CB"/>.
    /// </summary>
    public static readonly GameEvent<bool> SHOW_BLOODMOON = new(ZRGameEvent.SHOW_BLOODMOON);

    /// <summary>From the sky, when day or night has come: whether it is night. Heard by <see cref="Statue_CB"/>.</summary>
    public static readonly GameEvent<bool> HIDDEN_STATUE_LIGHR = new(ZRGameEvent.HIDDEN_STATUE_LIGHR);
}
