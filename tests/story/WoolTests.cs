using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>From sheep to jumper in the farm's barn.</summary>
public class WoolTests : FarmTest
{
    const int WhiteYarn = 32159, Knitting = 3203;

    static bool HasFleece(string animal) => The<Big_Animal_CB>(animal).havefur;

    void Shear()
    {
        Hold(Thing("shears"), CentreOf("shearing_area", ""), tip: "ray").LetGo();
        Do("wait 4");
    }

    void LoadMachine(string card)
    {
        Drop(Thing(card), SeatOf("card_slot"));
        Drop(Conjure(WhiteYarn, OnTheFloor(9)), SeatOf("yarn_peg"));
    }

    [Fact]
    public void A_sheep_is_shorn_and_the_shepherd_wears_her_wool()
    {
        Drop(Thing("sheep"), SeatOf("shearing_stand"));
        Shear();
        Assert.False(HasFleece("sheep"));

        Pull("spinning_wheel").LetGo();
        Do("wait 1");
        Drop(Thing("yarn_white"), SeatOf("yarn_peg"));
        Drop(Thing("card_jumper"), SeatOf("card_slot"));
        Do("wait 6");
        Assert.Equal((0, 1), (CountOf("yarn_white"), CountOf("knitted_jumper")));
        Assert.DoesNotContain(Knitting, Sounds);

        var shepherd = BringFriendTo(OnTheFloor(17));
        Drop(Thing("knitted_jumper"), Part(shepherd, TazuRoleView.EBodyColliderType.WholeBody));
        Assert.True(Thing("knitted_jumper").IsWorn());
    }

    [Fact]
    public void The_animal_that_pushes_another_off_the_stand_gives_its_own_wool_once_in_a_minute()
    {
        Drop(Thing("dark_sheep"), SeatOf("shearing_stand"));
        Carry("rainbow_alpaca", SeatOf("shearing_stand"));
        Shear();
        Shear();
        Assert.Equal((true, false, 0), (HasFleece("dark_sheep"), HasFleece("rainbow_alpaca"), CountOf("yarn_rainbow")));

        Do("wait 60");
        Tap("wheel_switch");
        Assert.Equal(1, CountOf("yarn_rainbow"));    // nobody had taken the first ball, so it fell
        Do("wait 4");
        Pull("spinning_wheel").LetGo();
        Assert.Equal(2, CountOf("yarn_rainbow"));
    }

    [Fact]
    public void The_slot_takes_a_card_although_a_friend_stands_below_it()
    {
        BringFriendTo(SeatOf("rocking_chair"), "hana", tab: "people");
        BringFriendTo(SeatOf("rocking_chair"), "otis", tab: "people");
        Carry("card_hat", SeatOf("card_slot"));
        Assert.Equal("card_slot", Holder("card_hat"));
    }

    [Fact]
    public void Granny_takes_a_card_although_a_friend_hides_her_pocket()
    {
        var pocket = Thing("card_slot").Place() + new Vector2(0, 0.2f);
        BringFriendTo(pocket with { Y = -5.4f }, "hana", tab: "people");
        Drop(Thing("card_hat"), pocket);
        Assert.Equal("card_slot", Holder("card_hat"));
    }

    [Fact]
    public void The_card_that_pushes_another_out_of_the_slot_is_the_one_that_is_knitted()
    {
        Drop(Thing("card_hat"), SeatOf("card_slot"));
        LoadMachine("card_scarf");
        Do("wait 6");
        Assert.Equal((0, 1), (CountOf("knitted_hat"), CountOf("knitted_scarf")));
    }

    [Fact]
    public void A_machine_that_is_tapped_without_a_card_leaves_the_yarn_on_its_peg()
    {
        Drop(Conjure(WhiteYarn, OnTheFloor(9)), SeatOf("yarn_peg"));
        Tap("knitting_machine");
        Assert.Contains(Knitting, Sounds);
        Do("wait 6");
        Assert.Equal("yarn_peg", Holder("yarn_white"));
    }

    [Fact]
    public void Work_that_is_left_half_done_makes_nothing_overnight_and_can_be_taken_up_again()
    {
        Tap("wheel_switch");
        Drop(Thing("sheep"), SeatOf("shearing_stand"));
        LoadMachine("card_dress");
        Assert.Contains(Knitting, Sounds);

        Assert.Empty(ComeBackTomorrow());
        Assert.Equal((true, "yarn_peg", 0), (HasFleece("sheep"), Holder("yarn_white"), CountOf("knitted_dress")));

        Tap("card_dress");
        Do("wait 6");
        Assert.Equal((0, 1), (CountOf("yarn_white"), CountOf("knitted_dress")));
    }
}
