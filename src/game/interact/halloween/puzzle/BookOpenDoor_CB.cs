using System.Numerics;
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Eight books whose spines make four pictures. When all are whole, a hidden door opens.</summary>
/// <remarks>The two books of a picture may stand either way round, but each picture has its own two places.</remarks>
[Reads("key", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public sealed class BookOpenDoor_CB(ITazuUnit inner, int behaviourId) : AbsBookGame(inner, behaviourId)
{
    [Unit] static readonly int[] Books = [33168, 33169, 33170, 33171, 33172, 33173, 33174, 33175];

    /// <summary>The left one of the two slots for each picture. A picture's second book comes four books after the first.</summary>
    static readonly int[] Homes = [0, 4, 2, 6];

    const float BoardHeight = 2.302f;

    /// <summary>Where the book in each slot stands.</summary>
    public static readonly IReadOnlyList<Vector3> allbookpos =
    [
        new(-20.509f, BoardHeight, 0), new(-20.116f, BoardHeight, 0), new(-19.707f, BoardHeight, 0), new(-19.317f, BoardHeight, 0),
        new(-18.932f, BoardHeight, 0), new(-18.539f, BoardHeight, 0), new(-18.13f, BoardHeight, 0), new(-17.74f, BoardHeight, 0),
    ];

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTouch(touch => Send(Events.BOOK_KEY_CLICK, new(Row.relatedIntVal, touch.RaycastRes!)));
        On(Events.BOOK_KEY_CHECK, CheckOpen);
    }

    protected override void InitLiquidState()
    {
        var saved = State<BookGameCustomDirty>().allindex;
        for (var i = 0; i < Books.Length; i++) allbookitem[Books[i]] = saved.GetValueOrDefault(Books[i], i);
    }

    protected override void OrderBook() => Send(Events.ORDER_BOOK_KEY_CHECK, true);

    void CheckOpen()
    {
        Send(Events.BOOK_HIDDEN_DOOR, Books.Index().All(book => IsAtHome(book.Index, allbookitem[book.Item])));
        State<BookGameCustomDirty>().allindex = new(allbookitem);
        Save();
    }

    static bool IsAtHome(int book, int slot) => slot - Homes[book % Homes.Length] is 0 or 1;
}

/// <summary>The slot of each book's row.</summary>
public class BookGameCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public OrderedDictionary<int, int> allindex = [];
}
