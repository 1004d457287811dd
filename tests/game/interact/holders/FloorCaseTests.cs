using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A low case with two pieces of its door behind its contents, and three in front.</summary>
public class FloorCaseTests : PlayTest
{
    const int Room = 1, Case = 2, Cup = 11;
    const string Picture = """<circle r="30"/>""";

    readonly TazuHolderFloorCase_School floorCase;

    public FloorCaseTests()
    {
        Draw("room");
        Draw("common/floor_shadow", Picture);
        Draw("floor", Part("area", Shape(-2000, -100, 2000, 100)));
        Draw("cup", Picture + Shape(-30, -30, 30, 30));
        Draw("case", Part("cover", Picture) + Part("droparea", Shape(-100, -200, 100, 30))
            + Part("min", place: "-100 0") + Part("max", place: "100 0")
            + Part("door", Part("on", Part("f1", Picture) + Part("b1", Picture + Shape(-300, -200, -200, 30)) + Part("f2", Picture))
                + Part("off", Part("b2", Picture) + Part("f3", Picture), isOff: true))
            + Part("base", Picture));
        Write("room.rows", $"""
            scene {Room} Room drawing=room range=-1920,1920
              unit 1 floor at=0,400 order=0
                holder DropperBase 1 area=area holdAreaType=2
                  unit {Cup} cup at=400,0
                    dragger Normal
                    placer RoleRelatedPlacer holdAreaType=0,2
              unit {Case} case at=0,0 order=10
                holder AreaDropperHolder 1 area=droparea holdAreaType=2
            """);
        Build();
        Open();
        Enter(Room);

        // No row can ask for this class, so it takes the place of a plain shelf
        var shelf = Unit(Case).GetTargetBehaviourDecorator<TazuHolderAreaDropper>()!;
        TazuHolderDecorator.AllHolders.Remove(shelf);
        floorCase = Unit(Case).With(inner => new TazuHolderFloorCase_School(inner, shelf.BehaviourId));
    }

    static int OrderOf(string part) => Unit(Case).UnitView.TrsTazu.Find(part)!.Get<Renderer>()!.Order;

    [Fact]
    public void What_is_put_in_is_drawn_between_base_and_cover_and_those_between_the_pieces_of_the_door()
    {
        Finger().TakeHold(Unit(Cup)).Carry(new(0, 1)).LetGo();
        Ticks(120);
        floorCase.ReOrder(100, ifSaveOrder: true);

        var cup = Unit(Cup).RenderOrder;
        Assert.Equal([102, 103, 104, 105], [OrderOf("door/on/b1"), OrderOf("door/off/b2"), OrderOf("base"), cup.OrderMin]);
        string[] inFront = ["cover", "door/on/f1", "door/on/f2", "door/off/f3"];
        Assert.Equal(Enumerable.Range(cup.OrderMax + 1, 4), inFront.Select(OrderOf));
        Assert.Equal(new TazuRenderOrder(101, cup.OrderMax + 4), floorCase.RenderOrder);
    }

    [Fact]
    public void Its_door_takes_a_touch_and_its_inside_does_not()
    {
        Assert.Single(Game.UnitsUnder(OnScreen(new(-2.5f, 1))));
        Assert.Empty(Game.UnitsUnder(OnScreen(new(0, 1))));
    }
}
