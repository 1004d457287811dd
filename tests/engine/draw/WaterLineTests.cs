using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class WaterLineTests : WorldTest
{
    [Theory]
    [InlineData(-2, "dry")]
    [InlineData(0.1f, "dry above 0.1, wet below 0.1")]
    [InlineData(2, "wet")]
    [InlineData(99, "wet")]
    public void A_sprite_is_painted_twice_only_where_the_water_line_crosses_it(float line, string expected)
    {
        var camera = new Node("eye").Add<Camera>();
        var bather = new Node("bather").Add(new Sprite { Picture = World.Drawing.Brushes.Dot(100) });
        bather.Overrides.Set(MaterialSettings.IsInWater, 1);
        bather.Overrides.Set(MaterialSettings.WaterLine, line);

        var list = World.Drawing.Show(camera);

        Assert.Equal(expected, string.Join(", ", list.Commands.ToArray().Select(command => Describe(list, command))));
    }

    [Fact]
    public void Coloured_water_takes_the_other_colours_from_what_stands_in_it()
    {
        var camera = new Node("eye").Add<Camera>();
        var bather = new Node("bather").Add(new Sprite { Picture = World.Drawing.Brushes.Dot(100) });
        bather.Overrides.Set(MaterialSettings.IsInWater, 1);
        bather.Overrides.Set(MaterialSettings.WaterLine, 2);
        bather.Overrides.Set(MaterialSettings.WaterColor, new Color(1, 0, 1));
        Assert.Equal(new Color(1, 0.5f, 1, 0.3f).Premultiplied, World.Drawing.Show(camera).Vertices[0].Color);
    }

    static string Describe(DrawList list, DrawCommand command)
    {
        var look = list.Vertices[command.FirstQuad * 4].Color == Color.White.Premultiplied ? "dry" : "wet";
        if (command.Clip is not { } clip) return look;
        return clip.Max.Y == list.View.Max.Y ? $"{look} above {clip.Min.Y}" : $"{look} below {clip.Max.Y}";
    }
}
