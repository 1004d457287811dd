using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Christmas Eve: the deer wood, the sleigh, the tree, Santa's presents and the clock.</summary>
public class SantaVillageTests : StoryTest
{
    const int Village = 37;

    public SantaVillageTests() => Enter(Village);

    static Node Node(string thing) => Thing(thing).UnitView.TrsTazu;

    static Vector2 Place(string thing) => Node(thing).Position.AsVector2();

    static IEnumerable<ITazuUnit> Presents => Manager.CurScene!.SceneUnitDict.Values.Where(unit => unit.Has<TazuDraggerSantaGift>());

    static string? Worn(string sets) => Node("tree").Find(sets)!.Children.SingleOrDefault(set => set.Active)?.Name;

    void ComeBackTomorrow()
    {
        Reopen();
        Enter(Village);
    }

    void WaitUntil(Func<bool> isSo, int seconds)
    {
        for (var ticks = 60 * seconds; !isSo(); ticks--)
        {
            Assert.True(ticks > 0, "it never happens");
            World.Tick();
        }
    }

    // The deer wood

    [Fact]
    public void A_deer_strolls_about_its_meadow_and_on_from_where_it_is_put_down()
    {
        GoTo(-20);
        var meadow = Node("snow").Find("ground")!.Get<TouchShape>()!;
        var start = Place("deer_bow");
        WaitUntil(() => Vector2.Distance(start, Place("deer_bow")) > 0.5f, seconds: 400);
        Assert.True(meadow.Contains(Place("deer_bow")));

        var finger = new Finger(World).TakeHold(Thing("deer_bow")).Carry(new(-20, -3.3f));
        var held = Place("deer_bow");
        Do("wait 60");
        Assert.Equal(held, Place("deer_bow"));
        finger.LetGo();
        Do("wait 1");
        Assert.Equal("garden", Holder("deer_bow"));
        start = Place("deer_bow");
        WaitUntil(() => Place("deer_bow") != start, seconds: 400);
        Assert.True(Vector2.Distance(start, Place("deer_bow")) < 0.1f, "It jumps.");
    }

    [Fact]
    public void A_deer_answers_a_tap_to_the_end()
    {
        GoTo(-20);
        var body = Node("deer_bow").GetBelow<Armature>()!;
        Tap("deer_bow");
        Assert.Equal(("dian", false), (body.LastClip, body.IsCompleted));
        Do("wait 1");
        Assert.Equal("huan", body.LastClip);
    }

    [Fact]
    public void A_deer_that_was_touched_while_another_walked_is_not_drawn_into_its_neighbour()
    {
        GoTo(-20);
        var herd = Manager.CurScene!.SceneUnitDict.Values.Where(unit => unit.Has<SantaDeerAgent_CB>())
            .OrderBy(deer => deer.RenderOrder.OrderMin).ToList();
        var start = herd.ConvertAll(deer => deer.Place());
        var finger = new Finger(World).TakeHold(herd[0]);
        WaitUntil(() => herd.Index().Skip(1).Any(deer => Vector2.Distance(start[deer.Index], deer.Item.Place()) > 1), seconds: 400);
        finger.LetGo();
        var orders = herd.Select(deer => deer.RenderOrder).OrderBy(order => order.OrderMin).ToList();
        Assert.All(orders.Zip(orders.Skip(1)), pair => Assert.True(pair.First.OrderMax < pair.Second.OrderMin));
    }

    [Fact]
    public void A_deer_can_be_put_on_the_ground_but_on_no_furniture()
    {
        GoTo(-10);
        Carry("deer_fawn", new(-12, -3));
        Assert.Equal("ground", Holder("deer_fawn"));
        Carry("deer_fawn", Place("tree") + new Vector2(0, 3));
        Assert.StartsWith("ground", Holder("deer_fawn"));
    }

    [Fact]
    public void A_deer_that_was_left_on_the_square_walks_home_and_belongs_to_the_meadow_again()
    {
        GoTo(-17);
        Carry("deer_bow", new(-10, -4.8f));
        Assert.Equal("ground_front", Holder("deer_bow"));
        ComeBackTomorrow();
        WaitUntil(() => Place("deer_bow").X < -11, seconds: 400);
        Assert.True(Thing("deer_bow").RenderOrder.OrderMax < Thing("igloo").RenderOrder.OrderMin);
        ComeBackTomorrow();
        Assert.Equal("garden", Holder("deer_bow"));
        Assert.True(Place("deer_bow").X < -18);
    }

    [Fact]
    public void A_deer_eats_what_is_held_to_its_mouth_and_the_food_grows_again()
    {
        GoTo(-20);
        var (body, hasEaten) = (Node("deer_bow").GetBelow<Armature>()!, false);
        World.LateTick.Add(() => hasEaten |= body.LastClip == "eat");
        new Finger(World).TakeHold(Thing("mushroom")).Carry(body.Bone("mouse")!.Get<TouchShape>()!.Bounds.Center);
        Do("wait 1.5");
        Assert.Equal("manger", Holder("mushroom"));
        Assert.True(hasEaten);
        Assert.True(body.Plays("huan"), "It has frozen.");
    }

    // The sleigh

    [Fact]
    public void Who_mounts_the_reindeer_flies_a_round_and_sits_there_the_next_day()
    {
        GoTo(-14);
        var (flight, sleigh) = (Node("sleigh").Find("flight")!, Node("sleigh").Get<Animator>()!);
        var ground = flight.Position;
        var saddle = flight.Find("area")!.Get<TouchShape>()!.Bounds.Center;
        var friend = BringFriendTo(saddle);
        Assert.Equal(("sleigh", "wander"), (Holder(friend), sleigh.State));
        Do("wait 1");
        Assert.True(flight.Position.Y > ground.Y + 1);
        Do("wait 6");
        Assert.Equal(("idle", ground, "sleigh"), (sleigh.State, flight.Position, Holder(friend)));

        ComeBackTomorrow();
        Do("wait 1");
        Assert.Equal(("sleigh", "idle"), (Holder(friend), Node("sleigh").Get<Animator>()!.State));
    }

    [Fact]
    public void Who_is_let_go_with_the_feet_on_the_blanket_rides()
    {
        GoTo(-14);
        var saddle = Node("sleigh").Find("flight/area")!.Position.AsVector2();
        var friend = BringFriendTo(saddle with { Y = -3 });
        Carry(friend, saddle - new Vector2(0, 0.6f));
        Assert.Equal("sleigh", Holder(friend));
    }

    [Fact]
    public void The_sleigh_lands_behind_nobody_who_hides_the_reindeers_face()
    {
        GoTo(-14);
        var face = Node("sleigh").GetBelow<Armature>()!.Bone("mouse")!.Get<TouchShape>()!;
        var place = face.Bounds.Center;
        BringFriendTo(Node("sleigh").Find("flight/area")!.Get<TouchShape>()!.Bounds.Center);
        Do("wait 1");
        BringFriendTo(place with { Y = -3 });
        Do("wait 6");
        Assert.Equal("sleigh", Manager.UnitsAt(place).First().TazuUnitCfg.unitName);
    }

    // The square

    [Fact]
    public void The_tree_wears_one_string_of_lights_and_one_set_of_ornaments()
    {
        var lowestBranch = Place("tree") + new Vector2(1.6f, 0.6f);
        Carry("lights_stars", Middle("tree"));
        Carry("gingerbread", lowestBranch);
        Assert.Equal(("3", "2"), (Worn("light"), Worn("deco")));
        Carry("lights_gold", lowestBranch);
        Assert.Equal(("1", "2"), (Worn("light"), Worn("deco")));
        Assert.Equal(("crate", "crate", "crate"), (Holder("lights_stars"), Holder("lights_gold"), Holder("gingerbread")));
    }

    [Fact]
    public void Santa_throws_a_present_whose_toy_can_be_unpacked_and_wrapped_again()
    {
        Do("tap santa");
        Do("wait 0.2");
        Do("tap santa");    // he is still at it
        Do("wait 2");
        var present = Assert.Single(Presents);
        Assert.StartsWith("ground", present.Holder()?.TazuUnitCfg.unitName);
        var toy = Manager.AllUnitDict[present.GetTargetBehaviourDecorator<TazuRollbackGenGift>()!.OriginItem];

        PullRibbon(present);
        Assert.Empty(Presents);
        Assert.StartsWith("ground", toy.Holder()?.TazuUnitCfg.unitName);

        GoTo(9);
        Carry(toy, Thing("table").Place() + new Vector2(0, 0.6f));    // on its front
        Assert.Equal("table", Assert.Single(Presents).Holder()?.TazuUnitCfg.unitName);
        ComeBackTomorrow();
        GoTo(13);
        PullRibbon(Assert.Single(Presents));
        Assert.Empty(Presents);
        Assert.Single(Manager.CurScene!.SceneUnitDict.Values, unit => unit.TazuUnitCfg.id == toy.TazuUnitCfg.id);
    }

    [Fact]
    public void Presents_land_side_by_side()
    {
        for (var i = 0; i < 4; i++)
        {
            Do("tap santa");
            Do("wait 1.6");
        }
        var places = Presents.Select(present => present.UnitView.TrsTazu.Position.X).Order().ToList();
        Assert.Equal(4, places.Count);
        Assert.True(places[^1] - places[0] > 1, $"They lie on one heap: {string.Join(' ', places)}");
    }

    [Fact]
    public void Presents_lie_side_by_side_though_friends_stand_around()
    {
        foreach (var x in new[] { 3, 4.7f, 6.4f }) BringFriendTo(OnTheFloor(x));
        for (var i = 0; i < 30; i++)
        {
            Do("tap santa");
            Do("wait 2");
        }
        var heaps = Presents.GroupBy(present => MathF.Round(present.UnitView.TrsTazu.Position.X * 2));
        Assert.InRange(heaps.Max(heap => heap.Count()), 1, 4);
    }

    [Fact]
    public void A_present_that_a_friend_takes_to_the_strip_while_its_ribbon_tears_stays_shut()
    {
        Do("tap santa");
        Do("wait 2");
        var present = Assert.Single(Presents);
        var friend = Thing(BringFriendTo(OnTheFloor(present.UnitView.TrsTazu.Position.X + 2.5f)));
        Carry(present, Part(friend.TazuUnitCfg.unitName, TazuRoleView.EBodyColliderType.RightHand));
        Assert.Equal(friend.UnitIndex, present.Holder()?.UnitIndex);
        Tear(present);
        Events.RETURN_ROLE_BACK_TO_ROLE_PANEL.Send(friend.UnitIndex);
        Do("wait 1");
        Assert.Empty(Presents);
        var toy = present.GetTargetBehaviourDecorator<TazuRollbackGenGift>()!.OriginItem;
        Assert.True(Manager.AllUnitDict[toy].IsPackedAway());
    }

    void PullRibbon(ITazuUnit present)
    {
        Tear(present);
        Do("wait 2");
    }

    void Tear(ITazuUnit present)
    {
        var finger = new Finger(World).Press(OnScreen(present.UnitView.TrsTazu.Find("bandcol")!.Position));
        for (var steps = 0; steps < 30; steps++) finger.Move(finger.Place - new Vector2(0, 10));
        finger.LetGo();
    }

    // The workshop

    [Fact]
    public void The_hands_of_the_clock_turn_twelve_to_one_and_run_on_wherever_the_finger_is_lifted()
    {
        GoTo(13);
        var clock = Thing("clock").GetTargetBehaviourDecorator<SantaFactoryClock_CB>()!;
        var (minute, hour, axis) = (Node("clock").Find("m")!, Node("clock").Find("h")!, Node("clock").Position);
        var upright = minute.LocalAngle;
        var finger = new Finger(World).Press(OnScreen(HandTip(0)));
        Do("wait 1");
        var (from, slowFrom) = (minute.LocalAngle, hour.LocalAngle);
        for (var angle = 1; angle <= 60; angle++) finger.Move(OnScreen(HandTip(angle)));
        Assert.Equal(60, Turn(from, minute.LocalAngle), 2f);
        Assert.Equal(Turn(from, minute.LocalAngle) / 12, Turn(slowFrom, hour.LocalAngle), 0.1f);
        Assert.Equal(0, clock.MoveVelocity);    // turned back so far, it stands

        for (var angle = 60; angle >= 0; angle--) finger.Move(OnScreen(HandTip(angle)));
        Assert.InRange(clock.MoveVelocity, -40, -20);
        finger.Move(new(900, 1000));
        finger.LetGo();
        from = minute.LocalAngle;
        Do("wait 1");
        Assert.True(Turn(minute.LocalAngle, from) > 15, "It stands still.");

        Vector3 HandTip(float turned)
        {
            var direction = Vector2.Transform(new(0, 0.9f), Matrix3x2.CreateRotation(float.DegreesToRadians(upright + turned)));
            return axis + new Vector3(direction, 0);
        }

        static float Turn(float from, float to) => MathF.IEEERemainder(to - from, 360);
    }
}
