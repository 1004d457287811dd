using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class CarryTests : RoomTest
{
    [Theory]
    [InlineData(2.5, -1, "table 2.5,-1")]
    [InlineData(-4, 2.5, "shelf -4,1.5")]
    [InlineData(-5.2, -2.3, "chair -5,-2")]
    [InlineData(0, 0, "floor 0,-3")]
    [InlineData(0, -4.2, "floor 0,-4.2")]
    [InlineData(-1, -3.3, "tray -1,-3.6")]
    [InlineData(7, -2.5, "table 3,-1")]    // through the bin back to where it belongs
    public void A_thing_finds_its_place(float x, float y, string expected)
    {
        Put("cup", x, y);
        Assert.Equal(expected, Where("cup"));
        LeaveAndComeBack();
        Assert.Equal(expected, Where("cup"));
    }

    [Fact]
    public void It_lifts_at_once_and_stays_at_the_finger_while_the_room_glides_by()
    {
        var (cup, view) = (Thing("cup"), Thing("cup").UnitView.TrsTazu);
        var finger = Finger().TakeHold(cup);
        Assert.True(cup.RenderOrder.OrderMin > Game.CurScene!.RenderOrder.OrderMax);
        Ticks(6);
        Assert.Equal(1.1f, view.LocalScale.X, 3);
        AtFinger();

        finger.Move(new(1850, 500));
        var left = Game.TazuCam.Node.Position.X;
        Ticks(60);
        Assert.True(Game.TazuCam.Node.Position.X > left + 3);
        AtFinger();

        finger.Move(new(960, 500));
        Ticks(60);
        left = Game.TazuCam.Node.Position.X;
        Ticks(10);
        Assert.Equal(left, Game.TazuCam.Node.Position.X, 2);
        AtFinger();

        void AtFinger()
        {
            var lowerEdge = OnScreen(PlaceOf(cup)) - new Vector2(0, 44);
            Assert.InRange(Vector2.Distance(finger.Place, lowerEdge), 0, 0.5f);
        }
    }

    [Theory]
    [InlineData(0, 44)]     // the mouse holds it by its lower edge
    [InlineData(1, 100)]    // a fingertip would hide it there
    public void A_child_sees_the_small_thing_that_it_carries(int finger, float above)
    {
        var cup = Thing("cup");
        var hand = new Finger(World, finger).TakeHold(cup);
        Ticks(6);
        AtHand();
        hand.Move(new(960, 500));
        Ticks(1);
        AtHand();

        void AtHand() => Assert.InRange(Vector2.Distance(hand.Place + new Vector2(0, above), OnScreen(PlaceOf(cup))), 0, 0.5f);
    }

    /// <param name="way">Pixels that the cup is carried, from its place 100 pixels from the right edge.</param>
    [Theory]
    [InlineData(0, false)]
    [InlineData(-150, false)]
    [InlineData(50, true)]
    public void Only_who_carries_it_to_the_edge_moves_the_room(float way, bool moves)
    {
        const float NearEdge = 5.6f;
        Game.TargetCamPosX = -NearEdge;
        Ticks(120);
        var finger = Finger().TakeHold(Thing("cup"));
        Ticks(10);
        if (way != 0) finger.Move(finger.Place + new Vector2(way, 0));
        Ticks(60);
        finger.LetGo();
        Assert.Equal(moves, Game.TazuCam.Node.Position.X > 1 - NearEdge);
        if (!moves) Assert.Equal(-NearEdge, Game.TazuCam.Node.Position.X, 2);
    }

    [Fact]
    public void A_mouse_that_leaves_the_window_leaves_it_at_the_edge()
    {
        var finger = Finger().TakeHold(Thing("cup")).Move(new(-400, 500));
        Ticks(200);
        finger.LetGo();
        Ticks(60);
        Assert.InRange(OnScreen(PlaceOf(Thing("cup"))).X, 0, 1920);
    }

    [Theory]
    [InlineData(2.5, -1, "table 2.5,-1")]
    [InlineData(-4, 2.5, "shelf -4,1.5")]
    [InlineData(-5.2, -2.3, "chair -5,-2")]
    [InlineData(0, -4.2, "floor 0,-4.2")]
    public void A_tap_leaves_it_where_it_is(float x, float y, string expected)
    {
        Put("cup", x, y);
        for (var i = 0; i < 3; i++)
        {
            var finger = Finger().TakeHold(Thing("cup"));
            Ticks(i * 10);
            finger.LetGo();
            Ticks(60);
            Assert.Equal(expected, Where("cup"));
        }
    }

    [Fact]
    public void A_tap_leaves_it_with_who_has_it_though_others_have_come_nearer()
    {
        Put("cup", 2.5f, -1);
        Put("tray", 2.5f, -1.45f);
        Finger().TakeHold(Thing("cup")).LetGo();
        Ticks(60);
        Assert.Equal("table 2.5,-1", Where("cup"));
    }

    [Fact]
    public void What_is_tapped_on_its_way_still_arrives()
    {
        Finger().TakeHold(Thing("cup")).Carry(new(0, 2)).LetGo();
        for (var tap = 0; tap < 5; tap++)
        {
            Ticks(7);
            Finger().TakeHold(Thing("cup")).LetGo();
        }
        Ticks(60);
        Assert.Equal("floor 0,-3", Where("cup"));
    }

    [Fact]
    public void Only_on_the_floor_a_thing_casts_a_shadow()
    {
        var withoutShadow = Painted();
        Put("cup", 0, -4.2f);
        Assert.Equal(withoutShadow + 1, Painted());
        Finger().TakeHold(Thing("cup"));
        Assert.Equal(withoutShadow, Painted());

        int Painted() => World.Drawing.Show(Game.TazuCam).Vertices.Length / 4;
    }

    [Fact]
    public void A_tap_opens_a_book_where_it_lies_and_the_end_of_a_carry_shuts_it()
    {
        Finger().TakeHold(Thing("book")).LetGo();
        Ticks(60);
        Assert.Equal(("table 2,-1.2", "open"), (Where("book"), Look()));
        Put("book", 4, -1);
        Assert.Equal(("table 4,-1", "shut"), (Where("book"), Look()));

        static string Look() => Assert.Single(Thing("book").UnitView.TrsTazu.Children, look => look.Active).Name;
    }

    [Fact]
    public void A_seat_can_be_tapped_and_sat_upon()
    {
        Tap(Thing("chair"));
        Assert.Contains(31, Sounds);
        Put("cup", -5, -2);
        Assert.Equal("chair -5,-2", Where("cup"));
    }

    [Fact]
    public void Each_finger_has_its_own()
    {
        var (left, right) = (Finger(0).TakeHold(Thing("cup")), Finger(1).TakeHold(Thing("plate")));
        left.Carry(new(-4, 2.5f));
        var third = Finger(2).Press(OnScreen(PlaceOf(Thing("cup"))));
        right.Carry(new(0, -4));
        third.Move(new(400, 300)).LetGo();
        Assert.StartsWith("nobody", Where("cup"));

        right.LetGo();
        left.LetGo();
        Ticks(60);
        Assert.Equal(("shelf -4,1.5", "floor 0,-4"), (Where("cup"), Where("plate")));
    }

    [Fact]
    public void Whoever_is_on_the_chair_makes_room()
    {
        Put("cup", -5, -2);
        Put("plate", -5, -2);
        Assert.Equal(("floor -5,-3", "chair -5,-2"), (Where("cup"), Where("plate")));
    }

    [Fact]
    public void A_tray_takes_along_what_lies_on_it()
    {
        Put("cup", -1, -3.3f);
        Put("tray", 3, -1);
        Assert.Equal(("table 3,-1", "tray 3,-0.6"), (Where("tray"), Where("cup")));
        LeaveAndComeBack();
        Assert.Equal(("table 3,-1", "tray 3,-0.6"), (Where("tray"), Where("cup")));
    }

    [Fact]
    public void A_sack_gives_one_bean_to_each_hand()
    {
        var sack = Thing("sack");
        var first = Finger().TakeHold(sack);
        first.Move(first.Place + new Vector2(400, 0));
        var second = Finger(1).TakeHold(sack);
        second.Move(second.Place + new Vector2(500, 0)).LetGo();
        first.LetGo();
        Ticks(60);
        Assert.Equal([new(1, -3), new(2, -3)], Beans());
        Assert.Equal(new Vector2(-3, -3), PlaceOf(sack));
        LeaveAndComeBack();
        Assert.Equal([new(1, -3), new(2, -3)], Beans());

        static IEnumerable<Vector2> Beans() => Game.CurScene!.SceneUnitDict.Values
            .Where(unit => unit.TazuUnitCfg.unitName == "bean").Select(bean => Vector2.Round(PlaceOf(bean))).OrderBy(place => place.X);
    }

    [Fact]
    public void Nothing_is_lost_on_the_way_into_the_bin()
    {
        Finger().TakeHold(Thing("cup")).Carry(new(7, -2.5f)).LetGo();
        Ticks(5);
        Assert.StartsWith("bin", Where("cup"));
        LeaveAndComeBack();
        Assert.Equal("table 3,-1", Where("cup"));
    }

    [Fact]
    public void A_tray_that_comes_home_through_the_bin_brings_no_second_egg()
    {
        Put("egg", 4, -1);
        Put("tray", 7, -2.5f);
        LeaveAndComeBack();
        Assert.Single(Game.CurScene!.SceneUnitDict.Values, unit => unit.TazuUnitCfg.unitName == "egg");
        Assert.Equal("table 4,-1", Where("egg"));

        Put("egg", 7, -2.5f);
        Assert.StartsWith("tray", Where("egg"));
        Put("tray", 7, -2.5f);
        LeaveAndComeBack();
        Assert.Single(Game.CurScene!.SceneUnitDict.Values, unit => unit.TazuUnitCfg.unitName == "egg");
        Assert.StartsWith("tray", Where("egg"));
    }

    void LeaveAndComeBack()
    {
        Reopen();
        Enter(Room);
    }

    [Fact]
    public void A_holder_for_one_that_waits_on_the_strip_throws_nothing_out_because_there_is_no_floor()
    {
        Put("cup", -5.2f, -2.3f);
        var chair = Thing("chair").GetTargetBehaviourDecorator<TazuHolderDecorator>()!;
        chair.UnitInScene = null;

        var ball = Thing("ball").GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!;
        chair.SetPlacerOnHolder(ball, HoldId.Point, default, ifOrder: false, ifImmediately: true);
        Assert.Equal(["chair -5,-2", "chair -5,-2"], [Where("cup"), Where("ball")]);
    }
}
