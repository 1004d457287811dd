using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class ComponentTests : InterfaceTest
{
    static readonly byte[] Red = [255, 0, 0, 255], Blue = [0, 0, 255, 255], Nothing = [0, 0, 0, 0];

    public ComponentTests() => GameStart.AddWords();

    static byte[] PixelOf(Snapshot texture, int x, int fromTop) => texture.Pixels.AsSpan((fromTop * texture.Width + x) * 4, 4).ToArray();

    [Fact]
    public void Spacing_moves_each_character_by_its_place_in_its_line()
    {
        var node = Rect("label", Sheet, 0, 0, 900, 400).Node;
        node.Add(new Label { Text = "AB\nCDE" });
        float[] Lefts() => [.. World.Drawing.Show(Canvas.Camera!).Vertices.ToArray().Chunk(4).Select(quad => quad[0].Position.X * 100)];
        Lefts();    // writing snaps to whole pixels once it is at rest
        var before = Lefts();

        var spacing = node.Add(new TextSpacing { spacing = 10 });
        Assert.Equal([0, 10, 0, 10, 20], Lefts().Zip(before, (now, then) => MathF.Round(now - then)));
        spacing.Enabled = false;
        Assert.Equal(before, Lefts());
    }

    [Fact]
    public void Sprites_are_merged_into_one_picture_as_they_stand()
    {
        Draw("flag", """
            <rect x="-50" y="-50" width="100" height="50" fill="#FF0000"/><rect x="-50" y="0" width="100" height="50" fill="#0000FF"/>
            """);
        Write("pair.tree", "pair combine into=all\n  left draw=flag\n  right at=200,0 turn=180 draw=flag off\n  all");
        Build();
        var pair = World.Assets.Instantiate("pair")!;
        var flag = pair.Find("left")!.Get<Sprite>()!.Bounds.Size;
        World.Tick();

        var merged = pair.Get<CombineTex>()!.combineTex!;
        Assert.Equal(200 + flag.X * 110 + 2, merged.Width, 1f);
        Assert.Equal(flag.Y * 110 + 2, merged.Height, 1f);
        var (left, right, high, low) = (50, merged.Width - 50, 25, merged.Height - 25);
        Assert.Equal([Red, Blue], [PixelOf(merged, left, high), PixelOf(merged, left, low)]);
        Assert.Equal([Blue, Red], [PixelOf(merged, right, high), PixelOf(merged, right, low)]);
        Assert.Equal(Nothing, PixelOf(merged, merged.Width / 2, high));
        Near(new(1, 0), pair.Find("all")!.Get<Sprite>()!.Bounds.Center);
    }

    [Fact]
    public void A_smaller_texture_gets_the_lower_left_of_a_render_texture()
    {
        using var canvas = new RenderTexture(2, 2);
        var picture = World.Drawing.LivePictures.Add("four", [.. Blue, .. Blue, .. Red, .. Blue], 2, 2, pivot: Vector2.Zero);
        canvas.Draw(picture, Matrix3x2.CreateScale(1 / Picture.UnitsPerPixel));
        var corner = new Snapshot(1, 1);
        Extensions.RT2Tex2D(corner, canvas);
        Assert.Equal(Red, corner.Pixels);
    }

    [Theory]
    [InlineData("cap", "cap")]
    [InlineData("wig", "")]
    public void A_part_can_begin_with_another_look_than_the_drawing_shows(string wanted, string shown)
    {
        var hat = new Node("hat", new Node("head"));
        Node[] looks = [new("crown", hat), new("cap", hat) { Active = false }];
        hat.Parent!.Add(new Armature { Clips = ClipSet.Empty });
        hat.Parent.Add(new ChangeDBSlot { slotname = "hat", display = wanted });
        World.Tick();
        Assert.Equal(shown, string.Concat(looks.Where(look => look.Active).Select(look => look.Name)));
    }

    [Fact]
    public void The_polygon_test_adds_the_inner_outline_and_logs_the_corners()
    {
        var log = new List<string>();
        Log.Sink = log.Add;
        var floor = new Node("floor");
        var polygon = floor.Add(new PolygonShape { Paths = [[new(0, 0), new(4, 0), new(0, 4)]] });
        floor.Add(new BoxShape { Size = new(0.2f, 0.4f) });
        floor.Add<PolygonTest>();
        World.Tick();

        Near(new(0.1f, 0.2f), polygon.Paths[1][0]);
        Assert.Equal(["error: corner 0: 90 degrees", "error: corner 1: 45 degrees", "error: corner 2: 45 degrees"], log);
    }

    [Fact]
    public void A_wheel_turns_in_steps_and_a_moon_goes_round()
    {
        var wheel = new Node("wheel");
        wheel.Add(new LoadingRotate { Angle = 30, Velocity = 3 });
        var earth = new Node("earth") { Position = new(1, 1, 0) };
        var moon = new Node("moon") { Position = new(3, 1, 0) };
        moon.Add(new MoveRoundByPos { pivot = earth, velocity = 15 });
        Ticks(6);
        Assert.Equal(60, wheel.LocalAngle, 3);
        Near(new(1, 3), PlaceOf(moon));
        Assert.Equal(90, moon.Angle, 3);
    }

    [Fact]
    public void Images_of_one_material_flow_together_and_no_others()
    {
        var river = new Material(Shader.Sprite);
        Image[] images = [.. Enumerable.Range(0, 3).Select(_ => Rect("water", Sheet, 0, 0, 9, 9).Node.Add<Image>())];
        images[0].Material = images[1].Material = river;
        images[0].Node.Add(new ScrollBg { velocity = 0.5f, moveDir = Vector2.UnitX });
        images[2].Node.Add(new ScrollBg { velocity = 1 });
        Ticks(60);
        Near(new(0.5f, 0), images[1].Material.Settings.Offset(ScrollBg.TEX_PROP_NAME), 0.01f);
        Assert.True(Material.Sprite.Settings.IsEmpty);
    }

    [Fact]
    public void Equal_things_begin_to_move_within_two_seconds()
    {
        Animator[] birds = [.. Enumerable.Range(0, 8).Select(_ => new Node("bird").Add(new Animator { Clips = ClipSet.Empty }))];
        foreach (var bird in birds) bird.Node.Add<AnimatorDelay>();
        Assert.DoesNotContain(birds, bird => bird.Enabled);
        Ticks(60);
        Assert.NotEqual(birds.Any(bird => bird.Enabled), birds.All(bird => bird.Enabled));
        Ticks(62);
        Assert.DoesNotContain(birds, bird => !bird.Enabled);
    }

    [Fact]
    public void The_viewer_shows_one_drawing_after_the_other()
    {
        Draw("apple");
        Draw("pear");
        Write("viewer.tree", "viewer rect viewer shows=apple,pear\n  change rect button\n  clear rect button");
        Build();
        var viewer = World.Assets.Instantiate("viewer")!;
        World.Tick();
        Assert.Equal(["apple", "pear", "apple"], Enumerable.Range(0, 3).Select(_ => Tap("change")));
        Assert.Null(Tap("clear"));

        string? Tap(string button)
        {
            var before = viewer.Get<TextInfo>()!.target;
            viewer.Find(button)!.button()!.Click(new PointerEvent());
            Assert.True(before is not { IsDestroyed: false });
            return viewer.Get<TextInfo>()!.target?.Name;
        }
    }

    [Fact]
    public void A_sign_has_a_picture_for_each_language()
    {
        Draw("sign", """
            <g inkscape:label="cn"><rect width="20" height="20"/></g>
            <g inkscape:label="en"><rect width="40" height="20"/></g>
            """);
        Write("door.tree", "door sprite localized cn=sign/cn en=sign/en");
        Build();
        Assert.Equal(World.Assets.Load<Picture>("sign/en"), World.Assets.Instantiate("door")!.Get<Sprite>()!.Picture);
    }
}
