using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

// Painted walls and floors, in the window and in a photo.
public partial class PictureTests
{
    [Fact]
    public void A_wall_is_papered_on_its_own_shades_and_the_next_paper_spreads_in_a_disc()
    {
        var wall = Surface(PaintSettings.Switch, PaintSettings.Pattern, Halves());
        ExpectInPhotosToo((-1.75f, 0, Red), (-1.25f, 0, Blue), (1.25f, 0, Red), (1.75f, 0, Blue), (2.1f, 0, Color.White));

        wall.Color = new Color(0.5f, 0.5f, 0.5f);
        wall.Overrides.Set(PaintSettings.NextSwitch, 1);
        wall.Overrides.Set(PaintSettings.NextColor, Green);
        wall.Overrides.Set(PaintSettings.DiscRadius, 1);
        ExpectInPhotosToo((0.25f, 0.8f, new(0, 0.5f, 0)), (0.8f, 0.8f, new(0, 0, 0.5f)), (-1.75f, 0, new(0.5f, 0, 0)));
    }

    [Fact]
    public void A_floor_has_a_smaller_pattern_where_it_is_farther_away()
    {
        var floor = Surface(PaintSettings.Switch, PaintSettings.Pattern, Halves());
        floor.Overrides.Set(PaintSettings.FocusRatio, 0.5f);
        ExpectInPhotosToo((-0.6f, -1.95f, Red), (-0.6f, 1.6f, Blue));
    }

    [Fact]
    public void A_swatch_shows_its_pattern_once_and_as_a_whole()
    {
        Eye();
        var panel = new Node("panel");
        panel.Add<RectTransform>();
        panel.Add<Canvas>();
        var swatch = new Node("swatch", panel);
        swatch.Add<RectTransform>().Size = new(400);
        var image = swatch.Add(new Image { Picture = Square(), Material = Material.Sprite.Copy() });
        image.Material.Settings.Set(PaintSettings.TEX_MASK_ENABLE_PROP, 1);
        image.Material.Settings.Set(PaintSettings.TEX_MASK_PROP, Halves());
        ExpectInPhotosToo((-1.9f, 0, Red), (-0.1f, 0, Red), (0.1f, 0, Blue), (1.9f, 0, Blue));
    }

    [Fact]
    public void An_eraser_brings_back_the_board_and_touches_nothing_beside_it()
    {
        Eye();
        var board = new Node("board") { LocalAngle = 90 };
        board.Add(new SpriteMask { Picture = Halves(), FrontOrder = 9 });
        Put(Square(), Green, 0, 0);
        var sponge = new Line { Order = 1, StartWidth = 0.5f, EndWidth = 0.5f, Material = Material.Eraser };
        sponge.MaskInteraction = MaskInteraction.VisibleInside;
        new Node("sponge").Add(sponge).Points.AddRange([new(0, -2), new(0, 2)]);
        ExpectInPhotosToo((0, -0.4f, Red), (0, 0.4f, Blue), (0.4f, 0, Green), (0, 0.6f, Color.White));
    }

    /// <summary>Four units wide and high, on a white ground.</summary>
    Sprite Surface(string paintSwitch, string name, Picture pattern)
    {
        Eye();
        Put(Square(), Color.White, 0, 0, order: -1).Node.LocalScale = new Vector3(20);
        var surface = Put(Square(), Color.White, 0, 0);
        surface.Node.LocalScale = new Vector3(4);
        surface.Overrides.Set(paintSwitch, 1);
        surface.Overrides.Set(name, pattern);
        return surface;
    }

    void ExpectInPhotosToo(params (float X, float Y, Color Color)[] expected)
    {
        Expect(expected);
        var photo = SoftwarePainter.Paint(World.Drawing.Cameras[0].Seen, Screen.StandardWidth, Screen.StandardHeight);
        foreach (var (x, y, color) in expected.Where(point => point.Color != Color.White))
        {
            var seen = photo.Pixels.AsSpan(((int)(540 - y * 100) * photo.Width + (int)(960 + x * 100)) * 4, 3).ToArray();
            Assert.All([color.R, color.G, color.B], (part, i) => Assert.Equal(part, seen[i] / 255f, tolerance: 0.01f));
        }
    }
}
