/*
 * Taps units that change their picture or turn and reads the outcome from their sprites. The
 * constructor draws the units, writes the rows that bind each to its behaviour, and enters the
 * room. SpriteOf fetches a part's sprite, and Shown reduces its picture to the last letter of the
 * address, so pictures need names that differ in that letter. Reopening shows what was saved.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class PictureChangeTests : PlayTest
{
    const int Room = 1, Painting = 1001, Statue = 1002, Chart = 1003, Globe = 1004, RollDown = 1509, RollUp = 1510;

    /// <summary>
    /// The chart's origin is at y = 4. Its col area runs from 4.2 down to -2.15 and texCol from 3
    /// to -1.62, so Roll meets only the former, while Poster lies within texCol.
    /// </summary>
    static readonly Vector2 Roll = new(0, 3.2f), Poster = new(0, 0);

    public PictureChangeTests()
    {
        const string Touch = """<polygon class="collider" points="-50,-50 50,-50 50,50 -50,50"/>""";
        Draw("room");
        Draw("art", string.Concat("abc".Select(name => $"""<g inkscape:label="{name}"><rect y="100" width="99" height="462"/></g>""")));
        Draw("frame", $"""{Touch}<g inkscape:label="picture"><circle r="9"/></g>""");
        Draw("chart", """
            <g inkscape:label="base"><rect width="99" height="596" y="1"/></g><g inkscape:label="tex"/>
            <g inkscape:label="col" transform="translate(0 55)"><polygon class="collider" points="-99,-75 99,-75 99,560 -99,560"/></g>
            <g inkscape:label="texCol" transform="translate(0 -30)"><polygon class="collider" points="-50,130 50,130 50,592 -50,592"/></g>
            """);
        Draw("globe", $"""{Touch}<g inkscape:label="ball"><circle r="50"/><g inkscape:label="global"><circle r="99"/></g></g>""");
        Write("globe.tree", "ball mask\nball/global sprite inside\n");
        // One second of silence, long enough for a roll to be still in Sounds right after the tap.
        Write("hush.wav", Wav.File(Mixer.SampleRate, _ => 0));
        Write("room.rows", """
            audio 1509 down file=hush
            audio 1510 up file=hush
            scene 1 Room drawing=room range=-1920,1920
              unit 1001 painting drawing=frame at=-600,0
                custom Click_Change_Img 40 pictures=art/a,art/b,art/c first=1
              unit 1002 statue drawing=frame at=-400,0
                custom WoodenStatue_School 40 pictures=art/a,art/b,art/c
              unit 1003 chart at=0,-400
                custom Scrollboard_School 40 pictures=art/a,art/b,art/c open=0
              unit 1004 globe at=400,0
                custom GlobalCircle_School
            """);
        Build();
        Open();
        Enter(Room);
    }

    static Sprite SpriteOf(int unit, string node) => Unit(unit).UnitView.TrsTazu.Find(node)!.Get<Sprite>()!;

    static char Shown(int unit, string node = "picture") => SpriteOf(unit, node).Picture!.Address[^1];

    [Theory]
    [InlineData(Painting, "bcabc")]
    [InlineData(Statue, "abcbc")]
    public void Taps_go_through_the_pictures_and_the_last_one_stays(int unit, string pictures)
    {
        Assert.Equal(pictures[0], Shown(unit));
        foreach (var next in pictures[1..])
        {
            Tap(Unit(unit));
            Assert.Equal(next, Shown(unit));
        }
        Reopen();
        Enter(Room);
        Assert.Equal(pictures[^1], Shown(unit));
    }

    [Fact]
    public void The_chart_rolls_down_once_for_two_quick_taps_and_is_found_as_it_was_left()
    {
        var top = SpriteOf(Chart, "base").Bounds.Max.Y;
        Assert.Equal(0.104f, SpriteOf(Chart, "tex").FillAmount);
        Tap(Roll);
        Tap(Roll);
        // The second tap came while the chart was rolling and neither turned it back nor played
        // another sound.
        Assert.Equal([RollDown], Sounds);
        Ticks(30);
        Assert.Equal(top - 5.98f, SpriteOf(Chart, "base").Bounds.Min.Y, 3);

        Tap(Poster);
        Reopen();
        Enter(Room);
        Assert.Equal(('b', 1), (Shown(Chart, "tex"), SpriteOf(Chart, "tex").FillAmount));

        Tap(Roll);
        Assert.Equal([RollUp], Sounds);
        Ticks(30);
        // With the chart rolled up, a tap where the poster hung changes nothing, so b remains.
        Tap(Poster);
        Assert.Equal(('b', 1.84f), (Shown(Chart, "tex"), SpriteOf(Chart, "base").DrawnHeight));
    }

    [Theory]
    [InlineData(30, 1)]
    [InlineData(4, 0.56)]
    public void Each_tap_turns_the_globe_half_round_from_where_it_is(int ticksBetween, double turns)
    {
        Tap(Unit(Globe));
        Ticks(ticksBetween);
        Tap(Unit(Globe));
        Ticks(30);
        Assert.Equal(turns, SpriteOf(Globe, "ball/global").Overrides.Offset(MaterialSettings.Texture).X, tolerance: 0.03);
    }
}
