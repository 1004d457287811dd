/*
 * Drives a cupboard through the clips shut, open and wide to check triggers, waiting routines,
 * speed and nodes shown by a clip. The constructor builds the nodes and an Animator whose Called
 * event writes into told with the tick. A test then sets a trigger or plays a state and moves time
 * on with Ticks. A second has 60 ticks, and the tick that enters a state shows its time 0.
 */
using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class AnimatorTests : WorldTest
{
    const string Clips = """
        shut 1 once
        at           0
        door  turn   0

        open .5 once then=wide
        at           0    .25  .5
        door  turn   0    .    -80
        /     call   .    creak .

        wide 1 once
        at           0
        door  turn   -80
        light show   yes
        """;

    readonly Node door, light;
    readonly Animator cupboard;
    readonly List<string> told = [];

    public AnimatorTests()
    {
        var node = new Node("cupboard");
        (door, light) = (new Node("door", node), new Node("light", node) { Active = false });
        cupboard = node.Add(new Animator { Clips = ClipSet.Parse(Clips, (line, what) => Assert.Fail($"{line}: {what}")) });
        cupboard.Called += what => told.Add($"{what} {World.Clock.Tick}");
    }

    [Fact]
    public void A_clip_can_show_a_node_that_plays_clips_of_its_own()
    {
        // Paths start at the node that has the Animator, so "door" means this lid for the inner
        // one, not the cupboard's own door.
        var lid = new Node("door", light);
        light.Add(new Animator { Clips = cupboard.Clips }).Play("wide");

        cupboard.Play("wide");
        Ticks(3);
        Assert.Equal((true, 80f), (light.Active, lid.LocalAngle));
    }

    [Fact]
    public void A_trigger_leads_to_its_state_and_that_to_the_next()
    {
        Ticks(61);
        Assert.Equal(("shut", 1f), (cupboard.State, cupboard.NormalizedTime));

        cupboard.SetTrigger("wide");
        cupboard.ResetTrigger("wide");
        cupboard.SetTrigger("open");
        Ticks(1);
        Assert.Equal("open", cupboard.State);
        Ticks(30);
        Assert.Equal(("open", 1f, 80f, false), (cupboard.State, cupboard.NormalizedTime, door.LocalAngle, light.Active));
        Ticks(1);
        Assert.Equal(("wide", true), (cupboard.State, light.Active));
        // Open is entered on tick 62 at time 0, and .25 seconds are 15 ticks, hence 77.
        Assert.Equal(["creak 77"], told);

        cupboard.Play("shut");
        Ticks(1);
        // Shut has no row for the light, which falls back to the Active = false it had at the
        // start.
        Assert.Equal((0f, false), (door.LocalAngle, light.Active));
    }

    [Theory]
    [InlineData("open", null, 1f, 32)]
    [InlineData("open", null, 0.5f, 17)]
    [InlineData("open", "wide", 0f, 33)]
    [InlineData("open", "wide", 1f, 93)]
    [InlineData("shut", null, 1f, 62)]
    public void A_routine_can_wait_for_a_state(string state, string? until, float part, int ticks)
    {
        Ticks(61);    // "shut" has ended, and counts only when it is played again
        var arrived = 0L;
        var began = World.Clock.Tick;
        cupboard.Node.Run(Go());
        Ticks(200);
        // Each count is the clip's ticks plus two: .5 seconds give 32, half of it 17. Wide begins
        // a tick after open is over, so 33, and its end is 60 later, 93.
        Assert.Equal(ticks, arrived - began);

        IEnumerator Go()
        {
            yield return cupboard.GoTo(state, until, part);
            arrived = World.Clock.Tick;
        }
    }

    [Fact]
    public void It_stands_still_while_it_is_off_or_has_no_speed()
    {
        cupboard.SetTrigger("open");
        Ticks(16);
        var angle = door.LocalAngle;
        cupboard.Enabled = false;
        cupboard.SetTrigger("shut");
        Ticks(100);
        cupboard.ResetTrigger("shut");
        (cupboard.Enabled, cupboard.Speed) = (true, 0);
        Ticks(100);
        Assert.Equal((angle, "open"), (door.LocalAngle, cupboard.State));
        cupboard.Speed = 1;
        // The first 16 ticks reached time .25, one of them for entering; 15 more bring .5, so the
        // 200 between counted for nothing.
        Ticks(15);
        Assert.Equal(80, door.LocalAngle);
    }

    [Fact]
    public void A_state_without_a_clip_is_over_at_once()
    {
        Log.Sink = told.Add;
        cupboard.SetTrigger("explode");
        Ticks(1);
        Assert.Equal(("explode", 1f), (cupboard.State, cupboard.NormalizedTime));
    }
}
