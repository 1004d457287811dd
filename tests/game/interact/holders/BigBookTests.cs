using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Two big books in the test room, each 1 wide when shut and 3 when open.</summary>
public class BigBookTests() : RoomTest(Rows, "atlas", "tales")
{
    const string Rows = """
        preset big_book
          dragger Normal    # and more
        in Room
          unit 40 atlas at=0,-300 order=30
            is big_book
          unit 41 tales at=300,-300 order=30
            is big_book

        """;

    static (bool IsOpen, float Width) Look => (
        NodeIn("atlas", "handed").Active && !NodeIn("atlas", "b").Active,
        MathF.Round(Thing("atlas").GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!.Bounds.Size.X));

    void MakeBooks()
    {
        const string Outline = """<polygon class="collider" points="-50,-50 50,-50 50,50 -50,50"/>""";
        foreach (var book in (string[])["atlas", "tales"])
        {
            Draw(book, $"""
                {Outline}<g inkscape:label="droparea">{Outline}</g><g inkscape:label="min"/><g inkscape:label="max"/>
                <g inkscape:label="b"><circle r="40"/></g><g inkscape:label="f"/>
                <g inkscape:label="coverRoot" transform="translate(0 -80)"/>
                <g inkscape:label="handed" display="none"><rect x="-150" y="-50" width="300" height="100"/></g>
                """);
        }
        Update(("dragger Normal    # and more", """
            holder PlacerBook 1 area=droparea holdAreaType=2
              dragger Normal
              placer PlacerBook holdAreaType=0,2
            """));
    }

    static void Tell(GameEvent<DKValue<TazuIndex, TazuIndex, bool>> key, string book) =>
        Send(key, new(default, Thing(book).UnitIndex, true));

    [Fact]
    public void It_opens_in_a_hand_and_can_then_be_taken_by_its_pages()
    {
        MakeBooks();
        Tell(Events.PLACE_AT_HAND, "tales");
        Assert.Equal((false, 1), Look);

        Tell(Events.PLACE_AT_HAND, "atlas");
        Assert.Equal((true, 3), Look);
        Reopen();
        Enter(Room);
        Assert.Equal((true, 3), Look);

        Tell(Events.REMOVE_FROM_HAND, "atlas");
        Assert.Equal((false, 1), Look);
    }

    [Fact]
    public void Only_another_big_book_can_lie_on_it_and_keeps_it_shut()
    {
        MakeBooks();
        Put("cup", 0, 3);
        Put("tales", 0, 3);
        Assert.StartsWith("floor", Where("cup"));
        Assert.Equal("atlas 0,3.8", Where("tales"));

        Tell(Events.PLACE_AT_HAND, "atlas");
        Assert.Equal((false, 1), Look);
    }
}
