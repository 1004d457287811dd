using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An evening under the roof of the Halloween house: a sleepy bat, a small vampire, a coloured bath, a hungry knight.</summary>
public class BatsAtticTests : StoryTest
{
    const int UpperFloor = 34;

    const float SecondsOfMagic = 2.5f;

    public BatsAtticTests() => Enter(UpperFloor);

    static Node Node(string thing) => Thing(thing).UnitView.TrsTazu;

    static bool IsThere(string thing) => Node(thing).Active;

    static int Vampires => TazuRolesManager.Instance.AllRoleDatas.Values.SelectMany(roles => roles.AllRoles)
        .Count(role => role.RoleCfg?.name == "vampire");

    /// <summary>Holds a thing to a place, as a child does: for a moment, and wherever its picture is then.</summary>
    void Hold(string thing, Vector3 to)
    {
        GoTo(Node(thing).Position.X);
        var finger = new Finger(World).TakeHold(Thing(thing)).Carry(to.AsVector2());
        for (var i = 0; i < HoverProbe.Validate_Rate; i++) finger.Move(finger.Place);
        finger.LetGo();
        Do("wait 1");
    }

    void FeedBat(string sweet = "sweet_red")
    {
        Hold(sweet, Node("bed_bat").Position);
        Do($"wait {SecondsOfMagic}");
    }

    void ComeBackTomorrow()
    {
        Reopen();
        Enter(UpperFloor);
    }

    void ExpectCoach(bool isThere)
    {
        Assert.Equal((isThere, !isThere), (IsShown("magic_bed", "first_coach"), IsShown("magic_bed", "second_cot")));
        Assert.Equal((isThere, isThere), (IsThere("wall_bed"), IsThere("castle_picture")));
    }

    [Fact]
    public void A_fed_bat_makes_a_coach_of_the_cot_and_calls_a_vampire()
    {
        ExpectCoach(false);
        FeedBat();
        ExpectCoach(true);
        Assert.Equal(("wall_bed", "sweet_jar"), (Holder("vampire"), Holder("sweet_red")));

        Tap("castle_picture");
        ComeBackTomorrow();
        ExpectCoach(true);
        Assert.Equal(("wall_bed", 1), (Holder("vampire"), Vampires));

        FeedBat("sweet_green");
        ExpectCoach(false);
        Assert.StartsWith("ground", Holder("vampire"));
        Assert.True(Node("vampire").ActiveInTree);
        FeedBat();
        Assert.Equal(1, Vampires);
    }

    [Fact]
    public void Nobody_sees_who_sleeps_behind_the_castle_before_it_slides_aside()
    {
        Hold("sweet_red", Node("bed_bat").Position);
        for (var tick = 0; tick < 200 && Vampires == 0; tick++) World.Tick();
        var place = Node("vampire").Position;
        Do("wait 1");
        Assert.True(Vector3.Distance(place, Node("vampire").Position) < 0.05f);
    }

    [Fact]
    public void Whoever_sleeps_in_the_cot_wakes_up_in_the_coach()
    {
        var friend = BringFriendTo(Middle("magic_bed"));
        Assert.Equal("magic_bed", Holder(friend));
        FeedBat();
        Assert.Equal("magic_bed", Holder(friend));
        var place = Node(friend).Position;
        ComeBackTomorrow();
        Assert.Equal("magic_bed", Holder(friend));
        Assert.True(Vector3.Distance(place, Node(friend).Position) < 0.05f);
    }

    [Fact]
    public void The_newt_colours_the_bath_and_whoever_is_in_it_and_petals_float()
    {
        var friend = BringFriendTo(OnTop("bath"));
        Assert.Equal("bath", Holder(friend));
        Tap("newt_tap");
        var violet = Node("bath").Find("color_0")!.Get<Sprite>()!.Color;
        Assert.Contains(Thing(friend).AllRenderers, part => part.Overrides.Color(MaterialSettings.WaterColor) == violet);

        Tap("petal_flower");
        Do("wait 2");
        Hold("petals", Node("bath").Position + new Vector3(0, 1, 0));
        Do("wait 2");
        Assert.Equal(1, Node("bath").Find("flower")!.Get<Sprite>()!.Alpha);

        Carry(friend, OnTheFloor(12));
        Assert.DoesNotContain(Thing(friend).AllRenderers, part => part.Overrides.Has(MaterialSettings.WaterColor));
    }

    [Fact]
    public void Friends_bathe_together()
    {
        var friends = new[] { -1.2f, 0, 1.2f, 0.4f }.Select(x => BringFriendTo(OnTop("bath") + new Vector2(x, 0))).ToArray();
        Assert.All(friends, friend => Assert.Equal("bath", Holder(friend)));
    }

    [Fact]
    public void A_log_feeds_the_fire_and_the_knight_eats_his_supper()
    {
        Hold("log", Node("fireplace").Find("fire")!.Position);
        Assert.True(IsBurning);
        Assert.Equal("log_basket", Holder("log"));
        Do("wait 4");
        Assert.False(IsBurning);
        Tap("fireplace");
        Assert.True(IsBurning);
        Tap("fireplace");
        Do("wait 1");
        Assert.False(IsBurning);

        Hold("cake", Node("knight").Find(HumanFoodRollback_CB.ROLLBACK_NODE)!.Position);
        Assert.Equal("coffeetable", Holder("cake"));
        Hold("rubber_duck", Node("knight").Find(HumanFoodRollback_CB.ROLLBACK_NODE)!.Position);
        Assert.StartsWith("ground", Holder("rubber_duck"));
    }

    static bool IsBurning => Node("fireplace").Find("fire")!.Get<Particles>()!.IsPlaying;

    [Fact]
    public void The_painted_lady_holds_what_she_is_given_until_she_gets_something_else()
    {
        Carry("teddy", Middle("painted_lady"));
        Carry("rubber_duck", Middle("painted_lady"));
        Assert.Equal(("painted_lady", true), (Holder("rubber_duck"), Holder("teddy").StartsWith("ground")));
        var before = Node("rubber_duck").Position;
        Do("wait 0.7");
        Assert.NotEqual(before, Node("rubber_duck").Position);
        ComeBackTomorrow();
        Assert.Equal("painted_lady", Holder("rubber_duck"));
    }
}
