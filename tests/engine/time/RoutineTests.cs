using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class RoutineTests : WorldTest
{
    readonly List<string> told = [];

    [Fact]
    public void A_nested_routine_costs_no_tick()
    {
        IEnumerator Outer()
        {
            told.Add("begin");
            yield return Inner();
            told.Add("after");
            yield return null;
            told.Add("next tick");
        }
        IEnumerator Inner()
        {
            told.Add("inside");
            yield break;
        }

        World.Routines.Start(Outer());
        Assert.Equal(["begin", "inside", "after"], told);
        World.Tick();
        Assert.Equal("next tick", told[^1]);
    }

    [Fact]
    public void A_second_is_sixty_ticks_and_stands_still_with_the_game()
    {
        IEnumerator Steps(Func<IWait> wait, string done)
        {
            yield return wait();
            told.Add(done);
        }

        World.Clock.Scale = 0;
        World.Routines.Start(Steps(() => Wait.Seconds(1), "game"));
        World.Routines.Start(Steps(() => Wait.RealSeconds(1), "real"));
        Ticks(59);
        Assert.Empty(told);
        Ticks(1);
        Assert.Equal(["real"], told);
        World.Clock.Scale = 1;
        Ticks(60);
        Assert.Equal(["real", "game"], told);
    }

    [Fact]
    public void It_can_stop_itself_and_ends_with_its_node()
    {
        var node = new Node("clock");
        Routine? own = null;
        IEnumerator StopsItself()
        {
            yield return null;
            own!.Stop();
            told.Add("last word");
            yield return null;
            told.Add("never");
        }
        IEnumerator Ticking()
        {
            while (true)
            {
                told.Add("tick");
                yield return null;
            }
        }

        own = World.Routines.Start(StopsItself());
        node.Run(Ticking());
        Ticks(1);
        node.Destroy();
        Ticks(2);
        Assert.Equal(["tick", "last word", "tick"], told);
    }
}
