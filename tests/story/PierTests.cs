using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An evening at the amusement park.</summary>
public class PierTests : MealTest
{
    const int Park = 21;

    public PierTests() => Enter(Park);

    [Theory]
    [InlineData("printer", "ticket_wheel")]
    [InlineData("buoy_red", "ticket_shell")]
    [InlineData("buoy_green", "ticket_fish")]
    public void A_ticket_is_printed_and_given_to_a_friend(string printer, string ticket)
    {
        var friend = BringFriendTo(OnTheFloor(Thing(printer).Place().X + 5));
        Tap(printer);
        Assert.Empty(All(ticket));
        Do("wait 4");
        Drop(Thing(ticket), Part(friend, TazuRoleView.EBodyColliderType.RightHand));

        Reopen();
        Enter(Park);
        Assert.Equal(friend, Holder(ticket));
    }

    [Theory]
    [InlineData("bucket_red", "wheel_button", true)]
    [InlineData("thwart2", "ship_button", true)]
    [InlineData("seahorse_yellow", "carousel_button", true)]
    [InlineData("serpent", "serpent", false)]
    public void A_friend_rides_and_is_still_aboard_the_next_day(string seat, string button, bool runsOn)
    {
        var friend = BringFriendTo(The<TazuHolderDecorator>(seat).TriggerInfo.TriggerCollider!.Bounds.Center);
        Assert.Equal((seat, false), (Holder(friend), IsMoving()));
        Tap(button);
        Assert.True(IsMoving());

        Reopen();
        Enter(Park);
        Do("wait 1");
        Assert.Equal((seat, runsOn), (Holder(friend), IsMoving()));

        bool IsMoving()
        {
            var before = Thing(friend).Place();
            Do("wait 0.3");
            return Vector2.Distance(before, Thing(friend).Place()) > 0.01f;
        }
    }

    [Fact]
    public void Candyfloss_is_spun_and_eaten()
    {
        var friend = BringFriendTo(OnTheFloor(12));
        var finger = Hold(Thing("stick1"), CentreOf("floss_drum", ""));
        Do("wait 5");
        Assert.Single(NodeOf("stick1", "allsp").Children, floss => floss.LocalScale.X >= 1);

        finger.Carry(MouthOf(friend));
        Do("wait 1");
        finger.LetGo();
        Assert.All(NodeOf("stick1", "allsp").Children, floss => Assert.Equal(0, floss.LocalScale.X));
    }

    [Fact]
    public void A_balloon_is_lost_fetched_back_from_the_sky_and_kept()
    {
        const string Balloon = "balloon_star";
        var friend = BringFriendTo(OnTheFloor(0));
        Drop(Thing(Balloon), OnTheFloor(-2.5f));
        Do("wait 1");
        Assert.Equal(("sky", "walrus"), (Holder(Balloon), Holder("balloon_fish")));

        Drop(Thing(Balloon), Part(friend, TazuRoleView.EBodyColliderType.RightHand));
        Reopen();
        Enter(Park);
        Assert.Equal((friend, true), (Holder(Balloon), IsShown(Balloon, "free")));
    }
}
