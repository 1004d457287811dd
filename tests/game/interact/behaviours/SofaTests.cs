/*
 * Fills the seats of a sofa and the chair in turn and checks that using one group shuts the other.
 * In groups, a semicolon joins the units of one group and a comma starts the next.
 */
namespace QuorrinWorld.Tests;

/// <summary>Two seats are one way to use the sofa; the room's chair stands for the other.</summary>
public class SofaTests : RoomTest
{
    public SofaTests() : base("""
        in Room
          unit 41 left drawing=chair at=500,-200 order=10
            holder ReplaceHolder 2 area=area
          unit 42 right drawing=chair at=700,-200 order=10
            holder ReplaceHolder 3 area=area
          unit 43 sofa at=600,-400
            custom MultiHolderCtrl groups=41;42,4
        """, "sofa")
    {
    }

    static string HolderOf(string thing) => Where(thing).Split(' ')[0];

    [Fact]
    public void While_one_group_is_used_the_other_takes_nothing_also_on_the_next_day()
    {
        Put("cup", 5, 2);
        Put("plate", 7, 2);
        Put("ball", -5, -2);
        Assert.Equal(("left", "right", "floor"), (HolderOf("cup"), HolderOf("plate"), HolderOf("ball")));

        // Both seats must be cleared before the chair takes the ball.
        Put("cup", 3, -4);
        Put("plate", 4, -4);
        Put("ball", -5, -2);
        Assert.Equal("chair", HolderOf("ball"));

        Reopen();
        Enter(Room);
        Ticks(10);
        // The ball is still on the chair after the restart, so the seat refuses the cup.
        Put("cup", 5, 2);
        Assert.Equal("floor", HolderOf("cup"));
    }
}
