using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>The shelf of the test room, at -3,2, as a jar whose lid is the plate, as a pet carrier and as a bookcase.</summary>
public class CoverTests : RoomTest
{
    const string Inside = """
        <g inkscape:label="droparea"><polygon class="collider" points="-150,-100 150,-100 150,50 -150,50"/></g>
        <g inkscape:label="min" transform="translate(-150 50)"/><g inkscape:label="max" transform="translate(150 50)"/>
        """;

    const string Picture = """<circle r="40"/>""", Lid = """<polygon class="collider" points="160,-40 240,-40 240,40 160,40"/>""";

    static bool IsShown(string thing)
    {
        for (var node = Thing(thing).UnitView.TrsTazu; node != null; node = node.Parent)
            if (!node.Active) return false;
        return true;
    }

    static int OrderOf(string unit, string part = "") => NodeIn(unit, part).Get<Sprite>()!.Order;

    void MakeJar()
    {
        Draw("shelf", Inside + $"""
            <g inkscape:label="f">{Picture}</g><g inkscape:label="b">{Picture}</g>
            <g inkscape:label="coverRoot" transform="translate(0 -100)"/>
            """);
        Update(("AreaDropperHolder 1", "HolderWithCover 1 cover=plate"));
    }

    [Fact]
    public void A_lid_falls_to_its_place_hides_the_contents_and_keeps_others_out()
    {
        MakeJar();
        Put("plate", -4, 2);
        Reopen();
        Enter(Room);
        Assert.Equal(("shelf -3,3", false), (Where("plate"), IsShown("ball")));
        int[] orders = [OrderOf("shelf", "b"), OrderOf("ball"), OrderOf("shelf", "f"), OrderOf("plate")];
        Assert.Equal(orders.Distinct().Order(), orders);

        Put("cup", -2, 2);
        Assert.StartsWith("floor", Where("cup"));

        Put("plate", 3, -1);
        Put("cup", -2, 2);
        Assert.Equal(("shelf -2,1.5", true), (Where("cup"), IsShown("ball")));
    }

    [Fact]
    public void A_thing_that_is_reset_from_under_a_lid_is_seen_again_and_the_lid_stays_on()
    {
        MakeJar();
        Put("cup", -2, 2);
        Put("plate", -4, 2);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, Thing("cup").UnitIndex);
        Ticks(120);
        Assert.Equal(("table 3,-1", true, false), (Where("cup"), IsShown("cup"), IsShown("ball")));
        Reopen();
        Enter(Room);
        Assert.False(IsShown("ball"));
    }

    [Fact]
    public void A_shut_pet_carrier_hides_its_pet_takes_no_other_and_stays_shut()
    {
        Draw("shelf", Inside + $"""
            <g inkscape:label="fcase">{Picture}</g><g inkscape:label="bcase">{Picture}</g>
            <g inkscape:label="off">{Lid}<g inkscape:label="foff">{Picture}</g></g>
            <g inkscape:label="on">{Lid}<g inkscape:label="fon">{Picture}</g><g inkscape:label="bon">{Picture}</g></g>
            """);
        Update(("AreaDropperHolder 1", "PetCase_DropArea 1"));
        Assert.Equal((true, false), (NodeIn("shelf", "on").Active, NodeIn("shelf", "off").Active));
        Put("cup", -2, 2);
        int[] orders =
            [OrderOf("shelf", "bcase"), OrderOf("shelf", "on/bon"), OrderOf("cup"), OrderOf("shelf", "fcase"), OrderOf("shelf", "on/fon")];
        Assert.Equal(orders.Distinct().Order(), orders);

        Tap(new Vector2(-1, 2));
        Reopen();
        Enter(Room);
        Put("plate", -4, 2);
        Assert.StartsWith("floor", Where("plate"));
        Assert.Equal((false, true), (IsShown("cup"), NodeIn("shelf", "off").Active));

        Tap(new Vector2(-1, 2));
        Assert.Equal(("shelf -2,1.5", true), (Where("cup"), IsShown("cup")));
    }

    [Fact]
    public void A_book_is_shut_in_the_bookcase_and_open_once_it_is_taken_out()
    {
        const string Page = Picture + """<polygon class="collider" points="-40,-40 40,-40 40,40 -40,40"/>""";
        Draw("book", $"""<g inkscape:label="img">{Page}</g><g inkscape:label="opened">{Page}</g>""");
        Draw("shelf", Inside + """<g inkscape:label="points"><g inkscape:label="a" transform="translate(100 30)"/></g>""");
        Update(("AreaDropperHolder 1", "ThenBookClose 1 validUnitIds=book"), ("ClickChangeGameobjectState 1", "bookopen 1 state=OPEN"));
        Expect("table 2,-1.2", isOpen: true);
        Put("book", -4, 2.5f);
        Expect("shelf -2,1.7", isOpen: false);
        Put("book", 2, -1);
        Expect("table 2,-1", isOpen: true);

        void Expect(string place, bool isOpen)
        {
            for (var day = 0; day < 2; day++)
            {
                Assert.Equal((place, isOpen, !isOpen), (Where("book"), NodeIn("book", "opened").Active, NodeIn("book", "img").Active));
                Reopen();
                Enter(Room);
            }
        }
    }
}
