using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>A child pulls a vehicle by its front, behind which the passenger's legs are.</summary>
public class PassengerTests : MealTest
{
    const int ForestIsland = 11, Supermarket = 12, Station = 14;

    [Theory]
    [InlineData(Station, "pedal_engine", "pedal_engine", "mouse", "animal")]
    [InlineData(Station, "ladder", "basket", "elsie", "people")]
    [InlineData(Supermarket, "trolley", "trolley_seat", "elsie", "people")]
    [InlineData(ForestIsland, "ring_red", "ring_red", "elsie", "people")]
    public void The_passenger_comes_along(int place, string vehicle, string seat, string friend, string tab)
    {
        Enter(place);
        if (vehicle == "pedal_engine") Tap("gate");
        BringFriendTo(SeatOf(seat), friend, tab);
        Assert.Equal(seat, Holder(friend));
        var front = NodeOf(vehicle == "ladder" ? seat : vehicle, "f").Get<Sprite>()!;
        foreach (var aside in (float[])[-0.3f, 0, 0.3f])
        {
            var before = Thing(friend).Place();
            var spot = new Vector2(before.X + aside, front.Bounds.Min.Y + front.Bounds.Size.Y / 3);
            var finger = new Finger(World).Press(OnScreen(new(spot, 0)));
            for (var i = 0; i < 20; i++) finger.Move(finger.Place + new Vector2(i - 10, 15));
            Assert.False(Thing(friend).IsInHand());
            finger.LetGo();
            Do("wait 1");
            Assert.Equal(seat, Holder(friend));
            Assert.NotEqual(before, Thing(friend).Place());
        }
    }
}
