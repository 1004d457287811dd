using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>
/// A rack with two lanes, a line at y 2 and one at y 0, and a surface in front of the lower one. Beside it stands a chest with two
/// drawers, the upper one open at first, with a jar in the lower one.
/// </summary>
public class LaneTests : CupboardTest
{
    const int Rack = 2, Chest = 3;

    public LaneTests()
    {
        Draw("rack", Part("body", Picture) + Part("droparea", Shape(-100, -400, 100, -200) + Shape(-100, -190, 100, 10))
            + Part("area", Shape(-100, 500, -90, 510) + Shape(-100, -60, 0, -20))
            + Part("min", Part("0", place: "-100 -200") + Part("1", place: "-100 0"))
            + Part("max", Part("0", place: "100 -200") + Part("1", place: "100 0"))
            + Part("b", Part("0", Picture) + Part("1", Picture)) + Part("f", Part("0", Picture)));
        Draw("chest", Part("droparea", Part("0", Shape(-100, -200, 100, -100)) + Part("1", Shape(-100, -100, 100, 30)))
            + Part("min", Part("0", place: "-100 -100") + Part("1", place: "-100 0"))
            + Part("max", Part("0", place: "100 -100") + Part("1", place: "100 0")) + Part("area", Shape(-100, 500, -90, 510))
            + Part("f", Part("0", Part("on", Shape(-200, -200, -100, -100)) + Part("off", Shape(-100, -200, 100, -100)))
                + Part("1", Part("on", Shape(-200, -100, -100, 30)) + Part("off", Shape(-100, -100, 100, 30)))));
        Write("chest.tree", $"/ NAreadropperNDropareaWithDoor on={Opening} off={Closing}");
        EnterRoomWith($"""
              unit {Rack} rack at=0,0 order=10
                holder NAreaDropper_EditMode 1 area=area holdAreaType=2 scale=0.8
              unit {Chest} chest at=600,0 order=10
                holder NAreadropperNDropareaWithDoor_Editmode 1 area=area holdAreaType=2 doors=0|1
                  unit {Jar} jar at=50,0
                    is thing
            """);
    }

    static Vector2 CupStandsAt => Unit(Cup).GetDragEndValidatePos().AsVector2();

    [Theory]
    [InlineData(0.5f, 3, 0.5f, 2)]      // over the upper lane
    [InlineData(0.5f, 1, 0.5f, 0)]      // over the lower one
    [InlineData(-0.5f, 0.4f, -0.5f, 0.4f)]    // on the surface: it stays
    public void A_thing_falls_to_the_lane_over_which_it_is_let_go(float x, float y, float restsX, float restsY)
    {
        PutCup(x, y);
        Assert.Equal("rack", Unit(Cup).Holder()?.TazuUnitCfg.unitName);
        Assert.Equal(0.8f, Unit(Cup).UnitView.TrsTazu.LocalScale.X, 0.001f);
        ExpectCupAt(restsX, restsY);

        Reopen();
        Enter(Room);
        ExpectCupAt(restsX, restsY);
        Assert.Equal(0.8f, Unit(Cup).UnitView.TrsTazu.LocalScale.X, 0.001f);
    }

    static void ExpectCupAt(float x, float y) => Assert.True(Vector2.Distance(new(x, y), CupStandsAt) < 0.02f, $"it is at {CupStandsAt}");

    [Fact]
    public void Lanes_are_drawn_one_in_front_of_the_other_with_their_things_between_back_and_front()
    {
        PutCup(0.5f, 3);
        var view = Unit(Rack).UnitView.TrsTazu;
        Node?[] backToFront = [view.Find("body"), view.Find("b/0"), Unit(Cup).UnitView.TrsTazu, view.Find("f/0"), view.Find("b/1")];
        var orders = backToFront.Select(node => node!.Get<Sprite>()!.Order).ToArray();
        Assert.Equal(orders.Distinct().Order(), orders);
    }

    [Fact]
    public void A_shut_drawer_hides_its_things_also_on_the_next_day()
    {
        Assert.False(IsSeen(Jar));
        Assert.Empty(Sounds);
        PutCup(6, 1.7f);
        ExpectCupAt(6, 1);

        Tap(new Vector2(4.5f, 1.5f));
        Tap(new Vector2(6, 0.5f));
        Assert.Equal([Opening, Closing], Sounds.Order());
        Assert.Equal((false, true), (IsSeen(Cup), IsSeen(Jar)));

        Reopen();
        Enter(Room);
        Assert.Equal((false, true), (IsSeen(Cup), IsSeen(Jar)));
        Assert.Empty(Sounds);
        Tap(new Vector2(6, 1.5f));
        Assert.True(IsSeen(Cup));
    }

    [Fact]
    public void Nothing_goes_into_a_shut_drawer()
    {
        PutCup(6, 0.5f);
        Assert.Equal("floor", Unit(Cup).Holder()?.TazuUnitCfg.unitName);
    }

    [Fact]
    public void What_is_reset_in_a_shut_drawer_is_seen_at_home()
    {
        PutCup(6, 1.7f);
        Tap(new Vector2(4.5f, 1.5f));
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, Unit(Cup).UnitIndex);
        Ticks(120);
        Assert.Equal(("floor", true), (Unit(Cup).Holder()?.TazuUnitCfg.unitName, IsSeen(Cup)));
    }
}
