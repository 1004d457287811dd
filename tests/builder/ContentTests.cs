using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests.Builder;

/// <summary>Written content goes through the builder and comes out of the game's assets.</summary>
public class ContentTests : BuilderTest
{
    [Fact]
    public void A_drawing_becomes_nodes_with_pictures_and_touch_shapes()
    {
        Write("room/cup.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" xmlns:inkscape="http://www.inkscape.org/namespaces/inkscape" viewBox="-50 -80 100 90" fill="#FF0000">
            <defs><rect id="bar" width="20" height="10"/></defs>
            <g inkscape:label="lid" transform="translate(10 -60) rotate(30)">
              <use xlink:href="#bar"/>
              <g inkscape:label="knob" display="none"/>
            </g>
            <polygon class="collider" points="-44,-80 44,-80 44,8" fill="none"/>
            </svg>
            """);
        Build();

        var cup = World.Assets.Instantiate("Assets/GameResources/room/cup")!;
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

    static Color PixelAt(Picture picture, int x, int y)
    {
        var corner = picture.Area.Min * new Vector2(picture.Page.Width, picture.Page.Height);
        var at = (((int)corner.Y + y) * picture.Page.Width + (int)corner.X + x) * 4;
        var pixel = picture.Page.Pixels().Span.Slice(at, 4);
        return new Color(pixel[0] / 255f, pixel[1] / 255f, pixel[2] / 255f, pixel[3] / 255f);
    }
}
