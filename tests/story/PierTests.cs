using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An evening at the amusement park.</summary>
public class PierTests : MealTest
{
    const int Park = 21, Upstairs = 41;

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
        var friend = BringFriendTo(SeatOf(seat));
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
    public void Whoever_was_thrown_out_of_the_wheel_stands_behind_no_hatch()
    {
        string[] friends = [.. Enumerable.Range(0, 5).Select(_ => BringFriendTo(SeatOf("bucket_red"), tab: "people"))];
        var hatch = Thing("hatch");
        Assert.All(friends[..4].Select(Thing), friend =>
            Assert.True(friend.Place().Y > hatch.Place().Y || friend.RenderOrder.OrderMin > hatch.RenderOrder.OrderMax));
    }

    [Fact]
    public void Candyfloss_is_spun_and_eaten()
    {
        var friend = BringFriendTo(OnTheFloor(12));
        var finger = Hold(Thing("stick1"), CentreOf("floss_drum", ""));
        Do("wait 1.8");
        Assert.Single(NodeOf("stick1", "allsp").Children, floss => floss.LocalScale.X >= 1);

        finger.Carry(MouthOf(friend) - new Vector2(0, 0.56f));    // the cloud is at the mouth, the finger below it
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

    [Fact]
    public void A_balloon_in_a_childs_hand_is_as_large_after_a_restart_as_it_was()
    {
        const string Balloon = "balloon_star";
        var child = BringFriendTo(OnTheFloor(0), "elsie", tab: "people");
        Drop(Thing(Balloon), Part(child, TazuRoleView.EBodyColliderType.RightHand));
        var size = Size();

        Reopen();
        Enter(Park);
        Assert.Equal(child, Holder(Balloon));
        Assert.Equal(size, Size(), 0.01f);

        float Size() => Vector2.TransformNormal(Vector2.UnitY, Thing(Balloon).UnitView.TrsTazu.ToWorld).Length();
    }

    [Fact]
    public void Taking_a_balloon_leaves_its_twin_in_the_sellers_hand()
    {
        var (balloon, seller) = (Thing("balloon_star"), The<TazuHolderDecorator>("walrus"));
        var twin = TazuInteractUtils.Instance.GenerateSceneUnit(balloon.TazuUnitCfg.id, Manager.CurScene)!;
        var placer = twin.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!;
        seller.SetPlacerOnHolder(placer, HoldId.Polygon, new(balloon.Place(), 0), ifOrder: true, ifImmediately: true);
        Do("wait 1");
        GoTo(balloon.Place().X);
        Manager.CurScene!.ReOrder(0, ifSaveOrder: true);
        Drop(twin, OnTheFloor(-2.5f));

        new Finger(World).Touch(seller).LetGo();
        for (var moment = 0; moment < 8; moment++)
        {
            Do("wait 0.25");
            Assert.Equal(Thing("balloon_fish").Place(), balloon.Place());
        }
        Assert.Equal(("sky", true), (twin.Holder()!.TazuUnitCfg.unitName, balloon.UnitView.TrsTazu.Find("img")!.Active));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_balloon_that_is_let_go_indoors_hovers_and_is_in_that_room_at_the_next_visit(bool restarts)
    {
        const string Balloon = "balloon_star";
        var friend = BringFriendTo(OnTheFloor(0), "mouse");
        Drop(Thing(Balloon), Part(friend, TazuRoleView.EBodyColliderType.RightHand));
        Enter(Upstairs);
        BringFriendTo(OnTheFloor(15), friend);
        Drop(Thing(Balloon), new(11, -1));
        Assert.Equal(("nobody", -1), (Holder(Balloon), MathF.Round(Thing(Balloon).Place().Y)));

        if (restarts) Reopen();
        Enter(Park);
        Assert.Empty(All(Balloon));
        Enter(Upstairs);
        Assert.NotNull(Assert.Single(All(Balloon)).Holder());
    }

    [Theory]
    [InlineData(-0.5f)]
    [InlineData(0.5f)]
    public void A_balloon_is_taken_when_the_finger_is_a_little_above_or_below_the_hand(float above)
    {
        var friend = BringFriendTo(OnTheFloor(0));
        var finger = Hold(Thing("balloon_star"), new(0, 0));
        var hand = BodyOf(friend).Arms[TazuRoleView.EBodyDirection.Right].HandRoot.Position;
        finger.Move(Manager.TazuCam.WorldToScreen(hand + new Vector3(0, above, 0))).LetGo();
        Assert.Equal(friend, Holder("balloon_star"));
    }

    [Fact]
    public void Leaving_in_the_middle_of_a_print_makes_no_ticket_and_the_printer_works_again()
    {
        Tap("printer");
        Enter(Upstairs);
        Enter(Park);
        Do("wait 4");
        Assert.Empty(All("ticket_wheel"));

        Tap("printer");
        Tap("printer");
        Do("wait 8");
        Assert.Single(All("ticket_wheel"));
    }

    [Theory]
    [InlineData("wheel_button", "bucket_red")]
    [InlineData("ship_button", "thwart2")]
    [InlineData("carousel_button", "seahorse_yellow")]
    public void A_ride_that_was_left_running_begins_from_its_first_pose(string button, string seat)
    {
        var first = Thing(seat).Place();
        Tap(button);
        Do("wait 2.2");
        Enter(Upstairs);
        Enter(Park);
        Tap(button);

        Reopen();
        Enter(Park);
        Assert.InRange(Vector2.Distance(first, Thing(seat).Place()), 0, 0.01f);
    }
}
