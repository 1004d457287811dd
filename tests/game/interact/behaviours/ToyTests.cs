/*
 * Checks the behaviours of a single toy: wind-up, tap answer, gauge, blinking eyes and changing
 * faces. Each test calls MakeToy first, which draws the toy, writes its clips and puts the
 * behaviour under test into the room's text. Fingers and ticks then drive it, and the test reads
 * the clip, the sounds or the active nodes.
 */
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>One toy at 0,2 of the test room, with the parts and clips of all toys.</summary>
public class ToyTests() : RoomTest("in Room\n  unit 40 toy at=0,-200 order=30\n    # behaviours\n", "toy")
{
    const int Rattle = 31;
    const string Touch = """<polygon class="collider" points="-40,-40 40,-40 40,40 -40,40"/>""";
    /// <summary>
    /// The placeholder it lands in is already indented, so only this second line has to bring its
    /// own line break and four spaces.
    /// </summary>
    const string Placer = "\n    placer RoleRelatedPlacer holdAreaType=0,2";

    static ITazuUnit Toy => Thing("toy");

    static Armature Clips => NodeIn("toy").Get<Armature>()!;

    /// <summary>
    /// Builds the drawing and its files before Update swaps the "# behaviours" line of the room for
    /// the given text; without this call the toy has no behaviour.
    /// </summary>
    void MakeToy(string behaviours)
    {
        Draw("toy", $"""
            <circle r="40"/>{Touch}
            <g inkscape:label="awake"/><g inkscape:label="asleep" display="none"/>
            <g inkscape:label="eyes"><g inkscape:label="open"/><g inkscape:label="close" display="none"/></g>
            <g inkscape:label="allsp"><g inkscape:label="a"/><g inkscape:label="b" display="none"/></g>
            <g inkscape:label="cover" transform="translate(0 100)">{Touch}</g>
            """);
        Write("toy.tree", "/ armature clips=toy");
        // One heading names three looping clips, hd, dj and idle, with the same movement; answer
        // plays once, and the blank line separates them.
        Write("toy.clips", "hd,dj,idle 1 loop\nat 0 .5\nallsp turn 0 20\n\nanswer 1 once\nat 0 .5\nallsp turn 0 40\n");
        Update(("# behaviours", behaviours));
    }

    [Theory]
    [InlineData(1, "hd")]
    [InlineData(6, "dj")]
    public void A_wind_up_toy_runs_only_while_it_is_carried(int number, string clip)
    {
        MakeToy($"dragger SpringToy {number} loop=squeak{Placer}");
        var finger = Finger().TakeHold(Toy).Carry(new(3, 2));
        Ticks(200);
        Assert.Equal((clip, true), (Clips.LastClip, Clips.IsPlaying));
        Assert.Contains(Rattle, Sounds);

        finger.LetGo();
        Assert.False(Clips.IsPlaying);
        Assert.DoesNotContain(Rattle, Sounds);

        // Leaving the room with the toy still in hand must stop the rattle too, though no finger
        // let go.
        finger.TakeHold(Toy).Carry(new(0, 2));
        Leave();
        Assert.DoesNotContain(Rattle, Sounds);
    }

    [Fact]
    public void A_cuddly_animal_answers_a_tap_once_and_a_carry_not_at_all()
    {
        MakeToy($"dragger DraggerClickPlayDB clips=idle,answer{Placer}");
        Finger().TakeHold(Toy).Carry(new(3, -1)).LetGo();
        Assert.Equal("idle", Clips.LastClip);

        Ticks(60);
        Finger().TakeHold(Toy).LetGo();
        // The second tap comes halfway through the answer of one second. By the last check 65
        // ticks have passed since the first tap but only 35 since the second, so a restarted
        // answer would still be playing.
        Ticks(30);
        Finger().TakeHold(Toy).LetGo();
        Assert.Equal("answer", Clips.LastClip);
        Ticks(35);
        Assert.Equal(("idle", true), (Clips.LastClip, Clips.IsPlaying));
    }

    /// <summary>
    /// The cover starts 1 below the toy, where the finger takes it at height 1. Moving to 1.5 lifts
    /// it by 0.5 to -0.5; moving to 5 would give 3 but stops at 0.4, and the lower end is -2.1.
    /// </summary>
    [Theory]
    [InlineData(1.5f, -0.5f)]
    [InlineData(5, 0.4f)]
    [InlineData(-4, -2.1f)]
    public void The_bar_of_a_gauge_follows_the_finger_between_its_ends(float finger, float bar)
    {
        MakeToy("dragger Test_Length 1 DragColliderNode=cover");
        Drag(new Vector2(0, 1), new Vector2(2, finger));
        Assert.Equal(0, Vector2.Distance(new(0, bar), NodeIn("toy", "cover").LocalPosition.AsVector2()), 0.01f);
        Assert.Equal(new Vector2(0, 2), PlaceOf(Toy));
    }

    [Theory]
    [InlineData("custom Eyes_CB", "awake", "asleep")]
    [InlineData("custom Eyes_And_ChangeSp_CB 1", "eyes/open", "eyes/close")]
    public void Eyes_shut_for_a_moment_after_five_or_six_seconds(string behaviour, string open, string shut)
    {
        MakeToy(behaviour);
        var spells = new List<(bool, double)>();
        while (spells.Count < 20)
        {
            var (isShut, ticks) = (NodeIn("toy", shut).Active, 0);
            Assert.NotEqual(isShut, NodeIn("toy", open).Active);
            // The limit of 400 ticks lies above the longest expected spell, 6 seconds or 360
            // ticks, so eyes that never change fail the test instead of hanging it.
            for (; NodeIn("toy", shut).Active == isShut && ticks < 400; ticks++) Ticks(1);
            spells.Add((isShut, Math.Round(ticks / 60.0, 1)));
        }
        // The first spell is skipped because it may have begun before the counting did.
        Assert.Equal([(false, 5), (false, 6), (true, 0.2)], spells.Skip(1).Distinct().Order());
        // 400 ticks hold at least one whole blink, as 6.2 seconds are 372 ticks.
        Assert.Equal(0, Allocations.LeastOf(() => Ticks(400)));
    }

    [Fact]
    public void The_clown_goes_round_his_faces_for_the_last_finger_on_him()
    {
        MakeToy("custom Eyes_And_ChangeSp_CB 1");
        var first = Finger(0).Press(OnScreen(PlaceOf(Toy)));
        // The first finger is still down, so this release must not count. If it did, two changes
        // would bring face a back.
        Finger(1).Press(OnScreen(PlaceOf(Toy))).LetGo();
        first.LetGo();
        Assert.Equal((false, true), (NodeIn("toy", "allsp/a").Active, NodeIn("toy", "allsp/b").Active));

        Tap(Toy);
        Assert.Equal((true, false), (NodeIn("toy", "allsp/a").Active, NodeIn("toy", "allsp/b").Active));
    }
}
