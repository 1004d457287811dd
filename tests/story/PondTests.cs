using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An afternoon in the pet house at the bottom of the pond.</summary>
public class PondTests : MealTest
{
    const int PetHouse = 18;

    static readonly string[] Props = ["circus_hat", "circus_ruff", "circus_ball", "circus_drum", "hoop", "circus_stool"];

    public PondTests() => Enter(PetHouse);

    static Picture? PictureOn(string screen) => NodeOf(screen, "photo").Get<Sprite>()!.Picture;

    static bool IsThere(string prop) => Thing(prop).UnitView.TrsTazu.ActiveInTree;

    static bool IsMuddy() => All("mud_coat").Any();

    void Rub(string tool, Vector2 place)
    {
        var finger = Hold(Thing(tool), place, tip: "ray");
        Do("wait 0.5");
        finger.LetGo();
        Do("wait 1");
    }

    [Fact]
    public void The_muddy_puppy_is_showered_and_x_rayed()
    {
        Drop(Thing("puppy"), SeatOf("shower_stalk"));
        Assert.Equal("shower_stalk", Holder("puppy"));
        var finger = new Finger(World).Press(OnScreen(new(CentreOf("shower_lily", "cover"), 0)));
        finger.Move(finger.Place + new Vector2(-30, 60));
        Do("wait 0.5");
        Assert.True(IsShown("shower_lily", "rope"));
        finger.LetGo();
        Assert.Equal("puppy", Holder("mud_coat"));
        Rub("scrubber", CentreOf("puppy", ""));
        Assert.False(IsMuddy());
        Assert.Equal("shower_stalk", Holder("puppy"));

        Drop(Thing("puppy"), SeatOf("clam_bed"));
        Assert.Null(PictureOn("large_screen"));
        Tap("clam");
        Do("wait 1.5");
        Assert.NotNull(PictureOn("large_screen"));
        Assert.Same(PictureOn("large_screen"), PictureOn("small_screen"));

        Drop(Thing("puppy"), OnTheFloor(-16));
        Assert.Null(PictureOn("large_screen"));

        Reopen();
        Enter(PetHouse);
        Assert.Equal("puppy", Holder("mud_coat"));    // he has been digging again
    }

    [Fact]
    public void A_puppy_who_is_thrown_into_the_bin_has_been_digging_again_the_next_day()
    {
        Drop(Thing("puppy"), SeatOf("frogbin"));
        Assert.False(IsMuddy());
        Reopen();
        Enter(PetHouse);
        Assert.Equal("puppy", Holder("mud_coat"));
    }

    [Fact]
    public void In_the_basin_only_another_pet_takes_the_puppys_place()
    {
        Drop(Thing("puppy"), SeatOf("basin"));
        Rub("scrubber", CentreOf("puppy", ""));
        Assert.Equal(("basin", "ground", false), (Holder("puppy"), Holder("scrubber"), IsMuddy()));

        Drop(Thing("ginger_cat"), SeatOf("basin"));
        Assert.Equal(("ground", "basin"), (Holder("puppy"), Holder("ginger_cat")));
    }

    [Fact]
    public void A_mud_pie_that_is_scrubbed_off_a_cat_is_back_in_its_hole()
    {
        Drop(Thing("mud_pie"), OnTop("ginger_cat"));
        Assert.Equal("ginger_cat", Holder("mud_pie"));
        Rub("scrubber", CentreOf("mud_pie", ""));
        Assert.Equal(("mud_hole", "middle_pad"), (Holder("mud_pie"), Holder("ginger_cat")));
    }

    [Fact]
    public void A_mud_pie_on_a_childs_head_is_as_large_after_a_restart_as_it_was()
    {
        var child = BringFriendTo(OnTheFloor(-5), "elsie", tab: "people");
        Drop(Thing("mud_pie"), Part(child, TazuRoleView.EBodyColliderType.Head));
        var size = Thing("mud_pie").UnitView.TrsTazu.Scale.Y;

        Reopen();
        Enter(PetHouse);
        Assert.Equal(child, Holder("mud_pie"));
        Assert.Equal(size, Thing("mud_pie").UnitView.TrsTazu.Scale.Y, 0.01f);
    }

    [Theory]
    [InlineData("biscuit", "puppy", "")]
    [InlineData("sprat", "ginger_cat", "")]
    [InlineData("baby_carrot", "rainbow_horse", "mouse")]
    public void What_a_pet_has_eaten_is_back_in_its_bowl(string food, string pet, string mouth)
    {
        var finger = Hold(Thing(food), CentreOf(pet, mouth));
        Do("wait 1");
        Assert.Equal($"{food}_bowl", Holder(food));
        finger.LetGo();
    }

    [Fact]
    public void A_friend_rides_to_the_circus_and_the_horse_lies_down_again()
    {
        var friend = BringFriendTo(SeatOf("rainbow_horse"));
        Assert.Equal("rainbow_horse", Holder(friend));
        var low = Thing(friend).Place().Y - Thing("rainbow_horse").Place().Y;
        Drop(Thing("rainbow_horse"), OnTheFloor(16));
        Assert.InRange(Thing(friend).Place().Y - Thing("rainbow_horse").Place().Y - low, 0.6f, 0.9f);
        Do("wait 8");
        Assert.Equal(low, Thing(friend).Place().Y - Thing("rainbow_horse").Place().Y, tolerance: 0.05f);
    }

    [Fact]
    public void The_show_is_found_as_it_was_left_and_ends_with_the_curtain()
    {
        Assert.DoesNotContain(Props, IsThere);
        Tap("curtain");
        Drop(Thing("guinea_pig"), OnTop("podium"));
        Drop(Thing("circus_hat"), OnTop("guinea_pig"));

        Reopen();
        Enter(PetHouse);
        Assert.All(Props, prop => Assert.True(IsThere(prop), prop));
        Assert.Equal(("podium", "guinea_pig"), (Holder("guinea_pig"), Holder("circus_hat")));

        Tap("curtain");
        Do("wait 1");
        Assert.DoesNotContain(Props, IsThere);
        Assert.True(IsThere("guinea_pig"), "the performer has gone with the props");
    }

    [Fact]
    public void Before_the_open_curtain_friends_and_pets_are_let_go_onto_the_stage_and_props_onto_their_shelf()
    {
        Tap("curtain");
        var shelf = Thing("prop_shelf").Place() + new Vector2(0, 0.5f);
        Drop(Thing("circus_drum"), shelf);
        Drop(Thing("guinea_pig"), shelf - Vector2.UnitX);
        Assert.Equal(("prop_shelf", "boat", "boat"), (Holder("circus_drum"), Holder("guinea_pig"), Holder(BringFriendTo(shelf))));
    }

    [Fact]
    public void A_prop_that_is_held_while_the_curtain_is_shut_is_seen_again_elsewhere()
    {
        Tap("curtain");
        var friend = BringFriendTo(OnTheFloor(17));
        Drop(Thing("circus_ball"), Part(friend, TazuRoleView.EBodyColliderType.LeftHand));
        var ball = Thing("circus_ball");
        Assert.Equal(friend, Holder("circus_ball"));
        Tap("curtain");
        Do("wait 1");
        Assert.False(IsThere("circus_ball"));

        Enter(TazuInteractManager.Map);
        Assert.True(ball.UnitView.TrsTazu.Active);
    }

    [Fact]
    public void The_fish_dart_to_their_hiding_places_and_swim_on()
    {
        var (fish, hideouts) = (NodeOf("tank", "root").Children, NodeOf("tank", "escape").Children);
        var hasHidden = new HashSet<Node>();
        World.LateTick.Add(() => hasHidden.UnionWith(fish.Where(IsHidden)));
        Tap("tank");
        Assert.Equal(fish.Count, hasHidden.Count);
        Do("wait 5");
        Assert.DoesNotContain(fish, IsHidden);

        bool IsHidden(Node one) => hideouts.Any(place => Vector2.Distance(place.Position.AsVector2(), one.Position.AsVector2()) < 0.001f);
    }

    [Fact]
    public void A_pet_is_in_the_kennels_shade_until_it_leaves_and_the_hamster_keeps_to_what_it_does()
    {
        Drop(Thing("guinea_pig"), SeatOf("kennel"));
        Tap("hamster");
        Reopen();
        Enter(PetHouse);
        Assert.Equal(("eat", true), (NodeOf("hamster", "").GetBelow<Armature>()!.LastClip, IsInShade()));

        Drop(Thing("guinea_pig"), OnTheFloor(1));
        Assert.False(IsInShade());

        static bool IsInShade() => Thing("guinea_pig").AllRenderers.Any(part => part.Material == TazuInteractUtils.Instance.MatUnderCover);
    }
}
