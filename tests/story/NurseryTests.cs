using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A day on the clouds.</summary>
public class NurseryTests : MealTest
{
    const int Nursery = 22, Rocking = 2208, ChickRattle = 2211, FirstKey = 2231;

    public NurseryTests() => Enter(Nursery);

    static bool IsAsleep(string name) => Thing(name).GetTargetBehaviourDecorator<TazuHolderRoleNew>()!.RoleUnitView!.MainBody.IfLying;

    [Fact]
    public void A_rattle_that_is_let_go_on_a_babys_chest_is_in_its_hand()
    {
        Carry("rattle", Thing("baby_hood").Place() + new Vector2(0, 0.5f));
        Assert.Equal("baby_hood", Holder("rattle"));
    }

    [Fact]
    public void A_baby_is_weighed_measured_fed_and_rocked()
    {
        Carry("baby_curl", CentreOf("baby_scales", "holdRoot/area"));
        Assert.Equal(("baby_scales", -30), (Holder("baby_curl"), MathF.Round(NodeOf("baby_scales", "point").LocalAngle)));

        Carry("baby_curl", OnTop("gauge_mat"));
        var finger = new Finger(World).Press(OnScreen(new(CentreOf("gauge", "cover"), 0)));
        for (var step = 0; step < 20; step++) finger.Move(finger.Place - new Vector2(0, 20));
        finger.LetGo();
        Assert.Equal(("gauge_mat", Test_Length.X_MOVE_RANGE.X), (Holder("baby_curl"), NodeOf("gauge", "cover").LocalPosition.Y));

        var bottle = Thing("bottle_teal");
        Assert.Equal(ELiquidType.milk, DrinkIn(bottle));
        Use(bottle, "validate", MouthOf("baby_curl"));
        Assert.Null(DrinkIn(bottle));
        Use(Thing("milk"), "liquid/validate", Over(bottle));
        Assert.Equal(ELiquidType.milk, DrinkIn(bottle));

        Carry("baby_curl", Middle("moon_rocker"));
        Reopen();
        Enter(Nursery);
        Assert.Equal("moon_rocker", Holder("baby_curl"));
        Assert.Contains(Rocking, Sounds);
    }

    [Theory]
    [InlineData("baby_bunches", "egg_chair")]
    [InlineData("baby_hood", "nest")]
    public void A_seat_is_not_robbed_by_the_top_that_stands_before_it(string baby, string seat)
    {
        Carry(baby, Middle(seat) - new Vector2(0, 0.6f));
        Assert.Equal(seat, Holder(baby));
    }

    [Fact]
    public void Who_waits_for_the_gauge_stands_in_full_sight_and_not_behind_the_moon()
    {
        foreach (var baby in new[] { "baby_curl", "baby_bunches" }) Carry(baby, OnTop("gauge_mat"));
        var waiting = Thing("baby_bunches").Place();
        Assert.Equal(("gauge_mat", "floor_front"), (Holder("baby_curl"), Holder("baby_bunches")));
        Assert.InRange(Vector2.Distance(waiting, Thing("baby_curl").Place()), 1.5f, 4);
        Assert.True(Thing("baby_bunches").RenderOrder.OrderMin > Thing("moon_rocker").RenderOrder.OrderMax);
    }

    [Fact]
    public void A_baby_can_be_taken_by_a_hand()
    {
        var hand = Part("baby_bunches", TazuRoleView.EBodyColliderType.LeftHand);
        GoTo(hand.X);
        new Finger(World).Press(OnScreen(new(hand, 0))).Move(OnScreen(new(OnTheFloor(hand.X + 2), 0))).LetGo();
        Do("wait 1");
        Assert.StartsWith("floor", Holder("baby_bunches"));
    }

    [Fact]
    public void A_book_that_is_half_covered_comes_to_the_front_when_it_is_tapped()
    {
        Tap("cloth_book_pond");
        Assert.True(Thing("cloth_book_pond").RenderOrder.OrderMin > Thing("cloth_book_night").RenderOrder.OrderMax);
    }

    [Theory]
    [InlineData("milk", "egg_chair")]
    [InlineData("rattle", "moon_rocker")]
    [InlineData("porridge", "cot_butter")]
    [InlineData("bottle_rose", "baby_scales")]
    public void What_is_brought_to_a_baby_doesnt_take_its_place(string thing, string place)
    {
        Carry("baby_bunches", SeatOf(place));
        Carry(thing, SeatOf(place) - new Vector2(0, 0.2f));
        Assert.Equal(place, Holder("baby_bunches"));
    }

    [Fact]
    public void A_baby_keeps_its_rattle_overnight_and_gives_it_back()
    {
        Carry("rattle", Part("baby_hood", TazuRoleView.EBodyColliderType.RightHand));
        Assert.Equal("baby_hood", Holder("rattle"));
        Carry("baby_hood", OnTheFloor(-9));
        Reopen();
        Enter(Nursery);
        Assert.Equal("baby_hood", Holder("rattle"));

        Carry("rattle", OnTheFloor(-12));
        Assert.StartsWith("floor", Holder("rattle"));
    }

    [Fact]
    public void After_the_concert_everybody_is_tucked_in_and_the_night_comes()
    {
        GoTo(Thing("key1").UnitView.TrsTazu.Position.X);
        new Finger(World).Touch(Thing("key1")).LetGo();
        Assert.Contains(FirstKey, Sounds);
        var finger = new Finger(World).TakeHold(Thing("windup_chick")).Carry(OnTheFloor(1));
        Assert.Contains(ChickRattle, Sounds);
        finger.LetGo();

        Carry("cloth_book_fruit", OnTheFloor(7));
        Assert.True(IsShown("cloth_book_fruit", "opened"));
        Carry("cloth_book_fruit", Middle("book_nook"));
        (string Baby, string Cot)[] beds = [("baby_bunches", "cot_butter"), ("baby_hood", "cot_coral"), ("baby_curl", "cot_teal")];
        foreach (var (baby, cot) in beds) Carry(baby, Middle(cot));
        new Finger(World).Press(OnScreen(new(CentreOf("sunmoon", "root/sun"), 0))).LetGo();
        Do("wait 1");

        for (var day = 0; day < 2; day++)
        {
            foreach (var (baby, cot) in beds) Assert.Equal((cot, true, true), (Holder(baby), IsAsleep(baby), IsShown(cot, "Close")));
            Assert.Equal((true, false), (IsShown("sky", "night"), IsShown("cloth_book_fruit", "opened")));
            Reopen();
            Enter(Nursery);
        }
    }
}
