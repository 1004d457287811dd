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

    /// <summary>
    /// From a sweet that the bat has taken: the sweet's row. Heard by <see cref="ChangeBed_CB"/> and <see cref="TazuHolderMagicBed"/>.
    /// </summary>
    public static readonly GameEvent<int> CHANGE_BED = new(ZRGameEvent.CHANGE_BED);

    /// <summary>
    /// From the magic bed when it has changed: its look, 1 or 2. Heard by <see cref="TazuHolderWallBed"/> and
    /// <see cref="Door_Open_Tween_Halloween_CB"/>.
    /// </summary>
    public static readonly GameEvent<int> SHOWHINDDEN_BED = new(ZRGameEvent.SHOWHINDDEN_BED);

    /// <summary>From a log that has come into the fireplace. Heard by <see cref="Stove_CB"/>.</summary>
    public static readonly GameEvent<bool> ADD_SOME_WOOD = new(ZRGameEvent.ADD_SOME_WOOD);

    /// <summary>From the newt: the number of the water's colour. Heard by <see cref="TazuHolderSwimmingPoolChangeColor"/>.</summary>
    public static readonly GameEvent<int> CHANGE_WATER_POOL_COLOR = new(ZRGameEvent.CHANGE_WATER_POOL_COLOR);

    /// <summary>From petals that are held over the bath. Heard by <see cref="TazuHolderSwimmingPoolChangeColor"/>.</summary>
    public static readonly GameEvent<bool> SHOW_FLOWER = new(ZRGameEvent.SHOW_FLOWER);
}
