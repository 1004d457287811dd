using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A room with a floor, a table, a seat, and a cup that clinks.</summary>
public class LandingTests : PlayTest
{
    const int Room = 1, Floor = 101, Table = 102, Seat = 103, Cup = 104;
    const int Clink = 6204;

    public LandingTests()
    {
        Toys.Add(new tazuTriggerAreaItem { id = 1, triggerarea = "" });
        Toys.Unit(Floor, "floor", new(0, -4), new(30, 2), [Holder(2008001, HoldId.Polygon)]);
        Toys.Unit(Table, "table", new(2, 0), new(4, 1), [Holder(2006001, HoldId.Polygon)]);
        Toys.Unit(Seat, "seat", new(-4, 0), new(1, 1), [Holder(2006002, HoldId.Point)]);
        Toys.Unit(Cup, "cup", new(0, 3), [3004001, 5002001]);
        Toys.Scene(Room, Floor, Table, Seat, Cup);
        Toys.Add(new tazuDraggerBehaviourItem { id = 3004001 });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5002001, holdAreaType = [HoldId.Point, HoldId.Polygon], landAudioId = Clink });
        Toys.Sound(Clink);
        Open();
        Enter(Room);
    }

    int Holder(int id, int holdId)
    {
        Toys.Add(new tazuHolderBehaviourItem { id = id, holdAreaType = holdId, TriggerAreaId = 1, containedNum = -1 });
        return id;
    }

    [Theory]
    [InlineData(2, -0.5, 18)]     // hops on the table
    [InlineData(-4, -0.5, 18)]    // flies to the seat
    [InlineData(6, 2.5, 42)]      // falls to the floor, and bounces there
    public void A_thing_is_heard_when_it_touches_what_it_is_put_on(float x, float y, int ticks)
    {
        Assert.DoesNotContain(Clink, Sounds);
        Drag(Unit(Cup), new(x, y));
        Ticks(ticks - 3);
        Assert.DoesNotContain(Clink, Sounds);
        Ticks(6);
        Assert.Single(Sounds, Clink);
    }
}
