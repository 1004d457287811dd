using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An evening in Santa's workshop: a warm fire, cocoa with cream, and biscuits.</summary>
public class ChristmasWorkshopTests : MealTest
{
    const int Village = 37, Crackling = 3702, Flaring = 3703;

    public ChristmasWorkshopTests()
    {
        Enter(Village);
        Tap("sack_toys");    // the teddy is in it
    }

    static float Flames => NodeOf("fireplace", "eff").LocalScale.X;

    static int Biscuits => The<TazuHolderSantaBiscuitGenerate>("tray").ContainedUnits.Count;

    void TapOven()
    {
        var embers = CentreOf("tray", "trigger") - new Vector2(0, 1);    // below the biscuits
        GoTo(embers.X);
        new Finger(World).Press(OnScreen(new(embers, 0))).LetGo();
        Do("wait 1.5");
    }

    void ComeBackTomorrow()
    {
        Reopen();
        Enter(Village);
    }

    [Fact]
    public void A_log_makes_the_fire_flare_and_lies_by_the_hearth_again()
    {
        Carry("log_1", OnTop("fireplace"));
        Assert.Contains(Flaring, Sounds);
        Assert.DoesNotContain(Crackling, Sounds);
        Do("wait 1");
        Assert.Equal((1.35f, "log_rack"), (Flames, Holder("log_1")));

        Do("wait 2");
        Carry("log_2", OnTop("fireplace"));    // the flare begins anew
        Do("wait 4");
        Assert.Equal(1.35f, Flames);
        Do("wait 2");
        Assert.Equal(1, Flames);
        Assert.Contains(Crackling, Sounds);

        Carry("teddy", OnTop("fireplace"));
        Assert.NotEqual("fireplace", Holder("teddy"));
    }

    [Fact]
    public void Who_leaves_while_a_log_flies_into_the_fire_finds_it_by_the_hearth()
    {
        GoTo(20);
        new Finger(World).TakeHold(Thing("log_1")).Carry(OnTop("fireplace")).LetGo();
        Assert.Equal("fireplace", Holder("log_1"));
        ComeBackTomorrow();
        Assert.Equal("log_rack", Holder("log_1"));
        Assert.DoesNotContain(Flaring, Sounds);
    }

    [Fact]
    public void Cocoa_is_poured_topped_with_cream_and_drunk()
    {
        Carry("cream_1", Over("cup_1"));
        Assert.NotEqual("cup_1", Holder("cream_1"));    // there is nothing in the cup

        Carry("cup_1", Middle("cocoa"));
        Assert.Equal(("cocoa", ELiquidType.coffee), (Holder("cup_1"), DrinkIn(Thing("cup_1"))));
        var cream = UppermostCream();
        Carry(cream, Middle("cup_1"));
        Assert.Equal("cup_1", Holder(cream));
        Carry("log_1", Middle("cocoa"));
        Assert.NotEqual("cocoa", Holder("log_1"));

        ComeBackTomorrow();
        Assert.Equal(("cocoa", "cup_1"), (Holder("cup_1"), Holder(cream)));
        var friend = BringFriendTo(OnTheFloor(21));
        Hold(Thing("cup_1"), MouthOf(friend), "validate").Carry(OnTheFloor(23)).LetGo();
        Do("wait 2");
        Assert.Equal((null, "cream_bowl"), (DrinkIn(Thing("cup_1")), Holder(cream)));

        Carry("cup_2", Middle("cocoa"));
        cream = UppermostCream();
        Carry(cream, Middle("cup_2"));
        Assert.Equal("cup_2", Holder(cream));

        string UppermostCream() =>
            ((string[])["cream_1", "cream_2", "cream_3"]).First(cream => new Finder(World).Spot(Thing(cream)) != null);
    }

    [Fact]
    public void The_tray_bakes_at_each_tap_and_takes_only_biscuits()
    {
        for (var i = 0; i < 5; i++) TapOven();
        Assert.Equal(5, Biscuits);
        Carry("teddy", OnTop("tray"));
        Assert.NotEqual("tray", Holder("teddy"));

        ComeBackTomorrow();
        Assert.Equal(5, Biscuits);
        var frontmost = The<TazuHolderSantaBiscuitGenerate>("tray").HeldUnits.MaxBy(biscuit => biscuit.RenderOrder.OrderMax)!;
        Feed(frontmost, BringFriendTo(OnTheFloor(28)));
        Assert.Equal(4, Biscuits);
    }

    [Fact]
    public void The_snowman_answers_with_something_else_than_idling_and_not_twice_at_once()
    {
        var snowman = NodeOf("snowman", "").Get<Armature>()!;
        GoTo(Thing("snowman").UnitView.TrsTazu.Position.X);
        var seen = new HashSet<string>();
        for (var i = 0; i < 12; i++)
        {
            new Finger(World).Touch(Thing("snowman")).LetGo();
            Do("wait 0.1");
            var answer = snowman.LastClip!;
            new Finger(World).Touch(Thing("snowman")).LetGo();
            Do("wait 0.1");
            Assert.Equal(answer, snowman.LastClip);
            seen.Add(answer);
            Do("wait 4");
            Assert.Equal("idle", snowman.LastClip);
        }
        Assert.Equal(["bow", "juggle", "sneeze"], seen.Order());
    }
}
