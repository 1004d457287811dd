using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An afternoon at the cinema.</summary>
public class MatineeTests : MealTest
{
    const int Cinema = 13, Sea = 1, Moon = 2, Valley = 3;

    static string? FillingOf(string name) => The<TazuPlacerCone_Cinema>(name).spCream.Picture?.Address;

    [Theory]
    [InlineData("cone_stack", "cream/strawberry", "cone", "strawberry")]
    [InlineData("cone_stack", "cream/vanilla", "cone", "vanilla")]
    [InlineData("cone_stack", "cream/mint", "cone", "mint")]
    [InlineData("case_stack", "corn", "popcorn_case", "corn")]
    public void What_is_held_under_an_outlet_is_filled_and_stays_on_the_tray(string stack, string outlet, string vessel, string filling)
    {
        Enter(Cinema);
        Fetch(stack, outlet);
        Assert.Contains(filling, FillingOf(vessel));
        Assert.Equal(vessel == "cone" ? "ice_peak" : "popcorn_rocket", Holder(vessel));
    }

    [Fact]
    public void Popcorn_leaves_its_case_empty_and_an_ice_cream_goes_with_its_cone()
    {
        Enter(Cinema);
        var eater = BringFriendTo(OnTheFloor(-20));
        Fetch("case_stack", "corn");
        Drop(Thing("popcorn_case"), MouthOf(eater));
        Assert.Null(FillingOf("popcorn_case"));

        Fetch("cone_stack", "cream/mint");
        Feed(Thing("cone"), to: eater);
        Reopen();
        Enter(Cinema);
        Assert.Equal((1, 0), (All("popcorn_case").Count(), All("cone").Count()));
    }

    [Fact]
    public void Whoever_sits_is_a_silhouette_and_keeps_what_it_holds()
    {
        Enter(Cinema);
        var friend = BringFriendTo(OnTheFloor(-8));
        Carry("ticket", Part(friend, TazuRoleView.EBodyColliderType.LeftHand));
        Carry(friend, Middle("seat1"));
        Reopen();
        Enter(Cinema);
        new Finger(World).Press(OnScreen(new(Over("ticket"), 0)));
        Assert.False(The<TazuDraggerDecorator>("ticket").IsInHand);

        Reopen();
        Enter(Cinema);
        Assert.Equal(("seat1", friend, true), (Holder(friend), Holder("ticket"), Renderers().All(IsDark)));
        Assert.Superset(Renderers().ToHashSet(), WithRim());
        Carry(friend, OnTheFloor(-8));
        Assert.DoesNotContain(Renderers(), IsDark);
        Assert.Empty(WithRim());
        Carry("ticket", OnTheFloor(-5));
        Assert.NotEqual(friend, Holder("ticket"));

        List<Renderer> Renderers() => RenderersOf(friend);
        static HashSet<Renderer> WithRim() => [.. Thing("seat1").UnitView.TrsTazu.GetBelow<Backlight>()!.Figures];
    }

    static List<Renderer> RenderersOf(string name) => Thing(name).UnitView.TrsTazu.GetAllBelow<Renderer>();

    static bool IsDark(Renderer renderer) => renderer.Overrides.Has(MaterialSettings.Tint);

    [Theory]
    [InlineData("ticket", "clapperboard", TazuRoleView.EBodyColliderType.LeftHand)]
    [InlineData("piratehat", "spacehelmet", TazuRoleView.EBodyColliderType.Head)]
    public void What_is_given_to_a_viewer_or_knocked_off_it_is_bright_and_can_be_taken(
        string first, string second, TazuRoleView.EBodyColliderType part)
    {
        Enter(Cinema);
        var friend = BringFriendTo(OnTheFloor(-8), "bear");
        Drop(Thing(first), Part(friend, part));
        Carry(friend, Middle("seat1"));
        Drop(Thing(second), Part(friend, part));
        Do("wait 3");
        CheckBoth();
        Reopen();
        Enter(Cinema);
        CheckBoth();

        void CheckBoth()
        {
            Assert.Equal((true, true), (Holder(first) != friend, Holder(second) == friend));
            Assert.All([first, second], name => Assert.Equal((true, false), (CanBeDragged(name), RenderersOf(name).Any(IsDark))));
            Assert.Contains(RenderersOf(friend), IsDark);
        }

        static bool CanBeDragged(string name) => The<TazuDraggerDecorator>(name).CanBeDragged;
    }

    [Fact]
    public void Who_is_dressed_up_in_his_seat_leaves_it_with_a_bright_tail()
    {
        Enter(Cinema);
        var friend = BringFriendTo(Middle("seat2"), "bear");
        GoTo(Thing("dino_form").Place().X);
        var finger = new Finger(World).Touch(Thing("dino_form"));
        finger.Move(finger.Place + new Vector2(30, 0)).Move(finger.Place - new Vector2(0, 300)).LetGo();
        Do("wait 1");
        Carry("dinosuit", Belly(friend));
        Assert.Equal(friend, Holder("dinosuit"));
        Carry(friend, OnTheFloor(-8));
        Assert.DoesNotContain(RenderersOf(friend), IsDark);
    }

    [Theory]
    [InlineData(Sea, "shore"), InlineData(Moon, "moon"), InlineData(Valley, "valley")]
    public void What_is_let_go_over_a_viewer_lies_on_the_stage_until_the_viewer_has_gone(int set, string stage)
    {
        Enter(Cinema);
        Choose(set);
        var viewer = BringFriendTo(Middle("seat2"), "bear");
        Carry("ticket", new(-2.4f, -0.8f - Finger.Miss));
        Assert.Equal(stage, Holder("ticket"));

        Carry(viewer, OnTheFloor(-8));
        Carry("ticket", OnTheFloor(-5));
        Assert.Equal("ground", Holder("ticket"));
    }

    [Fact]
    public void Five_friends_watch_the_film_and_are_still_there_the_next_day()
    {
        Enter(Cinema);
        string[] seats = ["seat1", "seat2", "seat3", "seat4", "seat5"];
        var audience = Array.ConvertAll(seats, seat => seat == Holder("fox") ? "fox" : BringFriendTo(Middle(seat)));
        Tap("hall_lamp");
        Choose(Valley);
        Tap("egg");

        Reopen();
        Enter(Cinema);
        Assert.Equal(seats, audience.Select(Holder));
        Assert.Equal((false, true, true), (IsShown("hall_lamp", "target"), Thing("egg").UnitView.TrsTazu.Active, IsShown("egg", "on")));
    }

    [Theory]
    [InlineData(Sea, "shore", "area")]
    [InlineData(Sea, "boat", "rock/area")]
    [InlineData(Sea, "whale", "area")]
    [InlineData(Moon, "moon", "area")]
    [InlineData(Valley, "valley", "area")]
    [InlineData(Valley, "longneck", "area")]
    [InlineData(Valley, "nest", "area")]
    [InlineData(Valley, "rock", "area")]
    public void An_actor_climbs_into_the_film_and_is_let_go_when_it_ends(int set, string piece, string area)
    {
        Enter(Cinema);
        Choose(set);
        Carry("fox", CentreOf(piece, area));
        Assert.Equal(piece, Holder("fox"));

        Choose(set % 3 + 1);
        Assert.NotEqual(piece, Holder("fox"));
        Assert.True(Thing("fox").UnitView.TrsTazu.ActiveInTree);
    }

    [Theory]
    [InlineData(Sea), InlineData(Moon), InlineData(Valley)]
    public void Whoever_is_let_go_in_the_sky_of_a_set_lands_on_the_stage(int set)
    {
        Enter(Cinema);
        Choose(set);
        Carry("fox", new Vector2(0, 3.2f));
        Assert.Equal("boards", Holder("fox"));
    }

    [Fact]
    public void Ice_cream_is_eaten_with_its_cone_and_popcorn_out_of_its_case()
    {
        Enter(Cinema);
        var friend = BringFriendTo(OnTheFloor(-25.5f));
        Fetch("case_stack", "corn");
        var finger = new Finger(World).TakeHold(Thing("popcorn_case")).Carry(Part(friend, TazuRoleView.EBodyColliderType.Mouse));
        Do("wait 0.5");
        finger.Carry(OnTheFloor(-24)).LetGo();
        Assert.Null(FillingOf("popcorn_case"));

        Fetch("cone_stack", "cream/mint");
        Carry("cone", Part(friend, TazuRoleView.EBodyColliderType.Mouse));
        Do("wait 5");
        Assert.DoesNotContain(Manager.CurScene!.SceneUnitDict.Keys, unit => unit.Uid == IcecreamMacineCinema_CB.CONE_UNIT_ID);
    }

    [Fact]
    public void Popcorn_is_carried_from_the_foyer_to_a_seat()
    {
        Enter(Cinema);
        var friend = BringFriendTo(OnTheFloor(-20), "hana", tab: "people");    // an animal's paw is so near its mouth that it may eat
        Fetch("case_stack", "corn");
        Carry("popcorn_case", Part(friend, TazuRoleView.EBodyColliderType.LeftHand) - new Vector2(Finger.Miss, 0));
        Carry(friend, Middle("seat1"));
        Assert.Equal(("seat1", friend), (Holder(friend), Holder("popcorn_case")));
        Assert.NotNull(FillingOf("popcorn_case"));
    }

    [Theory]
    [InlineData("stool_left"), InlineData("stool_right"), InlineData("director_chair"), InlineData("mirror_stool"), InlineData("star_spot")]
    public void There_is_room_for_a_guest_outside_the_hall(string place)
    {
        Enter(Cinema);
        Carry("fox", Middle(place));
        Assert.Equal(place, Holder("fox"));
    }

    [Fact]
    public void The_moon_gets_its_nightcap_from_the_trunk()
    {
        Enter(Cinema);
        Tap("trunk_doors");
        Carry("nightcap", Middle("paper_moon"));
        Assert.Equal("paper_moon", Holder("nightcap"));
    }

    [Fact]
    public void A_star_stands_on_the_spot_and_the_wall_keeps_the_signature()
    {
        Enter(Cinema);
        var star = BringFriendTo(Middle("star_spot"));
        Tap("pens");
        var wall = Thing("signing_wall").UnitView.TrsTazu.GetBelow<SpriteMask>()!.Bounds;
        var finger = new Finger(World).Press(OnScreen(new(wall.Center + wall.Size / 4 * new Vector2(-1, 1), 0)));
        for (var step = 0; step < 10; step++) finger.Move(finger.Place + new Vector2(12, 2));
        finger.LetGo();

        Reopen();
        Enter(Cinema);
        Assert.Equal("star_spot", Holder(star));
        Assert.Single(The<DrawingBoard_CB>("signing_wall").AllLines);
    }

    void Choose(int set)
    {
        GoTo(Thing("board").Place().X);
        new Finger(World).Press(OnScreen(NodeOf("board", $"switch/{set}").Position)).LetGo();
        Do("wait 4");
    }
}
