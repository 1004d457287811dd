using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class TouchShapeTests : WorldTest
{
    /// <summary>A step: its lower half is 4 wide, its upper half only the left 2.</summary>
    static readonly Vector2[] Step = [new(0, 0), new(4, 0), new(4, 1), new(2, 1), new(2, 2), new(0, 2)];

    [Theory]
    [InlineData(0, 1, 1, 3, 0.5f, 3, 1.5f)]
    [InlineData(90, 1, 1, -0.5f, 3, -1.5f, 3)]
    [InlineData(0, -1, 1, -3, 0.5f, 3, 0.5f)]
    [InlineData(180, 2, 2, -6, -1, -6, -3)]
    public void It_is_where_it_is_seen(float angle, float scaleX, float scaleY, float inX, float inY, float outX, float outY)
    {
        var wall = new Node("wall") { LocalPosition = new(10, 20, 0) };
        var step = new Node("step", wall).Add(new PolygonShape { Paths = [Step] });

        Assert.True(step.Contains(new(13, 20.5f)));
        step.Node.LocalAngle = angle;
        step.Node.LocalScale = new(scaleX, scaleY, 1);

        Assert.True(step.Contains(new Vector2(10, 20) + new Vector2(inX, inY)));
        Assert.False(step.Contains(new Vector2(10, 20) + new Vector2(outX, outY)));
    }

    [Fact]
    public void Its_outline_can_be_changed_and_a_copy_keeps_its_own()
    {
        var pond = new Node("pond").Add(new PolygonShape { Paths = [Square(10)] });
        var copy = pond.Node.Clone().Get<PolygonShape>()!;
        Assert.True(pond.Contains(Vector2.Zero));

        pond.Paths = [.. pond.Paths, Square(4)];
        Assert.False(pond.Contains(Vector2.Zero));
        Assert.True(pond.Contains(new(4, 0)));

        pond.Offset = new(100, 0);
        Assert.Equal(new Box(new(95, -5), new(105, 5)), pond.Bounds);
        Assert.True(copy.Contains(Vector2.Zero));
    }

    [Fact]
    public void A_thing_shrunk_to_nothing_is_not_touched()
    {
        var box = new Node("box") { LocalScale = Vector3.Zero }.Add<BoxShape>();
        Assert.False(box.Contains(Vector2.Zero));
        Assert.False(new Node("empty").Add<PolygonShape>().Contains(Vector2.Zero));
    }

    [Fact]
    public void A_ray_tells_the_nearest_first_and_the_younger_of_two_equals()
    {
        var far = BoxAt("far", z: 5);
        var near = BoxAt("near", z: -1);
        var older = BoxAt("older", z: 2);
        var younger = BoxAt("younger", z: 2);
        older.Enabled = false;
        older.Enabled = true;
        BoxAt("off", z: 0).Node.Active = false;
        BoxAt("elsewhere", z: 0).Node.LocalPosition = new(50, 0, 0);

        Assert.Equal(["near", "younger", "older", "far"], HitsAt(Vector2.Zero, slots: 6));
        Assert.Equal(["near", "younger"], HitsAt(Vector2.Zero, slots: 2));

        far.Node.LocalPosition = new(0, 0, -9);
        near.Node.LocalPosition = new(9, 9, 0);
        younger.Destroy();
        Assert.Equal(["far", "older"], HitsAt(Vector2.Zero, slots: 6));
    }

    [Fact]
    public void A_ray_through_a_full_scene_leaves_no_litter()
    {
        for (var i = 0; i < 1500; i++)
            new Node("thing") { LocalPosition = new(i % 50, i / 50, 0), LocalAngle = i }.Add(new PolygonShape { Paths = [Step] });
        var hits = new RayHit[15];

        Assert.Equal(0, Allocations.LeastOf(() =>
        {
            for (var i = 0; i < 1000; i++) World.TouchShapes.At(new(25, 15), hits);
        }));
    }

    [Fact]
    public void Content_files_write_them_in_pixels()
    {
        var words = new Dictionary<string, string> { ["points"] = "0,0,100,0,100,-200;0,0,10,0,0,10", ["offset"] = "0,50" };
        var shape = (PolygonShape)new Node("sail").Add(ComponentRegistry.Make("polygon", new Settings(words, 0.01f, "sail.tree:1")));

        Assert.Equal(2, shape.Paths.Count);
        Assert.Equal(new Box(new(0, -0.6f), new(1, 1.5f)), shape.Bounds);
        words["points"] = "0,0,100";
        Assert.Throws<FormatException>(() => ComponentRegistry.Make("polygon", new Settings(words, 0.01f, "sail.tree:1")));
    }

    string[] HitsAt(Vector2 point, int slots)
    {
        var hits = new RayHit[slots];
        Array.Fill(hits, new RayHit(null, new(7, 7), 7));    // as an earlier ray left them
        var count = World.TouchShapes.At(point, hits);
        Assert.All(hits[count..], slot => Assert.Equal(default, slot));
        return [.. hits[..count].Select(hit => hit.Shape!.Node.Name)];
    }

    static BoxShape BoxAt(string name, float z) => new Node(name) { LocalPosition = new(0, 0, z) }.Add<BoxShape>();

    static Vector2[] Square(float size) =>
        [new(-size / 2, -size / 2), new(size / 2, -size / 2), new(size / 2, size / 2), new(-size / 2, size / 2)];
}
