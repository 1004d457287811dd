using System.Numerics;

namespace QuorrinWorld.Tests;

/// <summary>Children put all their friends on one table, each at the same spot.</summary>
public class CrowdedTopTests : StoryTest
{
    const int School = 15;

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
}
