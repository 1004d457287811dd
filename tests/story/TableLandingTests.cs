using System.Numerics;

namespace QuorrinWorld.Tests;

public class TableLandingTests : StoryTest
{
    const int Apartment = 40;
    const string Table = "log_table";

    [Fact]
    public void A_friend_lands_at_one_place_of_the_table_from_whatever_height()
    {
        Enter(Apartment);
        BringFriendTo(new(-5, -4.2f), "bear");
        var landings = new List<float>();
        foreach (var height in new[] { -0.4f, -0.2f, 0, 0.2f, 0.4f })
        {
            Carry("bear", OnTop(Table) + new Vector2(-1.5f, height));
            Do("wait 1");
            landings.Add(Thing("bear").UnitView.TrsTazu.Position.X);
        }
        Assert.InRange(landings.Max() - landings.Min(), 0, 0.1f + 2 * Finger.Miss);
    }

    [Fact]
    public void Two_friends_who_are_let_go_together_both_find_room_on_the_table()
    {
        Enter(Apartment);
        BringFriendTo(new(-3.5f, -4.2f), "bear");
        BringFriendTo(new(4.5f, -4.2f), "fox");
        GoTo(0.4f);
        var one = new Finger(World).TakeHold(Thing("bear")).Carry(OnTop(Table));
        var other = new Finger(World, 1).TakeHold(Thing("fox")).Carry(OnTop(Table));
        one.LetGo();
        other.LetGo();
        Do("wait 2");
        Assert.Equal([Table, Table], new[] { "bear", "fox" }.Select(Holder));
    }
}
