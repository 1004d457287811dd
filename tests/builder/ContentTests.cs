using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>Written content goes through the builder and comes out of the game's assets.</summary>
public class ContentTests : WorldTest
{
    [Fact]
    public void A_drawing_becomes_nodes_with_pictures_and_touch_shapes()
    {
        Write("room/cup.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink"
                xmlns:inkscape="http://www.inkscape.org/namespaces/inkscape" viewBox="-50 -80 100 90" fill="#FF0000">
            <defs><rect id="bar" width="20" height="10"/></defs>
            <g inkscape:label="lid" transform="translate(10 -60) rotate(30)">
              <use xlink:href="#bar"/>
              <g inkscape:label="knob" display="none"/>
            </g>
            <polygon class="collider" points="-44,-80 44,-80 44,8" fill="none"/>
            </svg>
            """);
        Build();

        var cup = World.Assets.Instantiate("room/cup")!;
        var lid = cup.Find("lid")!;
        var picture = lid.Get<Sprite>()!.Picture!;

        Assert.Equal((new Vector3(0.1f, 0.6f, 0), -30f), (lid.LocalPosition, lid.LocalAngle));
        Assert.False(lid.Find("knob")!.Active);
        Assert.Equal(new Vector2(0.44f, -0.08f), cup.Get<PolygonShape>()!.Paths[0][2]);
        Assert.Equal((new Vector2(22, 12), new Vector2(1, 11)), (picture.Size, picture.Pivot));
        Assert.Equal(new Color(1, 0, 0), PixelAt(picture, 5, 5));
    }

    [Fact]
    public void Clips_are_checked_and_found_by_their_address()
    {
        Write("room/bird.clips", "hop .5 once\nat 0 .2 .5\nwing turn 0 -40 0");
        Build();
        Assert.Equal(["hop"], World.Assets.Load<ClipSet>("room/bird")!.Names);

        Write("room/bird.clips", "hop .5 once\nat 0 .2 .5\nwing turn 0 -40");
        Assert.Equal("room/bird.clips:3: 2 values for 3 moments", Assert.Single(Faults()));
    }

    const string Bell = """
        <svg xmlns="http://www.w3.org/2000/svg" xmlns:inkscape="http://www.inkscape.org/namespaces/inkscape"
            viewBox="-50 -50 100 100" fill="#FF0000">
        <g inkscape:label="cup" transform="translate(10 -20)">
            <rect width="20" height="10"/><polygon class="collider" points="0,0 20,0 20,10"/></g>
        </svg>
        """;

    [Fact]
    public void A_tree_says_what_the_drawing_beside_it_cannot()
    {
        Write("room/bell.svg", Bell);
        Write("room/bell.clips", "ring 1 once\nat 0 1\ncup turn 0 10");
        Write("room/bell.tree", "/ armature clips=bell\ncup at=-40,0 off\n  rope at=0,-100 draw=room/bell/cup # a second one above it");
        Build();

        var bell = World.Assets.Instantiate("room/bell")!;
        var rope = bell.Find("cup/rope")!;

        Assert.Equal(["ring"], bell.Get<Armature>()!.Clips.Names);
        Assert.Equal((-0.4f, false), (MathF.Round(bell.Find("cup")!.LocalPosition.X, 3), bell.Find("cup")!.Active));
        Assert.Equal((new Vector3(0, 1, 0), bell.Find("cup")!.Get<Sprite>()!.Picture!.Area),
            (rope.LocalPosition, rope.Get<Sprite>()!.Picture!.Area));
        Assert.NotNull(rope.Get<PolygonShape>());
    }

    [Fact]
    public void What_is_drawn_in_a_window_lies_on_its_canvas_unless_it_belongs_to_the_world()
    {
        Write("room/bell.svg", Bell);
        Write("ui/Door.tree", """
            Door rect fill
              sign rect anchor=0,1 at=50,30 size=90,40 draw=room/bell button
              yard world at=0,200 draw=room/bell
            """);
        Build();

        var canvas = new Node("canvas") { Layer = Layer.UI };
        canvas.Add<RectTransform>().Size = new Vector2(1920, 1080);
        var door = World.Assets.Instantiate("ui/Door")!;
        door.SetParent(canvas, keepPose: false);

        Assert.Equal(new Vector3(-910, 510, 0), door.Find("sign")!.LocalPosition);
        Assert.Equal((new Vector3(10, 20, 0), new Vector2(20, 10)),
            (door.Find("sign/cup")!.LocalPosition, door.Find("sign/cup")!.Get<Image>()!.Picture!.Size - new Vector2(2)));
        Assert.Equal(-180, door.Find("yard/cup")!.ToWorld.Translation.Y, tolerance: 0.01f);
        Assert.Equal((Layer.UI, true), (door.Find("yard/cup")!.Layer, door.Find("yard/cup")!.Get<Sprite>() != null));
    }

    [Theory]
    [InlineData("Door rect fil", "nobody knows what fil is")]
    [InlineData("Door rect at=5", "at=5 should be two numbers with a comma between them")]
    [InlineData("Door draw=room/bell", "there is no drawing at room/bell")]
    [InlineData("Door\nDoor", "a tree has one root, and everything else stands deeper")]
    public void A_wrong_tree_is_refused_with_its_line(string tree, string fault)
    {
        Write("ui/Door.tree", tree);
        Assert.Equal($"ui/Door.tree:{tree.Count(sign => sign == '\n') + 1}: {fault}", Assert.Single(Faults()));
    }

    [Theory]
    [InlineData("_Gloss 1", "no shader reads _Gloss; the settings are _Color, _MainTex, ")]
    [InlineData("_Color blue", "_Color is a colour such as #F4937F")]
    [InlineData("_MainTex 3", "_MainTex is the whole address of a picture")]
    public void A_material_setting_that_would_change_nothing_is_refused(string setting, string fault)
    {
        Write("shader/water.material", $"sprite\n{setting}");
        Assert.StartsWith($"shader/water.material:2: {fault}", Assert.Single(Faults()));
    }

    [Fact]
    public void A_material_setting_from_code_that_no_shader_reads_is_reported_once()
    {
        var lines = new List<string>();
        Log.Sink = lines.Add;
        var settings = new MaterialSettings();
        settings.Set("_Color", Color.White);
        settings.Set("_Gloss", 1);
        settings.Set("_Gloss", 0);
        Assert.Contains("_Gloss", Assert.Single(lines));
    }

    [Fact]
    public void Numbered_sounds_are_takes_of_one()
    {
        Write("audio/step-1.wav", Wav.File(441, _ => 0.5f));
        Write("audio/step-2.wav", Wav.File(882, _ => 0.5f));
        Write("audio/sounds.rows", "audio 6701 step");
        Build();
        Assert.Equal([0.02f, 0.01f, 0.02f],
            new[] { "step", "step-1", "step-2" }.Select(name => World.Assets.Load<SoundClip>($"audio/{name}")!.Seconds));

        Write("audio/sounds.rows", "audio 6701 steps");
        Assert.Equal("audio/sounds.rows:1: there is no sound at steps", Assert.Single(Faults()));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void What_is_painted_again_lies_beside_what_was_there(bool sharp, int density)
    {
        Draw("room/red", """<rect x="-20" y="-10" width="40" height="20" fill="#FF0000"/>""");
        Build(sharp);
        Draw("room/blue", """<rect x="-30" y="-40" width="60" height="80" fill="#0000FF"/>""");
        Assert.False(Builder(sharp).IsUpToDate);
        Build(sharp);

        (string, Vector2, Color)[] drawings = [("red", new(42, 22), new(1, 0, 0)), ("blue", new(62, 82), new(0, 0, 1))];
        foreach (var (name, size, color) in drawings)
        {
            var picture = World.Assets.Load<Picture>($"room/{name}")!;
            Assert.Equal(size, picture.Size);
            Assert.Equal(color, PixelAt(picture, density, density));
            Assert.Equal(color, PixelAt(picture, (int)size.X * density - density - 1, (int)size.Y * density - density - 1));
            Assert.Equal(default, PixelAt(picture, density - 1, density - 1));
        }
        Assert.True(Builder(sharp).IsUpToDate);
    }

    static Color PixelAt(Picture picture, int x, int y)
    {
        var corner = picture.Area.Min * new Vector2(picture.Page.Width, picture.Page.Height);
        var at = (((int)corner.Y + y) * picture.Page.Width + (int)corner.X + x) * 4;
        var pixel = picture.Page.Pixels().Span.Slice(at, 4);
        return new Color(pixel[0] / 255f, pixel[1] / 255f, pixel[2] / 255f, pixel[3] / 255f);
    }

    [Fact]
    public void A_room_whose_pictures_fill_the_memory_is_refused()
    {
        var walls = Enumerable.Range(0, 10).Select(i =>
            $"""<g inkscape:label="wall{i}"><rect x="-1100" y="-500" width="{2200 - i}" height="1000" fill="red"/></g>""");
        Draw("room", string.Concat(walls));
        Write("room.rows", "scene 1 Room drawing=room range=-1920,1920");
        Assert.Contains("take 110 MB", Assert.Single(Faults()));
    }
}
