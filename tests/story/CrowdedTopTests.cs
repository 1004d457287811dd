using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Children put all their friends on one table, each at the same spot, or one after the other into the same bed.</summary>
public class CrowdedTopTests : MealTest
{
    const int Cinema = 13, School = 15, Clinic = 17, PetHouse = 18, Park = 21, Nursery = 22;
    const int Lawn = 28, Farm = 32, Halloween = 33, Lodge = 35, Apartment = 40, Upstairs = 41;

    [Fact]
    public void Friends_let_go_at_the_same_end_of_a_desk_stand_side_by_side()
    {
        Enter(School);
        var end = OnTop("desk_red") - new Vector2(0.6f, 0);
        string[] friends = [BringFriendTo(end), BringFriendTo(end)];
        Assert.Equal(["desk_red", "desk_red"], friends.Select(Holder));
        var apart = Thing(friends[0]).UnitView.TrsTazu.Position.X - Thing(friends[1]).UnitView.TrsTazu.Position.X;
        Assert.InRange(MathF.Abs(apart), 1, 2);
    }

    [Fact]
    public void Whoever_makes_room_in_a_cot_doesnt_stand_behind_the_next_sitter_on_the_moon()
    {
        Enter(Nursery);
        var first = BringFriendTo(SeatOf("cot_coral"));
        BringFriendTo(SeatOf("cot_coral"));
        var onMoon = BringFriendTo(SeatOf("moon_rocker"));
        Assert.Equal(("floor_front", "moon_rocker"), (Holder(first), Holder(onMoon)));
        Assert.InRange(MathF.Abs(Thing(first).Place().X - Thing(onMoon).Place().X), 1.8f, 6);
    }

    [Fact]
    public void Whoever_makes_room_on_a_stool_doesnt_stand_behind_the_legs_of_the_camera()
    {
        Enter(Lawn);
        var first = BringFriendTo(SeatOf("stool_1"));
        BringFriendTo(SeatOf("stool_1"));
        Assert.True(Thing(first).RenderOrder.OrderMin > Thing("stork_camera").RenderOrder.OrderMax);
    }

    [Fact]
    public void Whoever_makes_room_on_a_stool_stays_near_it_and_hides_nobody_on_the_desks()
    {
        Enter(School);
        string[] friends =
        [
            BringFriendTo(SeatOf("stool2"), tab: "people"), BringFriendTo(SeatOf("stool2"), tab: "people"),
            BringFriendTo(OnTop("desk_red"), tab: "people"), BringFriendTo(OnTop("desk_blue"), tab: "people"),
        ];
        Assert.Equal(["ground_front", "stool2", "desk_red", "desk_blue"], friends.Select(Holder));
        Assert.InRange(MathF.Abs(Thing(friends[0]).Place().X - Thing("stool2").Place().X), 1.1f, 3);
        var faces = friends.Select(friend => The<TazuHolderRoleNew>(friend).Face!.Value).ToList();
        foreach (var (i, face) in faces.Index())
            Assert.All(faces[..i], other => Assert.InRange(Vector2.Distance(face, other), 1.2f, 40));
    }

    [Fact]
    public void Whoever_makes_room_in_a_crowd_doesnt_cross_the_room()
    {
        Enter(Lodge);
        var seat = SeatOf("stump_5");
        var row = new[] { 0, 1.5f, -1.5f, 3, -3, 4.5f, -4.5f }.Select(x => BringFriendTo(new(seat.X + x, -4.6f))).ToList();
        var places = row.ConvertAll(friend => Thing(friend).Place().X);
        Assert.Equal("stump_5", Holder(BringFriendTo(seat, tab: "people")));
        Assert.All(row.Zip(places), friend => Assert.InRange(Thing(friend.First).Place().X - friend.Second, -4, 4));
    }

    [Theory]
    [InlineData(School, "pin_red", -5.2f)]
    [InlineData(Lodge, "bunk_lower", -2.9f)]
    public void Whoever_stands_before_a_seat_makes_room_for_the_one_who_sits_down(int place, string seat, float ground)
    {
        Enter(place);
        var before = Thing(BringFriendTo(SeatOf(seat) with { Y = ground }, "hana", tab: "people"));
        var sitter = BringFriendTo(SeatOf(seat), "samira", tab: "people");
        var face = The<TazuHolderRoleNew>(sitter).Face!.Value;
        Assert.Equal(seat, Holder(sitter));
        Assert.InRange(MathF.Abs(before.Place().X - face.X), 1.3f, 4);
    }

    [Theory]
    [InlineData(Apartment, "sofa_nap", 4)]
    [InlineData(Nursery, "gauge_mat", 5)]
    [InlineData(Lodge, "bunk_lower", 5)]
    public void Of_many_friends_who_are_let_go_at_one_spot_every_face_is_seen(int place, string spot, int count)
    {
        Enter(place);
        string[] friends = [.. Enumerable.Range(0, count).Select(_ => BringFriendTo(SeatOf(spot), tab: "people"))];
        var faces = friends.Select(friend => The<TazuHolderRoleNew>(friend).Face!.Value).ToList();
        foreach (var (i, face) in faces.Index())
            Assert.All(faces[..i], other => Assert.InRange(Vector2.Distance(face, other), 0.8f, 40));
    }

    [Theory]
    [InlineData(Park, "serpent", 2, "serpent", "btn")]
    [InlineData(Upstairs, "bathtub", 2, "shower_rain", "wheel")]
    [InlineData(Clinic, "xray_couch", 5, "frogbin", "droparea")]
    [InlineData(Halloween, "rim_left", 2, "fountain", "cauldron")]
    public void Whoever_makes_room_leaves_buttons_and_bins_to_the_finger(int place, string seat, int friends, string thing, string part)
    {
        Enter(place);
        for (var i = 0; i < friends; i++) BringFriendTo(SeatOf(seat), tab: "people");
        var node = NodeOf(thing, part);
        var spot = node.Get<TouchShape>()?.Bounds.Center ?? node.Position.AsVector2();
        Assert.Equal(thing, Manager.UnitsAt(spot)[0].TazuUnitCfg.unitName);
    }

    [Fact]
    public void Whoever_makes_room_in_the_upper_bunk_doesnt_stand_before_the_sleeper_below()
    {
        Enter(Lodge);
        var sleeper = BringFriendTo(SeatOf("bunk_lower"), tab: "people");
        string[] climbers = [.. Enumerable.Range(0, 3).Select(_ => BringFriendTo(SeatOf("bunk_upper"), tab: "people"))];
        var face = The<TazuHolderRoleNew>(sleeper).Face!.Value;
        Assert.Equal(["ground", "ground", "bunk_upper"], climbers.Select(Holder));
        Assert.All(climbers[..2], climber => Assert.InRange(MathF.Abs(Thing(climber).Place().X - face.X), 1.3f, 4));
    }

    [Fact]
    public void A_third_friend_under_the_shower_would_hide_the_others_and_stands_beside_it()
    {
        Enter(Upstairs);
        string[] friends = [.. Enumerable.Range(0, 3).Select(_ => BringFriendTo(OnTop("shower"), tab: "people"))];
        Assert.Equal(["shower", "shower", "floor_bathroom"], friends.Select(Holder));
        var places = friends.Select(friend => Thing(friend).Place().X).Order().ToList();
        Assert.All(places.Zip(places.Skip(1), (left, right) => right - left), apart => Assert.InRange(apart, 0.9f, 4));
    }

    [Fact]
    public void A_friend_who_is_let_go_over_a_bin_comes_to_stand_beside_it()
    {
        Enter(Cinema);
        var bin = Thing("frogbin").Place();
        var friend = BringFriendTo(bin + new Vector2(0, 3));
        Assert.InRange(MathF.Abs(Thing(friend).Place().X - bin.X), 1.1f, 2);
    }

    [Fact]
    public void Birds_that_make_room_on_the_nest_stand_side_by_side()
    {
        Enter(Farm);
        string[] birds = ["hen_white", "hen_speckled", "goose_white", "duck_green"];
        foreach (var bird in birds) Drop(Thing(bird), SeatOf("nest"));
        Assert.Equal("nest", Holder("duck_green"));
        var places = birds[..3].Select(bird => Thing(bird).Place().X).Order().ToList();
        Assert.All(places.Zip(places.Skip(1), (left, right) => right - left), apart => Assert.InRange(apart, 0.4f, 4));
    }

    [Theory, InlineData(0.2f), InlineData(2)]
    public void A_sheep_that_is_let_go_on_a_friend_in_the_pen_stands_beside_the_face(float above)
    {
        Enter(Farm);
        var friend = Thing(BringFriendTo(new(-13.2f, -4.4f)));
        Drop(Thing("sheep"), friend.Place() + new Vector2(0, above));
        Assert.Equal(("pen", "pen"), (Holder("sheep"), Holder(friend.TazuUnitCfg.unitName)));
        Assert.InRange(MathF.Abs(Thing("sheep").Place().X - friend.Place().X), 1.2f - 2 * Finger.Miss, 3);
    }

    [Fact]
    public void An_umbrella_that_is_let_go_over_a_beard_doesnt_stand_before_the_face()
    {
        Enter(Apartment);
        GoTo(-20);
        var friend = Thing(BringFriendTo(Thing("umbrella").Place() with { Y = -4.6f } + new Vector2(9, 0)));
        Drop(Thing("umbrella"), friend.Place() + new Vector2(0, 1));
        Assert.InRange(MathF.Abs(Thing("umbrella").Place().X - friend.Place().X), 0.6f, 3);
    }

    [Fact]
    public void An_apple_that_is_let_go_above_a_friends_hair_isnt_lost_on_the_bench_behind_him()
    {
        Enter(Apartment);
        var bench = Thing("hall_bench_left").Place().X;
        var friend = Thing(BringFriendTo(new(bench, -4.2f)));
        Assert.Equal(bench, friend.Place().X, 0.3f);
        Drop(Thing("apple"), friend.GetTargetBehaviourDecorator<TazuHolderRoleNew>()!.Face!.Value + new Vector2(0, 1.4f));
        Assert.StartsWith("ground", Holder("apple"));
    }

    [Fact]
    public void A_helmet_that_falls_before_a_friend_lies_beside_the_face()
    {
        Enter(Cinema);
        var friend = Thing(BringFriendTo(new(16.6f, -4.32f), "kofi", tab: "people"));
        Drop(Thing("spacehelmet"), friend.Place() + new Vector2(0, 4));
        Assert.InRange(MathF.Abs(Thing("spacehelmet").Place().X - friend.Place().X), 1.5f, 3);
    }

    [Fact]
    public void Things_that_slide_to_one_end_of_a_floor_lie_side_by_side_there()
    {
        Enter(Clinic);
        string[] things = ["grapes", "poorly_teddy", "honey_spoon"];
        foreach (var (i, thing) in things.Index()) Drop(Thing(thing), new(14.2f - i, 2.1f));
        var places = things.Select(thing => Thing(thing).Place().X).Order().ToList();
        Assert.All(places.Zip(places.Skip(1), (left, right) => right - left), apart => Assert.InRange(apart, 0.2f, 9));
    }

    [Fact]
    public void Nobody_lands_behind_the_neck_of_the_horse()
    {
        Enter(PetHouse);
        var neck = Thing("rainbow_horse").Place() + new Vector2(0.8f, 3);
        var friend = BringFriendTo(neck, "luz", tab: "people");
        Assert.Equal("ground", Holder(friend));
        Assert.InRange(MathF.Abs(Thing(friend).Place().X - neck.X), 1.5f, 4);
    }

    [Fact]
    public void A_cake_for_which_a_plate_has_no_room_lies_beside_it()
    {
        Enter(Lawn);
        var plate = Thing("plate_1").Place();
        Serve();
        var cake = Serve();
        Assert.Equal("buffet", cake.Holder()?.TazuUnitCfg.unitName);
        Assert.InRange(MathF.Abs(cake.Place().X - plate.X), 0.5f, 2);    // at least half of the first one is seen

        ITazuUnit Serve()
        {
            var before = Manager.CurScene!.SceneUnitDict.Values.ToHashSet();
            Tap("wedding_cake");
            var slice = Manager.CurScene.SceneUnitDict.Values.First(unit => !before.Contains(unit));
            Drop(slice, plate + new Vector2(0, 0.8f));
            return slice;
        }
    }
}
