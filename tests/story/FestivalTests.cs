using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The first night of the year: fireworks, toys of dough, and supper in the street.</summary>
public class FestivalTests : StoryTest
{
    const int Street = 38, Rattling = 3855;

    public FestivalTests() => Enter(Street);

    static Node Node(string thing) => Thing(thing).UnitView.TrsTazu;

    static (float X, float Y) Place(string thing) => Place(Thing(thing));

    static (float X, float Y) Place(ITazuUnit thing) =>
        (MathF.Round(thing.UnitView.TrsTazu.Position.X, 3), MathF.Round(thing.UnitView.TrsTazu.Position.Y, 3));

    static Vector2 Hand(string friend) => Part(friend, TazuRoleView.EBodyColliderType.RightHand);

    static ITazuUnit[] DoughToys => [.. Manager.CurScene!.SceneUnitDict.Values.Where(unit => unit.Has<TazuHolderDoughOnly>())];

    void ComeBackTomorrow()
    {
        Reopen();
        Enter(Street);
    }

    void QuickTap(string name) => new Finger(World).Touch(Thing(name)).LetGo();

    // Fireworks

    [Theory]
    [InlineData("fish_rocket", 6)]
    [InlineData("crackers", 7)]
    [InlineData("gourd", 3.5f)]
    [InlineData("pea", 2.5f)]
    [InlineData("monkey", 4)]
    [InlineData("spark_box", 8)]
    public void A_firework_shows_what_it_can_and_stands_on_the_steps_again(string firework, float seconds)
    {
        var (home, looks) = (Place(firework), Looks());
        for (var evening = 0; evening < 2; evening++)
        {
            QuickTap(firework);
            Do("wait 0.3");
            QuickTap(firework);    // the fuse burns already
            Do("wait 0.7");
            Assert.NotEqual((looks, home), (Looks(), Place(firework)));
            Assert.False(Thing(firework).GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.CanBeDragged);

            Do($"wait {seconds}");
            Assert.Equal(("steps", looks), (Holder(firework), Looks()));
            Assert.Equal(home, Place(firework));
            Do("wait 2");
            Assert.Equal(home, Place(firework));    // one tap, one show
        }

        string Looks() => string.Join(' ', Node(firework).Subtree().Where(node => node.ActiveInTree)
            .Select(node => node.Get<Particles>() is { IsPlaying: true } ? node.Name + " sparkles" : node.Name));
    }

    [Fact]
    public void A_firework_that_is_carried_stays_where_it_is_put()
    {
        Carry("gourd", OnTheFloor(-12));
        Do("wait 4");
        Assert.StartsWith("ground", Holder("gourd"));
        GoTo(-12);
        QuickTap("gourd");
        Do("wait 5");
        Assert.Equal("steps", Holder("gourd"));
    }

    [Theory]
    [InlineData("fish_rocket", 3)]
    [InlineData("spark_box", 4)]
    [InlineData("pea", 1.4f)]
    public void A_firework_that_is_tidied_up_in_mid_air_is_home_at_once_and_whole(string firework, float seconds)
    {
        var (home, parts) = (Place(firework), Node(firework).Children.Select(part => (part.Name, part.Active)).ToArray());
        QuickTap(firework);
        Do($"wait {seconds}");
        Events.TRY_ROLLBACK_TARGET_UNIT.Send(Thing(firework).UnitIndex);
        Do("wait 1.5");
        Assert.Equal(("steps", home), (Holder(firework), Place(firework)));
        Assert.Equal(parts, Node(firework).Children.Select(part => (part.Name, part.Active)));
        Do("wait 6");
        Assert.Equal(home, Place(firework));
        Assert.True(Thing(firework).GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.CanBeDragged);
    }

    [Fact]
    public void Who_leaves_in_the_middle_of_a_show_finds_all_fireworks_on_the_steps()
    {
        string[] fireworks = ["fish_rocket", "crackers", "gourd", "pea", "monkey", "spark_box"];
        var home = Array.ConvertAll(fireworks, Place);
        foreach (var firework in fireworks) QuickTap(firework);
        Do("wait 1.2");
        ComeBackTomorrow();
        Assert.Equal(home, Array.ConvertAll(fireworks, Place));
        Assert.All(fireworks, firework => Assert.Equal("steps", Holder(firework)));
        foreach (var firework in fireworks) QuickTap(firework);
        Do("wait 1");
        Assert.False(Node("monkey").Find("img")!.Active);
        Assert.Empty(SoundsOfArrival(() => Enter(Street), seconds: 1));
    }

    [Fact]
    public void The_drum_sends_a_flower_up_above_each_spot_that_is_tapped()
    {
        var drum = Node("drum");
        var parts = drum.Children.Count;
        var middle = OnScreen(drum.Position) + new Vector2(0, 150);
        foreach (var side in (float[])[-60, 60]) new Finger(World).Press(middle + new Vector2(side, 0)).LetGo();
        Do("wait 0.5");
        var rockets = drum.Children.Skip(parts).ToArray();
        Assert.Equal(1.2f, rockets[1].Position.X - rockets[0].Position.X, 0.05f);
        Do("wait 3");
        Assert.Equal(parts + 4, drum.Children.Count);
        Do("wait 2");
        Assert.Equal(parts, drum.Children.Count);
    }

    // In a hand

    [Fact]
    public void A_sparkler_throws_sparks_as_long_as_a_friend_has_it()
    {
        var friend = BringFriendTo(OnTheFloor(3), "rabbit");
        var sparkler = Thing("sparkler");
        Carry(sparkler, Hand(friend));
        Assert.Equal(friend, sparkler.Holder()?.TazuUnitCfg.unitName);
        Do("wait 3");
        Assert.InRange(Sparks(), 1, 2);

        ComeBackTomorrow();
        Do("wait 3");
        Assert.InRange(Sparks(), 1, 2);

        sparkler = Manager.AllUnitDict.Values.Single(unit => unit.Has<InHandFireworks>() && unit.Holder() is TazuHolderRoleNew);
        Carry(sparkler, OnTheFloor(6));
        Do("wait 4");
        Assert.Equal(0, Sparks());

        int Sparks() => Manager.CurScene!.TazuScene.Children.Count(node => node.Name == "moshudan");
    }

    [Fact]
    public void A_rattle_drum_rattles_until_it_is_taken_away()
    {
        var friend = BringFriendTo(OnTheFloor(3), "rabbit");
        Carry("rattle_drum", Hand(friend));
        Assert.Equal((friend, true, true), (Holder("rattle_drum"), IsShown("rattle_drum", "yinxin"), IsHeard()));
        ComeBackTomorrow();
        Assert.Equal((friend, true, true), (Holder("rattle_drum"), IsShown("rattle_drum", "yinxin"), IsHeard()));
        Carry("rattle_drum", OnTheFloor(6));
        Assert.Equal((false, false), (IsShown("rattle_drum", "yinxin"), IsHeard()));

        static bool IsHeard() => GameCore.Modules.AudioModule.Sounding.Contains(Rattling);
    }

    // The dough stall

    [Fact]
    public void Dough_jumps_into_a_toy_and_is_still_in_it_the_next_day()
    {
        GoTo(13);
        Tap("dough");
        var toy = Assert.Single(DoughToys);
        Assert.StartsWith("ground", toy.Holder()?.TazuUnitCfg.unitName);
        var middle = toy.UnitView.TrsTazu.Position + new Vector3(0, 0.4f, 0);
        Assert.Equal(toy.UnitIndex, Manager.UnitsUnder(Manager.TazuCam.WorldToScreen(middle))[0].key);    // not the dough in it
        Carry(toy, OnTheFloor(10));
        var place = Place(toy);
        Assert.Equal(toy.TazuUnitCfg.unitName, Holder("dough"));

        ComeBackTomorrow();
        GoTo(10);
        TapAllOver(Thing("dough"));
        toy = Assert.Single(DoughToys);
        Assert.Equal((place, toy.TazuUnitCfg.unitName), (Place(toy), Holder("dough")));
        Assert.Equal(3, Manager.CurScene!.SceneUnitDict.Values.Count(unit => unit.TazuUnitCfg.unitName == "dough"));

        Events.TRY_ROLLBACK_TARGET_UNIT.Send(toy.UnitIndex);
        Do("wait 1");
        Assert.Empty(DoughToys);
        Assert.Equal("stall", Holder("dough"));
    }

    void TapAllOver(ITazuUnit thing)
    {
        const int Step = 12;
        var middle = OnScreen(thing.UnitView.TrsTazu.Position);
        for (var x = -4; x <= 4; x++)
            for (var y = 0; y <= 5; y++)
            {
                new Finger(World).Press(middle + new Vector2(x, y) * Step).LetGo();
                Do("wait 0.5");
            }
    }

    [Fact]
    public void The_tiger_swings_apart_and_together_once_a_tap()
    {
        GoTo(16);
        var (left, right) = (Node("tiger").Find("left")!, Node("tiger").Find("right")!);
        var gap = right.Position.X - left.Position.X;
        QuickTap("tiger");
        Do("wait 0.8");
        Assert.Equal(gap + 0.6f, right.Position.X - left.Position.X, 0.01f);
        new Finger(World).Press(OnScreen(left.Position)).LetGo();
        Do("wait 2");
        Assert.Equal(gap, right.Position.X - left.Position.X, 0.01f);
    }

    // The street kitchen

    [Fact]
    public void A_pot_steams_on_the_hob_while_the_knob_is_on_and_so_it_does_the_next_day()
    {
        GoTo(-21);
        Assert.Equal(("hob", true, true), (Holder("pot"), IsShown("hob", "fire"), Steams("hob_knob")));
        Tap("hob_knob");
        Assert.Equal((false, false), (IsShown("hob", "fire"), Steams("hob_knob")));
        ComeBackTomorrow();
        GoTo(-21);
        Assert.Equal(("hob", false, false), (Holder("pot"), IsShown("hob", "fire"), Steams("hob_knob")));
        Tap("hob_knob");
        Assert.Equal((true, true), (IsShown("hob", "fire"), Steams("hob_knob")));

        Carry("pot", OnTheFloor(-13));
        Assert.Equal((true, false), (IsShown("hob", "fire"), Steams("hob_knob")));
        Carry("pot", OnTop("hob"));
        ComeBackTomorrow();
        GoTo(-21);
        Assert.Equal(("hob", true), (Holder("pot"), Steams("hob_knob")));
    }

    [Fact]
    public void Pancakes_are_within_reach_above_the_shoulder_of_a_guest()
    {
        BringFriendTo(Middle("barrel_3"), "hana", "people");
        var pancakes = Thing("pancakes");
        var middle = pancakes.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!.Bounds.Center;
        Assert.Equal(pancakes, Manager.UnitsAt(middle - new Vector2(0.15f, 0))[0]);
    }

    [Fact]
    public void The_griddle_steams_until_the_last_thing_is_taken_off()
    {
        GoTo(-18);
        Carry("dumplings", OnTop("griddle"));
        Assert.Equal(("griddle", "griddle"), (Holder("dumplings"), Holder("pancakes")));
        Carry("pancakes", OnTheFloor(-13));
        Assert.True(Steams("griddle_knob"));
        Carry("dumplings", OnTheFloor(-12));
        Assert.False(Steams("griddle_knob"));
    }

    /// <summary>Steam rises beside the knob, on the plate.</summary>
    static bool Steams(string knob) => Node(knob).Parent!.Children.Any(node => node != Node(knob) && node.Position == Node(knob).Position
        && node.GetBelow<Particles>() is { IsPlaying: true });

    [Fact]
    public void The_wok_smokes_as_long_as_it_stands_on_the_fire()
    {
        GoTo(-15);
        new Finger(World).Press(OnScreen(Node("stove").Find("switch")!.Position)).LetGo();
        Do("wait 10");
        Assert.True(Smokes());
        ComeBackTomorrow();
        GoTo(-15);
        Assert.Equal(("stove", true), (Holder("wok"), Smokes()));
        Carry("wok", OnTheFloor(-13));
        Do("wait 2");
        Assert.False(Smokes());
        Carry("wok", OnTop("stove"));
        Assert.True(Smokes());

        bool Smokes() => World.AllNodes.Any(node => node.Name == "smoke" && node.Get<Particles>() is { IsPlaying: true });
    }

    [Fact]
    public void Candied_fruit_is_eaten_near_a_mouth_and_sticks_in_the_broom_again()
    {
        var friend = BringFriendTo(OnTheFloor(-13), "rabbit");
        var fruit = Thing("candied_fruit");
        Carry(fruit, Part(friend, TazuRoleView.EBodyColliderType.Mouse));
        Do("wait 4");
        Assert.Equal("broom", fruit.Holder()?.TazuUnitCfg.unitName);
        Carry(fruit, Hand(friend));
        Assert.Equal(friend, fruit.Holder()?.TazuUnitCfg.unitName);
    }
}
