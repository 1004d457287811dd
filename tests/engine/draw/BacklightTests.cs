/*
 * Draws one black figure through a Backlight and examines the corners that come out.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class BacklightTests : WorldTest
{
    [Fact]
    public void A_silhouette_has_a_rim_in_its_own_lit_colours_that_looks_out_behind_it()
    {
        var camera = new Node("eye").Add<Camera>();
        var rim = new Node("screen").Add<Backlight>();
        var viewer = new Node("viewer").Add(new Sprite { Picture = World.Drawing.Brushes.Dot(100) });
        viewer.Overrides.Set(MaterialSettings.Tint, new Color(0, 0, 0));
        rim.Figures.Add(viewer);

        var corners = World.Drawing.Show(camera).Vertices.ToArray();
        // The figure's own quad is the last four corners, because the rim must be drawn first to
        // lie behind it. The rest is rim, which has to reach further left and higher.
        var (lit, black) = (corners[..^4], corners[^4..]);

        Assert.All(black, corner => Assert.Equal(new Color(0, 0, 0).Premultiplied, corner.Color));
        Assert.DoesNotContain(lit, corner => corner.Color == black[0].Color);
        Assert.True(Left(lit) < Left(black) && Top(lit) > Top(black));

        static float Left(Vertex[] corners) => corners.Min(corner => corner.Position.X);
        static float Top(Vertex[] corners) => corners.Max(corner => corner.Position.Y);
    }
}
