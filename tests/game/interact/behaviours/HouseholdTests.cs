/*
 * Taps and drags one household object at a time and reads the result from its nodes and from the
 * list of playing sounds. A test first calls Furnish, which writes the drawing, the optional tree
 * and the rows, builds them and enters the room. Find then looks up parts by their path under the
 * unit, and Ticks lets slides, timers and films run. NextDay reopens the game and enters again,
 * which shows what was saved.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>Things about the house that slide, light up, hum and spray. Each test has one of them, in the middle of a room.</summary>
public class HouseholdTests : PlayTest
{
    const int Room = 1, Thing = 1, Hum = 31, Drip = 32;

    const string Picture = """<circle r="40"/>""";
    const string Touch = Picture + """<polygon class="collider" points="-40,-40 40,-40 40,40 -40,40"/>""";

    /// <summary>
    /// Build works on the files written so far, so a test that needs a further one, such as a clip,
    /// writes it before calling this.
    /// </summary>
    void Furnish(string behaviour, string drawing, string tree = "")
    {
        Draw("room");
        Draw("thing", drawing);
        if (tree != "") Write("thing.tree", tree);
        // Both audio rows play this one file under their own ids, which is enough for Sounds to
        // tell the hum from the drip.
        Write("hum.wav", Wav.File(4410, _ => 0.5f));
        Write("room.rows", $"""
            scene {Room} Room drawing=room range=-1920,1920
              unit {Thing} thing at=0,0
                custom {behaviour}

            audio {Hum} hum
            audio {Drip} drip file=hum
            """);
        Build();
        Open();
        Enter(Room);
    }

    static Node Find(string path) => Unit(Thing).UnitView.TrsTazu.Find(path)!;

    void TapIt() => Tap(Vector2.Zero);

    void NextDay()
    {
        Reopen();
        Enter(Room);
    }

    /// <summary>
    /// Drawings count 100 pixels to the unit, so openpos at 200 is x = 2 in the room and closepos
    /// is x = 0.
    /// </summary>
    void FurnishSlidingDoor() =>
        Furnish("Door_Open_Tween_CB 1 state=Off", Part("on", Touch) + Part("off") + Part("closepos") + Part("openpos", place: "200 0"));

    static float LeafAt => MathF.Round(Find("on").Position.X, 2);

    [Fact]
    public void A_sliding_door_glides_and_comes_in_from_the_other_end()
    {
        FurnishSlidingDoor();
        Assert.Equal(2, LeafAt);
        Ticks(45);
        Assert.Equal(0, LeafAt);

        TapIt();
        Ticks(10);
        Assert.InRange(LeafAt, 0.1f, 1.9f);
        // The tap saved the new state while the leaf was still on its way. The next day it
        // therefore starts at 0, the end opposite to its goal, and glides to 2.
        NextDay();
        Assert.Equal(0, LeafAt);
        Ticks(45);
        Assert.Equal(2, LeafAt);
    }

    [Fact]
    public void A_sliding_door_that_is_tapped_before_its_first_slide_ends_as_it_is_saved()
    {
        FurnishSlidingDoor();
        Ticks(45);
        TapIt();
        NextDay();

        // This tap falls before the entrance slide has run. Wherever the leaf then comes to rest,
        // the slide of the following day must end there too.
        TapIt();
        Ticks(60);
        var seen = LeafAt;
        NextDay();
        Ticks(60);
        Assert.Equal(seen, LeafAt);
    }

    [Fact]
    public void A_doorbell_is_lit_for_two_seconds_however_often_it_is_pressed()
    {
        Furnish("Ring_Door_CB", Touch + Part("an") + Part("liang", isOff: true));
        TapIt();
        Ticks(110);
        TapIt();
        Assert.Equal((true, false), (Find("liang").Active, Find("an").Active));
        // About 122 ticks have now passed since the first press, just over two seconds of 60
        // ticks, so the press at 110 did not prolong the light.
        Ticks(12);
        Assert.Equal((false, true), (Find("liang").Active, Find("an").Active));
        Finger(1).Press(OnScreen(Vector2.Zero)).LetGo();
        // Had the press at 110 started a time of its own, it would end near 230, before this wait
        // is over at about 237, and would put out the new light.
        Ticks(115);
        Assert.True(Find("liang").Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_tap_changes_a_shade_however_it_was_drawn(bool isDrawnDown)
    {
        Furnish("ClickChangeTarget 1", Touch + Part("target", isOff: !isDrawnDown));
        TapIt();
        Assert.Equal(!isDrawnDown, Find("target").Active);
        NextDay();
        Assert.Equal(!isDrawnDown, Find("target").Active);
    }

    [Fact]
    public void A_radio_hums_until_the_next_tap_or_until_the_child_leaves()
    {
        Furnish("ClickChangeActive_CB 1 sound=hum", Touch + Part("dial", isOff: true));
        TapIt();
        Ticks(60);
        Assert.Equal([Hum], Sounds);
        TapIt();
        Assert.Empty(Sounds);

        TapIt();
        Leave();
        Assert.Empty(Sounds);
        // The radio was on when the child left, yet its dial is off on return: this state does not
        // outlast the visit.
        Enter(Room);
        Assert.False(Find("dial").Active);
    }

    [Fact]
    public void A_shower_answers_only_at_its_tap_and_still_runs_on_the_next_day()
    {
        Furnish("ClickParticleState 1 sounds=hum,drip", Touch + Part("trigger", Touch, place: "200 0") + Part("water", Picture),
            "water particles rate=30");
        TapIt();
        Expect(isRunning: false, Drip);
        // The trigger is drawn 200 pixels to the right, so a tap at x = 2 meets it, while the one
        // at the centre only made the shower drip.
        Tap(new Vector2(2, 0));
        Expect(isRunning: true, Hum);
        NextDay();
        Expect(isRunning: true, Hum);

        static void Expect(bool isRunning, int sound)
        {
            Assert.Equal(isRunning, Find("water").Get<Particles>()!.IsPlaying);
            // Comparing the whole list also proves that the other sound is not playing.
            Assert.Equal([sound], Sounds);
        }
    }

    [Fact]
    public void A_film_runs_and_is_heard_only_on_its_own_channel()
    {
        Write("thing.clips", "film 1 loop\nat 0 .5\nfish x 0 100\n");
        var channels = Part("state", Part("dark", isOff: true) + Part("sea", isOff: true));
        // The film's index counts from 0, so 1 means sea, the second part of state. One tap shows
        // it and the next one leaves it.
        Furnish("ClickChangeState 1", Touch + Part("reel", Part("fish")) + channels, $"""
            /          film target=state index=1 video=reel
            reel       animator clips=thing
            state/sea  looping sound={Hum}
            """);
        Assert.False(IsFilmRunning());
        Assert.Empty(Sounds);

        TapIt();
        NextDay();
        Assert.True(IsFilmRunning());
        Assert.Equal([Hum], Sounds);

        TapIt();
        Assert.False(IsFilmRunning());
        Assert.Empty(Sounds);

        // Running is judged by whether the fish has moved, so each call also moves the clock on by
        // ten ticks.
        bool IsFilmRunning()
        {
            var before = Find("reel/fish").Position;
            Ticks(10);
            return Find("reel/fish").Position != before;
        }
    }

    void FurnishHose() => Furnish(
        "DragSoftPipe sounds=hum",
        Part("start", place: "-100 0") + Part("end") + Part("rope") + Part("hose", Picture) + Part("cover", Touch + Part("spray", Picture)),
        "rope line rope points=20 link=20\ncover/spray particles rate=30 life=.1 waits");

    static Vector2 Head => Find("cover").Position.AsVector2();

    static bool IsInFront() => Find("rope").Get<Line>()!.Order > Game.CurScene!.RenderOrder.OrderMax;

    static bool IsSpraying => Find("cover/spray").Get<Particles>()!.IsPlaying;

    [Fact]
    public void A_hose_follows_as_far_as_it_reaches_and_glides_back()
    {
        FurnishHose();
        var finger = Finger().Press(OnScreen(Vector2.Zero)).Move(OnScreen(new(5, 0))).Move(OnScreen(new(6, 0)));
        Ticks(30);
        // The finger has gone on to 6, but the head stays behind at 5, the end of its reach.
        Assert.Equal(5, Head.X, 0.01f);
        Assert.Equal((true, true, false), (IsSpraying, Find("rope").Active, Find("hose").Active));
        Assert.Equal([Hum], Sounds);
        Assert.True(IsInFront());

        finger.LetGo();
        Ticks(20);
        Assert.Equal(Vector2.Zero, Head);
        Assert.False(IsInFront());
        Assert.Equal((false, false, true), (IsSpraying, Find("rope").Active, Find("hose").Active));
        Assert.Empty(Sounds);
    }

    [Fact]
    public void A_hose_that_is_caught_on_its_way_back_stays_in_the_hand_and_sags_between_its_ends()
    {
        FurnishHose();
        Finger().Press(OnScreen(Vector2.Zero)).Move(OnScreen(new(2, 0))).LetGo();
        // Three ticks are too few for the glide to finish, so the head is caught somewhere between
        // 2 and 0.
        Ticks(3);
        var caughtAt = Head;
        Finger().Press(OnScreen(caughtAt));
        Ticks(300);

        Assert.Equal(caughtAt.X, Head.X, 0.2f);
        var points = Find("rope").Get<Line>()!.Points;
        Assert.Equal(new Vector2(-1, 0), points[0]);
        Assert.InRange(Vector2.Distance(points[^1], Head), 0, 0.05f);
        // The 19 links of 0.2 make 3.8 units of rope. Hung double, it would reach half of that,
        // 1.9, below its ends, so nothing can sag lower.
        Assert.InRange(points.Min(point => point.Y), -1.9f, -0.8f);
        Assert.Equal(19 * 0.2f, points.Zip(points.Skip(1), Vector2.Distance).Sum(), 0.2f);
    }
}
