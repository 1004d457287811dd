using System.Numerics;

namespace QuorrinWorld.Tests;

/// <summary>Children put all their friends on one table, each at the same spot, or one after the other into the same bed.</summary>
public class CrowdedTopTests : MealTest
{
    const int School = 15, Nursery = 22;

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
        Assert.Equal(("floor_back", "moon_rocker"), (Holder(first), Holder(onMoon)));
        Assert.InRange(MathF.Abs(Thing(first).Place().X - Thing(onMoon).Place().X), 1.8f, 6);
    }
}
