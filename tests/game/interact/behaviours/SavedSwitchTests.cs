/*
 * Switches a book and a balloon by sending events and checks that their looks change and survive a
 * restart. The rows set the first state, and LookOf tells it by the parts that are active.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class SavedSwitchTests : PlayTest
{
    const int Room = 1, Book = 101, Balloon = 102;
    const int IsBook = 7085001, IsBalloon = 7080001;

    public SavedSwitchTests()
    {
        Toys.Unit(Book, "book", new(0, 0), [IsBook], "img", "opened");
        Toys.Unit(Balloon, "balloon", new(3, 0), [IsBalloon], "img", "free");
        Toys.Add(new tazuCustomBehaviourItem { id = IsBook, relatedIntVal = (int)Ebook.OPEN });
        Toys.Add(new tazuCustomBehaviourItem { id = IsBalloon, relatedIntVal = (int)Eballoon.HOLD });
        Toys.Scene(Room, Book, Balloon);
        Open();
        Enter(Room);
    }

    /// <summary>
    /// Joins all active parts, so a look of one name also proves that the other part is hidden.
    /// </summary>
    static string LookOf(int row) =>
        string.Join(' ', Unit(row).UnitView.TrsTazu.Children.Where(part => part.Active).Select(part => part.Name));

    [Fact]
    public void Books_and_balloons_stay_as_their_holders_have_left_them()
    {
        Assert.Equal(("opened", "img"), (LookOf(Book), LookOf(Balloon)));
        Send(Events.TRY_TO_OPENCLOSE_BOOK, new(Unit(Book).UnitIndex, Ebook.CLOSE));
        Send(Events.TRY_TO_CHANGE_BALLOON, new(Unit(Balloon).UnitIndex, Eballoon.FREE));
        // DEFAULT sent to a balloon that is already free leaves it free.
        Send(Events.TRY_TO_CHANGE_BALLOON, new(Unit(Balloon).UnitIndex, Eballoon.DEFAULT));
        Assert.Equal(("img", "free"), (LookOf(Book), LookOf(Balloon)));

        Reopen();
        Enter(Room);
        Assert.Equal(("img", "free"), (LookOf(Book), LookOf(Balloon)));
    }
}
