using System.Numerics;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Tests;

/// <summary>What a child has, it still has when it leaves in mid-action.</summary>
public class KeepsakeTests : FarmTest
{
    const int Bakery = 20, Upstairs = 41;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_lollipop_at_a_mouth_is_in_the_friends_hand_when_the_child_leaves(bool isFromHand)
    {
        Enter(Bakery);
        var friend = BringFriendTo(OnTheFloor(Thing("lollipop").Place().X));
        if (isFromHand) Drop(Thing("lollipop"), Part(friend, EBodyColliderType.LeftHand));
        Hold(Thing("lollipop"), MouthOf(friend));
        Enter(Upstairs);
        Enter(Bakery);
        Assert.Equal(friend, Holder("lollipop"));
        Reopen();
        Enter(Bakery);
        Assert.Equal(friend, Holder("lollipop"));
    }

    [Fact]
    public void Milk_that_was_poured_before_leaving_is_butter()
    {
        Carry("butter_sign", Middle("sign_board"));
        Carry("cow", Middle("cow_stand"));
        Carry("milk_jug", Middle("jug_stand"));
        GoTo(Thing("milk_jug").Place().X);
        var finger = new Finger(World).TakeHold(Thing("milk_jug"));
        var dairy = OnScreen(new(Thing("sign_board").Place() + new Vector2(0.4f, 1.3f), 0));
        for (var i = 0; i < 200 && The<MilkLiquid_CB>("milk_jug").milkState == EMilkState.Full; i++)
            finger.Move(finger.Place + (dairy - finger.Place) * 0.1f);
        Assert.Equal(EMilkState.Empty, The<MilkLiquid_CB>("milk_jug").milkState);
        Assert.Equal(0, CountOf("butter"));

        Enter(Upstairs);
        Enter(Farm);
        Assert.Equal(1, CountOf("butter"));
        Do("wait 6");
        Assert.Equal(1, CountOf("butter"));
    }

    [Theory]
    [InlineData(0.5f)]     // at the turtle's feet
    [InlineData(0.03f)]    // where the strip's border begins
    public void Who_is_put_on_a_seat_beside_the_strip_sits_down(float height)
    {
        Enter(Upstairs);
        var friend = BringFriendTo(OnTheFloor(Thing("turtle_stool").Place().X - 2));
        Do("tap btn_switch");
        Do("wait 1.5");
        var seat = The<TazuHolderDecorator>("turtle_stool").TriggerInfo.TriggerCollider!.Bounds;
        var finger = new Finger(World).TakeHold(Thing(friend)).Move(OnScreen(new(seat.Center.X, seat.Min.Y + height, 0)));
        Do("wait 0.5");
        finger.LetGo();
        Assert.Equal("turtle_stool", Holder(friend));
    }

    [Fact]
    public void An_uncovered_cake_on_the_floor_can_be_eaten_the_next_day_too()
    {
        Enter(Bakery);
        Carry("cover_cherry", OnTop("table1"));
        Carry("cake_cherry", OnTheFloor(7));
        Assert.Equal(ECakeCanEat.Can, The<TazuDraggerCakeWithCover>("cake_cherry").state);
        Reopen();
        Enter(Bakery);
        Assert.Equal(ECakeCanEat.Can, The<TazuDraggerCakeWithCover>("cake_cherry").state);
    }
}
