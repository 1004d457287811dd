using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace QuorrinWorld.Tests;

/// <summary>What a child really sees, painted into memory and read back.</summary>
public partial class PictureTests(PictureTests.Easel easel) : WorldTest, IClassFixture<PictureTests.Easel>
{
    public sealed class Easel : IDisposable
    {
        public Offscreen Offscreen { get; } = new();
        public void Dispose() => Offscreen.Dispose();
    }

    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    /// <summary>A white square of 100 pixels, a unit wide.</summary>
    Picture Square()
    {
        var pixels = new byte[100 * 100 * 4];
        pixels.AsSpan().Fill(255);
        return World.Drawing.LivePictures.Add("square", pixels, 100, 100);
    }

    /// <summary>The same, but its left half is red and its right half blue.</summary>
    Picture Halves()
    {
        var pixels = new byte[100 * 100 * 4];
        for (var i = 0; i < pixels.Length; i += 4) (pixels[i + (i / 4 % 100 < 50 ? 0 : 2)], pixels[i + 3]) = (255, 255);
        return World.Drawing.LivePictures.Add("red, then blue", pixels, 100, 100);
    }

    Camera Eye(int depth = 0, Color? background = null) =>
        new Node("eye").Add(new Camera { Depth = depth, Background = background ?? Color.White });

    static Sprite Put(Picture picture, Color color, float x, float y, int order = 0, Node? parent = null) =>
        new Node("thing", parent) { LocalPosition = new Vector3(x, y, 0) }
            .Add(new Sprite { Picture = picture, Color = color, Order = order });

    [Fact]
    public void One_drawing_takes_any_dye_on_the_screen_in_a_collage_and_in_a_photo_and_its_other_colours_stay()
    {
        Draw("hair", """
            <rect x="-150" y="-50" width="100" height="100" fill="#C08050"/>
            <rect x="-50" y="-50" width="100" height="100" fill="#A15F3D"/>
            <rect x="50" y="-50" width="100" height="100" style="fill:blue"/>
            """);
        Build();
        var (hair, eye) = (World.Assets.Load<Picture>("hair")!.Smooth(), Eye());
        Put(hair, Color.White, 0, 0).Overrides.SetDye(Green);
        Put(hair, Color.White, 0, 2);
        var collage = Picture.Collage("two", [new(hair, Box.Around(new(3, 0), hair.Place.Size), Green), new(hair, hair.Place, Red)])!;
        Put(collage, Color.White, 0, -2);
        Expect((-1, 0, Green), (0, 0, new(0, 0.741f, 0)), (1, 0, Blue), (-1, 2, new(0.753f, 0.502f, 0.314f)));
        Expect((-1, -2, Red), (2, -2, Green));

        var photo = SoftwarePainter.Paint(eye.Seen, 192, 108).Pixels;
        Assert.Equal([0, 255, 0, 255], photo.Skip((54 * 192 + 86) * 4).Take(4));
        Assert.Equal([0, 0, 255, 255], photo.Skip((54 * 192 + 106) * 4).Take(4));
    }

    /// <summary>Compares colours under points of the world, as the standard eye sees it.</summary>
    void Expect(params (float X, float Y, Color Color)[] expected)
    {
        using var picture = easel.Offscreen.Render(World);
        foreach (var (x, y, color) in expected)
        {
            var seen = picture.GetPixel((int)(960 + x * 100), (int)(540 - y * 100));
            var wanted = new SKColor((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255));
            var distance = new[] { seen.Red - wanted.Red, seen.Green - wanted.Green, seen.Blue - wanted.Blue }.Max(Math.Abs);
            Assert.True(distance <= 2, $"at {x},{y}: {seen} instead of {wanted}");
        }
    }

    [Fact]
    public void Things_cover_each_other_and_shine_through()
    {
        Eye();
        var square = Square();
        Put(square, Red, 0, 0, order: 2);
        Put(square, Green, 0.5f, 0, order: 1);
        Put(square, Blue.WithAlpha(0.5f), 0, 0.5f, order: 3);
        Expect((-0.2f, -0.2f, Red), (0.2f, -0.2f, Red), (0.7f, -0.2f, Green),
            (-0.2f, 0.2f, new(0.5f, 0, 0.5f)), (0, 0.8f, new(0.5f, 0.5f, 1)), (3, 3, Color.White));
    }

    /// <summary>A white page that is all one picture, a unit wide.</summary>
    static Picture WholePage(int width, int height, Action isRead)
    {
        var page = new Page { Width = width, Height = height, Pixels = Read };
        var all = new Box(Vector2.Zero, Vector2.One);
        return new Picture { Address = "wall", Page = page, Area = all, Size = new(100), Pivot = new(50), Grain = 0 };

        ReadOnlyMemory<byte> Read()
        {
            isRead();
            return Enumerable.Repeat(byte.MaxValue, width * height * 4).ToArray();
        }
    }

    [Fact]
    public void The_first_line_in_a_room_does_not_reload_the_room()
    {
        using var painter = new Offscreen();
        var reads = 0;
        Eye();
        Put(WholePage(1924, 705, () => reads++), Red, 0, 0);
        Put(WholePage(300, 300, () => reads++), Red, 2, 0).Node.Active = false;
        World.Assets.Sweep();
        painter.Render(World).Dispose();
        Assert.Equal(2, reads);

        new Node("line").Add<Line>().Points.AddRange([Vector2.Zero, Vector2.One]);
        painter.Render(World).Dispose();
        Assert.Equal(2, reads);
    }

    [Fact]
    public void Pages_that_keep_coming_replace_those_that_are_gone_and_all_are_painted_right()
    {
        Eye();
        Put(Square(), Green, -3, 0);
        for (var i = 0; i < 8; i++)
        {
            var wall = Put(WholePage(2000, 2000, () => { }), Red, 0, 0);
            Expect((0, 0, Red), (-3, 0, Green));
            wall.Node.Destroy();
        }
    }

    [Fact]
    public void A_picture_stands_upright_on_its_pivot()
    {
        Eye();
        var pixels = new byte[10 * 20 * 4];
        for (var i = 0; i < pixels.Length; i += 4) (pixels[i + (i < pixels.Length / 2 ? 0 : 2)], pixels[i + 3]) = (255, 255);
        var flag = World.Drawing.LivePictures.Add("flag, red above blue", pixels, 10, 20, density: 0.1f, pivot: Vector2.Zero);
        new Node("flag") { LocalAngle = -90 }.Add(new Sprite { Picture = flag });
        Expect((1.5f, -0.5f, Red), (0.5f, -0.5f, Blue), (0.5f, 0.5f, Color.White));
    }

    [Fact]
    public void A_drawn_height_cuts_a_picture_or_repeats_it_upwards()
    {
        Eye();
        var square = Square();
        Put(square, Red, 0, 0).DrawnHeight = 0.5f;
        Put(square, Blue, 2, 0).DrawnHeight = 2.2f;
        Expect((0, -0.1f, Red), (0, 0.1f, Color.White), (2, 1.6f, Blue), (2, 1.8f, Color.White));
    }

    [Fact]
    public void Masks_add_up_and_cut_only_what_asks_for_it()
    {
        Eye();
        var square = Square();
        Put(square, Red, 0, 0, order: 5).MaskInteraction = MaskInteraction.VisibleInside;
        Put(square, Blue, 3, 0, order: 5);
        Put(square, Green, 0, 0, order: 20).MaskInteraction = MaskInteraction.VisibleInside;
        foreach (var x in new[] { -0.8f, 0.8f })
            new Node("mask") { LocalPosition = new Vector3(x, 0, 0) }
                .Add(new SpriteMask { Picture = square, BackOrder = 1, FrontOrder = 9 });
        Expect((-0.4f, 0, Red), (0, 0, Color.White), (0.4f, 0, Red), (0.8f, 0, Color.White), (3, 0, Blue));
    }

    [Theory]
    [InlineData(MaskInteraction.None)]
    [InlineData(MaskInteraction.VisibleInside)]
    public void A_photo_has_the_colours_of_the_window(MaskInteraction cut)
    {
        var (eye, square) = (Eye(), Square());
        Put(square, new Color(0.9f, 0.7f, 0.3f), 0, 0).Node.LocalScale = new Vector3(10);
        Material[] materials = [Material.Sprite, Material.Shade, Material.Light];
        foreach (var (x, material) in materials.Index())
        {
            var thing = Put(square, new Color(0.2f, 0.4f, 0.8f, 0.5f), x, 0, order: 5);
            (thing.Material, thing.MaskInteraction) = (material, cut);
            new Node("mask") { LocalPosition = new Vector3(x, 0.5f, 0) }
                .Add(new SpriteMask { Picture = square, BackOrder = 1, FrontOrder = 9 });
        }

        var photo = SoftwarePainter.Paint(World.Drawing.Show(eye), Screen.StandardWidth, Screen.StandardHeight);
        foreach (var y in new[] { -0.25f, 0.25f }) Expect([.. materials.Select((_, x) => ((float)x, y, InPhoto(x, y)))]);

        Color InPhoto(int x, float y)
        {
            var pixel = photo.Pixels.AsSpan(((int)(540 - y * 100) * photo.Width + 960 + x * 100) * 4);
            return new Color(pixel[0] / 255f, pixel[1] / 255f, pixel[2] / 255f);
        }
    }

    [Fact]
    public void A_material_tints_swaps_and_pushes_pictures_and_a_renderer_may_differ()
    {
        Eye();
        var halves = Halves();
        var shared = Material.Sprite.Copy();
        shared.Settings.Set("_MainTex", halves);
        var sprites = new[] { -2, 0, 2 }.Select(x => Put(Square(), Color.White, x, 0)).ToList();
        foreach (var sprite in sprites) sprite.Material = shared;
        sprites[1].Overrides.SetOffset("_MainTex", new Vector2(-0.75f, 0));
        sprites[2].Overrides.Set("_Color", Blue);
        Expect((-2.25f, 0, Red), (-1.75f, 0, Blue), (-0.4f, 0, Red), (0, 0, Blue), (0.4f, 0, Red),
            (1.75f, 0, new(0, 0, 0)), (2.25f, 0, Blue));

        sprites[1].Overrides.Clear();
        shared.Settings.Set("_Color", Red);
        Expect((-2.25f, 0, Red), (-1.75f, 0, new(0, 0, 0)), (0.1f, 0, new(0, 0, 0)), (2.25f, 0, Blue));
    }

    [Fact]
    public void A_later_camera_paints_over_the_others_in_its_part_of_the_screen()
    {
        Eye(background: Blue);
        Put(Square(), Green, 0, 0).Node.Layer = Layer.UI;
        var front = Eye(depth: 1, background: Red);
        front.Viewport = new Box(new Vector2(0.5f, 0), Vector2.One);
        front.Sees.Add(Layer.UI);
        Expect((-0.3f, 0, Blue), (1, 0, Red), (4.8f, 0, Green));
        Assert.Equal(new Vector2(1440, 540), front.WorldToScreen(Vector3.Zero));
        Assert.True(front.ScreenToWorld(new Vector2(1440, 540)).Length() < 1e-4f);
    }

    [Fact]
    public void A_line_is_round_and_has_no_gap_where_it_bends()
    {
        Eye();
        var line = new Node("line").Add(new Line { Color = Blue, StartWidth = 0.6f, EndWidth = 0.6f });
        line.Points.AddRange([new(-2, 0), new(1, 0), new(1, 2), new(3, 2)]);
        Expect((-2.2f, 0, Blue), (-2.28f, 0.28f, Color.White), (0.5f, 0.2f, Blue), (1.15f, -0.15f, Blue),
            (1.28f, -0.28f, Color.White), (1, 1, Blue), (2, 2.2f, Blue), (2, 1.6f, Color.White));
    }

    [Fact]
    public void New_pixels_on_a_page_arrive_while_it_is_in_use()
    {
        Eye();
        var first = Put(Square(), Red, 0, 0);
        Expect((0, 0, Red));
        World.Drawing.LivePictures.Remove(first.Picture!);
        var dark = new byte[100 * 60 * 4];
        for (var i = 3; i < dark.Length; i += 4) dark[i] = 255;
        first.Picture = World.Drawing.LivePictures.Add("dark", dark, 100, 60);
        Expect((0, 0, new(0, 0, 0)), (0, 0.4f, Color.White));
    }

    /// <summary>A picture is painted only where it differs from the last one. Here it is compared with a whole one.</summary>
    [Fact]
    public void Whatever_changes_is_seen_in_the_next_picture()
    {
        var eye = Eye(background: Green.WithAlpha(0.6f));
        var things = Enumerable.Range(0, 12)
            .Select(i => Put(Square(), new Color(i / 12f, 0.3f, 0.8f, 0.6f), i % 4 * 0.7f, i / 4 * 0.6f, order: i))
            .ToList();
        things[5].MaskInteraction = things[6].MaskInteraction = MaskInteraction.VisibleInside;
        var mask = new Node("mask") { LocalPosition = new Vector3(1, 0.6f, 0) }
            .Add(new SpriteMask { Picture = Square(), BackOrder = 1, FrontOrder = 9 });
        var paint = things[10].Overrides;
        paint.Set(PaintSettings.NextSwitch, 1);
        paint.Set(PaintSettings.NextPattern, Halves());
        Action[] changes =
        [
            () => { },
            () => things[3].Node.Position += new Vector3(0.013f, 0, 0),
            () => things[4].Color = Red,
            () => things[2].Order = 7,
            () => mask.Node.LocalAngle = 30,
            () => things[9].Node.Active = false,
            () => things[0].Node.LocalPosition = new Vector3(-9.5f, -5.3f, 0),
            () => eye.Background = Blue,
            () => eye.Node.LocalPosition = new Vector3(0.01f, 0.02f, 0),
            () => eye.Viewport = new Box(new Vector2(0.25f, 0), Vector2.One),
            () => things[1].Color = Blue,
            () => paint.Set(PaintSettings.DiscCenter, new Vector4(1.4f, 1.2f, 0, 0)),
            () => paint.Set(PaintSettings.DiscRadius, 0.2f),
            () => paint.Set(PaintSettings.DiscRadius, 0.4f),
            () => paint.Set(PaintSettings.NextPattern, Square()),
            () => paint.Set(PaintSettings.FocusRatio, 0.5f),
        ];
        using var whole = new Offscreen();
        GlWindow.OpenDisplay("offscreen");
        using var window = new GlWindow("", Screen.StandardWidth, Screen.StandardHeight, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        var shown = new LastingPicture(window.Gl);
        for (var i = 0; i < changes.Length; i++)
        {
            changes[i]();
            whole.Render(World, density: 0.1f).Dispose();    // nothing of another size can stay
            using var expected = whole.Render(World);
            using var kept = easel.Offscreen.Render(World);
            Assert.True(expected.GetPixelSpan().SequenceEqual(kept.GetPixelSpan()), $"after change {i} something old is still there");

            window.Take();
            shown.Show(World, new PixelArea(0, 0, Screen.StandardWidth, Screen.StandardHeight));
            Assert.True(IsIn(window, expected), $"after change {i} the window shows something else");
            window.Leave();
        }
    }

    static bool IsIn(GlWindow window, SKBitmap picture)
    {
        window.Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        var row = new byte[picture.RowBytes];
        for (var y = 0; y < picture.Height; y++)
        {
            window.Gl.ReadPixels(0, picture.Height - 1 - y, (uint)picture.Width, 1, PixelFormat.Rgba, PixelType.UnsignedByte, row.AsSpan());
            if (!picture.GetPixelSpan().Slice(y * row.Length, row.Length).SequenceEqual(row)) return false;
        }
        return true;
    }

    [Fact]
    public void Sharp_pages_that_are_built_later_replace_the_plain_ones_on_the_screen()
    {
        Draw("room/gate", """<rect x="-100" y="-100" width="100.5" height="200" fill="#000"/>""");
        Build();
        World.Assets.Open(Built, sharp: true);
        Eye();
        World.Assets.Instantiate("room/gate");
        Assert.InRange(BlurredPixels(), 2, 6);

        Assert.True(Builder(sharp: true).Run());
        World.Assets.TakeSharpPages();
        Assert.Equal(0, BlurredPixels());

        // Across the gate's right edge, which lies in the middle of a plain pixel
        int BlurredPixels()
        {
            using var picture = easel.Offscreen.Render(World, density: 2);
            return Enumerable.Range(1910, 20).Count(x => picture.GetPixel(x, 1080).Red is > 30 and < 200);
        }
    }

    [Fact]
    public void A_photo_is_the_same_with_sharp_pages()
    {
        Draw("room/porthole", """
            <circle r="40" fill="#00f"/>
            <g inkscape:label="glass"><circle cx="90" r="50"/><g inkscape:label="sea"><rect width="200" height="90" fill="#f00"/></g></g>
            """);
        Write("room/porthole.tree", "glass mask\nglass/sea sprite inside");
        Build();
        World.Assets.Open(Built, sharp: true);
        World.Assets.Instantiate("room/porthole");
        var camera = new Node("camera").Add(new PhotoCamera { OrthographicSize = 2 });
        var plain = camera.Render();

        Assert.True(Builder(sharp: true).Run());
        World.Assets.TakeSharpPages();
        Assert.Contains(plain.Pixels.Chunk(4), pixel => pixel is [255, 0, 0, 255]);
        Assert.Equal(plain.Pixels, camera.Render().Pixels);
    }
}
