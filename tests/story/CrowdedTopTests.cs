using System.Numerics;

namespace QuorrinWorld.Tests;

/// <summary>Children put all their friends on one table, each at the same spot, or one after the other into the same bed.</summary>
public class CrowdedTopTests : MealTest
{
    const int PetHouse = 18, Park = 21, Nursery = 22;
    const int Lawn = 28, Farm = 32, Halloween = 33, Lodge = 35, Apartment = 40;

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
    [InlineData(Park, "bucket_red")]
    [InlineData(PetHouse, "rainbow_horse")]
    [InlineData(Halloween, "rim_left")]
    public void Whoever_is_put_out_of_a_seat_lands_beside_the_newcomer(int place, string seat)
    {
        Enter(place);
        string[] friends = [.. Enumerable.Range(0, 2).Select(_ => BringFriendTo(SeatOf(seat), tab: "people"))];
        Assert.Equal(("ground", seat), (Holder(friends[0]), Holder(friends[1])));
        Assert.InRange(MathF.Abs(Thing(friends[0]).Place().X - Thing(friends[1]).Place().X), 1.1f, 2.5f);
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

    [Fact]
    public void Nobody_lands_behind_the_neck_of_the_horse()
    {
        Enter(PetHouse);
        var neck = Thing("rainbow_horse").Place() + new Vector2(0.8f, 3);
        var friend = BringFriendTo(neck, "luz", tab: "people");
        Assert.Equal("ground", Holder(friend));
        Assert.InRange(MathF.Abs(Thing(friend).Place().X - neck.X), 1.5f, 4);
    }
}
