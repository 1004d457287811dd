/*
 * Checks how an Armature lays clips over a figure: fading, layers, masks, events and what a clip
 * leaves behind. The constructor builds a fox with its own positions, angles and shown looks, and
 * puts the Armature deep inside it, on the skull. A test plays or fades in clips, moves time on
 * with Ticks, and reads the nodes or the lines that the events have written into told. The first
 * tick after Play already stands 1/60 of a second into the clip.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class ArmatureTests : WorldTest
{
    const string Clips = """
        idle,hd 2 loop                 # breathes
        at            0     1
        head   y      0     10
        eyes   look   rest  shut
        tail   turn   0     30

        eat 1 once
        at            0     .5    1
        head   y      0     20    0
        mouth  look   open  chew  rest
        arm    turn   0     -40   0

        blush .5 once
        at            0
        head   turn   8
        eyes   look   happy

        clap 1 loop
        at            0
        arm    front  yes
        """;

    readonly Node figure, head, arm, trunk;
    readonly Armature face;
    readonly List<string> told = [];

    public ArmatureTests()
    {
        var root = new Node("bodyRoot", new Node("fox"));
        figure = root.Parent!;
        arm = new Node("arm", root) { LocalAngle = 150 };
        trunk = new Node("trunk", root);
        head = new Node("head", root) { LocalPosition = new(1, 2, 3) };
        var skull = new Node("db_head", head);
        foreach (var (part, looks) in new[] { ("eyes", "open shut happy"), ("mouth", "smile open chew") })
        {
            var node = new Node(part, skull);
            // Just the first look of each list is active, since the list starts with it; "rest" in
            // a clip goes back to that look.
            foreach (var look in looks.Split(' ')) _ = new Node(look, node) { Active = looks.StartsWith(look) };
        }
        // Reach names a node above the skull, so that clips can also move the arm, which is not
        // below it.
        face = skull.Add(new Armature { Clips = ClipSet.Parse(Clips, (line, what) => Assert.Fail($"{line}: {what}")), Reach = "bodyRoot" });
        face.Completed += clip => told.Add($"{clip} done {World.Clock.Tick}");
        face.FadedIn += clip => told.Add($"{clip} in {World.Clock.Tick}");
    }

    string? Look(string part) => face.Slot(part)!.Shown?.Name;

    [Fact]
    public void A_manner_replaces_only_the_clips_that_it_has()
    {
        var all = ClipSet.Parse("idle 1 loop\n\neat 2 once\n\nidle.shy 3 loop\n\neat.proud 4 once", (_, what) => Assert.Fail(what));
        // InManner puts idle.shy in the place of idle and under its name, keeps the plain eat, and
        // leaves the set it came from as it was.
        var shy = all.InManner("shy");
        Assert.Equal(("idle", 3, 2), (shy.Find("idle")!.Name, shy.Find("idle")!.Seconds, shy.Find("eat")!.Seconds));
        Assert.Equal(1, all.Find("idle")!.Seconds);
    }

    [Fact]
    public void Clips_are_added_to_how_the_whole_figure_stands()
    {
        Assert.Equal(["idle", "hd", "eat", "blush", "clap"], face.Clips.Names);
        face.Play("eat");
        Ticks(30);
        // A clip's y counts downwards in hundredths and its turn the other way round: 2 - 20/100 =
        // 1.8, and 150 + 40 = 190.
        Assert.Equal(new Vector3(1, 1.8f, 3), head.LocalPosition, (a, b) => Vector3.Distance(a, b) < 1e-4f);
        Assert.Equal((190f, "chew", "open"), (arm.LocalAngle, Look("mouth"), Look("eyes")));
        Ticks(30);
        Assert.Equal((new Vector3(1, 2, 3), 150f, "smile"), (head.LocalPosition, arm.LocalAngle, Look("mouth")));
    }

    [Fact]
    public void It_tells_when_it_is_there_and_when_it_is_done()
    {
        face.Play("eat");
        Ticks(60);
        Assert.Equal(["eat in 1", "eat done 60"], told);
        Assert.True(face.IsCompleted && !face.IsPlaying && face.LastClip == "eat");

        told.Clear();
        face.FadeIn("idle", 0.2f);
        face.FadeIn("idle", 0.2f);
        Ticks(600);
        // The second FadeIn adds no second line, and 60 + 12 ticks make 72. Idle loops, so no
        // "done" comes in 600 ticks.
        Assert.Equal(["idle in 72"], told);

        face.Play("eat", times: 2);
        Ticks(200);
        Assert.Equal("eat done 780", told[^1]);
    }

    [Fact]
    public void A_missing_clip_counts_as_finished()
    {
        Log.Sink = told.Add;
        Assert.False(face.Play("dance", times: 1));
        Ticks(1);
        // Completed still comes, a tick later, so whoever waits for the clip's end is not left
        // hanging.
        Assert.Equal("dance done 1", told[^1]);
        Assert.Contains("no clip dance", told[0]);
    }

    [Fact]
    public void A_clip_takes_over_evenly()
    {
        face.Play("idle");
        Ticks(60);
        Assert.Equal((1.9f, "shut"), (head.LocalPosition.Y, Look("eyes")));
        face.Stop();
        face.FadeIn("eat", 0.5f);
        for (var tick = 1; tick <= 30; tick++)
        {
            Ticks(1);
            var part = tick / 30f;
            // Stop holds idle at 10, while eat rises from 0 to 20 on a curve that is level at both
            // ends. The fade weighs the two evenly: at tick 15 both are 10, which gives 1.9, and
            // at tick 30 only eat's 20 is left, 1.8.
            var (leaving, coming) = (10, 20 * part * part * (3 - 2 * part));
            Assert.Equal(2 - float.Lerp(leaving, coming, part) / 100, head.LocalPosition.Y, 0.0001f);
        }
        Assert.Equal("open", Look("eyes"));
    }

    [Fact]
    public void A_higher_layer_holds_only_what_it_moves_and_lets_go_at_its_end()
    {
        face.Play("idle");
        face.FadeIn("blush", 0.1f, layer: 1);
        Ticks(6);
        Assert.Equal((-8f, "happy"), (head.LocalAngle, Look("eyes")));
        Assert.True(face.Plays("blush") && face.Plays("idle"));
        Ticks(54);
        // Blush was over after 30 ticks, so idle has the head and eyes again, and it went on
        // beneath to its 60th tick.
        Assert.Equal((0f, 1.9f, "shut"), (head.LocalAngle, head.LocalPosition.Y, Look("eyes")));
        Assert.False(face.Plays("blush"));
    }

    [Fact]
    public void A_clip_with_a_mask_leaves_the_other_bones_to_the_layer_below()
    {
        face.Play("idle");
        face.FadeIn("blush", 0.1f, layer: 1);
        // The mask falls on blush, the clip begun last; idle does not turn the head, so 0 shows
        // that blush's 8 is held back.
        face.MaskToBone("eyes");
        Ticks(6);
        Assert.Equal((0f, "happy"), (head.LocalAngle, Look("eyes")));
    }

    [Fact]
    public void Who_else_moves_a_limb_says_how_it_stands()
    {
        face.Play("eat", times: 0);
        Ticks(30);
        arm.LocalAngle = -90;
        face.Slot("mouth")!.Index = -1;
        Ticks(60);
        // An angle set from outside becomes the new rest that the clip is added to: 60 ticks later
        // eat is at .5 seconds again, and -90 + 40 = -50.
        Assert.Equal(-50, arm.LocalAngle, 2);
        arm.IgnoresClips = true;
        arm.TurnLocalTo(0, 0.5f);
        Ticks(45);
        Assert.Equal(0, arm.LocalAngle);
        arm.IgnoresClips = false;
        face.Play("idle");
        Ticks(1);
        Assert.Equal((0f, null), (arm.LocalAngle, Look("mouth")));
    }

    [Fact]
    public void A_copy_made_in_the_middle_of_a_clip_stands_as_the_original_does_by_itself()
    {
        face.Play("eat");
        Ticks(30);
        var twin = figure.Clone();
        // Clone takes the rest values, not the pose of the moment, which has the arm at 190.
        Assert.Equal(150, twin.Find("bodyRoot/arm")!.LocalAngle);
        Assert.Equal(2, twin.Find("bodyRoot/head")!.LocalPosition.Y);
        Assert.True(twin.Find("bodyRoot/head/db_head/mouth/smile")!.Active);
        var copy = twin.GetBelow<Armature>()!;
        copy.Play("eat");
        Ticks(40);
        // The original's eat ends within these 40 ticks; the copy's began 30 ticks later and has
        // 20 to go.
        Assert.Single(told, line => line.Contains("done"));
    }

    [Fact]
    public void A_node_comes_before_its_neighbours_while_the_clip_lasts()
    {
        var (sleeve, shirt) = (arm.Add(new Sprite { Order = 3 }), trunk.Add(new Sprite { Order = 5 }));
        var later = new Node("table").Add(new Sprite { Order = 6 });
        bool IsBetween() => shirt.Rank.CompareTo(sleeve.Rank) < 0 && sleeve.Rank.CompareTo(later.Rank) < 0;

        face.Play("clap");
        Ticks(1);
        Assert.True(IsBetween());
        (sleeve.Order, shirt.Order, later.Order) = (13, 15, 16);
        Ticks(1);
        Assert.True(IsBetween());
        face.Play("idle");
        Ticks(1);
        Assert.Equal(13, sleeve.Order);
    }

    [Fact]
    public void A_creature_that_changes_its_clip_by_itself_allocates_nothing()
    {
        var mole = new Node("mole").Add(new Armature { Clips = face.Clips });
        mole.Completed += clip => mole.Play(clip == "eat" ? "blush" : "eat", times: 1);
        mole.Play("eat", times: 1);

        // Eat and blush take 60 and 30 ticks, so 200 ticks hold several changes made from inside
        // Completed.
        Assert.Equal(0, Allocations.LeastOf(() => Ticks(200)));
    }
}
