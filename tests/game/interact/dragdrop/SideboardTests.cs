using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A sideboard with two boards, at y 1 and y 0. The upper door is open at first; a jar stands behind the lower one.</summary>
public class SideboardTests : CupboardTest
{
    const int Sideboard = 2;

    public SideboardTests()
    {
        Draw("sideboard", Part("droparea", Shape(-100, -200, 100, 30))
            + Part("min", Part("1", place: "-100 -100") + Part("2", place: "-100 0"))
            + Part("max", Part("1", place: "100 -100") + Part("2", place: "100 0"))
            + Part("b", Part("1", Picture) + Part("2", Picture)) + Part("f", Part("1", Picture))
            + Part("on", Part("1", Picture + Shape(-200, -200, -100, -100)) + Part("2", Picture + Shape(-200, -100, -100, 30)))
            + Part("off", Part("1", Picture + Shape(-100, -200, 100, -100)) + Part("2", Picture + Shape(-100, -100, 100, 30))));
        Write("sideboard.tree", $"/ NAreadropperWithDoor on={Opening} off={Closing}");
        EnterRoomWith($"""
              unit {Sideboard} sideboard at=0,0 order=10
                holder FloorBased_NAreaDropperWithNDoor 1 area=droparea holdAreaType=2 doors=1|1,2|1
                  unit {Jar} jar at=50,-30
                    is thing
            """);
    }

    void TapUpperDoor() => Tap(new Vector2(IsUpperOpen ? -1.5f : -0.8f, 1.8f));

    static bool IsUpperOpen => Unit(Sideboard).UnitView.TrsTazu.Find("on/1")!.Active;

    [Fact]
    public void Each_door_hides_its_own_things_also_on_the_next_day()
    {
        Assert.Equal((true, false), (IsUpperOpen, IsSeen(Jar)));
        Assert.Empty(Sounds);

        PutCup(0, 1.7f);
        TapUpperDoor();
        Assert.Equal([Closing], Sounds);
        Tap(new Vector2(-0.8f, 0.5f));
        Assert.Equal((false, true), (IsSeen(Cup), IsSeen(Jar)));

        Reopen();
        Enter(Room);
        Assert.Equal((false, true), (IsSeen(Cup), IsSeen(Jar)));
        Assert.Empty(Sounds);
        TapUpperDoor();
        Assert.True(IsSeen(Cup));
    }

    [Theory]
    [InlineData(0.9f, 0)]    // the board above is nearer
    [InlineData(1.1f, 1)]
    [InlineData(-0.2f, 0)]    // below all boards
    public void A_thing_falls_to_the_next_board_below(float releasedAt, float board)
    {
        Tap(new Vector2(-0.8f, 0.5f));
        PutCup(-0.5f, releasedAt);
        Assert.Equal(board, Unit(Cup).GetDragEndValidatePos().Y, 0.01f);
    }

    [Fact]
    public void Nothing_goes_through_a_shut_door()
    {
        PutCup(-0.5f, 0.5f);
        Assert.Equal("floor", Unit(Cup).Holder()?.TazuUnitCfg.unitName);
    }

    [Fact]
    public void What_is_reset_behind_a_shut_door_is_seen_at_home()
    {
        PutCup(0, 1.7f);
        TapUpperDoor();
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, Unit(Cup).UnitIndex);
        Ticks(120);
        Assert.Equal(("floor", true), (Unit(Cup).Holder()?.TazuUnitCfg.unitName, IsSeen(Cup)));
    }

    [Fact]
    public void What_comes_home_behind_a_shut_door_is_there_when_the_door_opens()
    {
        var lowerDoor = new Vector2(-0.8f, 0.5f);
        Tap(lowerDoor);
        Finger().TakeHold(Unit(Jar)).Carry(new(6, -3)).LetGo();
        Tap(lowerDoor - Vector2.UnitX);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, Unit(Jar).UnitIndex);
        Ticks(120);
        Assert.True(Unit(Sideboard).GetTargetBehaviourDecorator<TazuHolderNAreaDropperWithDoor>()!.IsBehindShutDoor(Unit(Jar)));

        Reopen();
        Enter(Room);
        Assert.False(IsSeen(Jar));
        Tap(lowerDoor);
        Assert.True(IsSeen(Jar));
    }

    [Fact]
    public void Areas_are_drawn_in_the_order_of_the_row_each_from_back_to_door()
    {
        PutCup(0, 1.7f);
        var view = Unit(Sideboard).UnitView.TrsTazu;
        Node?[] backToFront =
        [
            view.Find("b/2"), Unit(Jar).UnitView.TrsTazu, view.Find("off/2"),
            view.Find("b/1"), Unit(Cup).UnitView.TrsTazu, view.Find("f/1"), view.Find("on/1"),
        ];
        var orders = backToFront.Select(node => node!.Get<Sprite>()!.Order).ToArray();
        Assert.Equal(orders.Distinct().Order(), orders);
    }

    [Fact]
    public void A_door_tells_its_furniture_of_its_first_state_and_of_every_other()
    {
        TouchShape[] leaves = [new Node("on").Add(new PolygonShape()), new Node("off").Add(new PolygonShape())];
        var told = new List<bool>();
        var door = new LeafDoor(leaves[0], leaves[1], told.Add);
        foreach (var isOpen in new[] { false, false, true, true, false }) door.DoorState = isOpen;
        Assert.Equal([false, true, false], told);
        Assert.Equal([false, true], leaves.Select(leaf => leaf.Node.Active));
    }
}
