using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class RopeTests : WorldTest
{
    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.5f)]
    [InlineData(3)]
    public void A_hose_that_is_held_close_lies_in_a_curve_and_never_folds(float distance)
    {
        var points = Hose(new(-distance, 0.5f));
        var pieces = points.Zip(points.Skip(1), (from, to) => Vector2.Normalize(to - from)).Skip(2).SkipLast(2).ToList();
        Assert.All(pieces.Zip(pieces.Skip(1)), pair => Assert.True(Vector2.Dot(pair.First, pair.Second) > MathF.Cos(MathF.PI / 6)));
    }

    [Theory]
    [InlineData(3.6f, 0.5f)]
    [InlineData(4.6f, 0.5f)]
    [InlineData(2.3f, 4)]
    public void A_hose_that_is_pulled_as_far_as_it_goes_still_hangs_in_a_curve(float left, float up)
    {
        Vector2 tool = new(-left, up), straight = Vector2.Normalize(tool);
        var middle = Hose(tool)[14];
        Assert.True((straight.X * middle.Y) - (straight.Y * middle.X) > 0.15f);
    }

    static List<Vector2> Hose(Vector2 tool)
    {
        var rope = new Rope(Vector2.Zero, 15, 0.25f, isStiff: true);
        for (var tick = 0; tick < 300; tick++) rope.Simulate(Vector2.Zero, tool);
        var line = new Node("hose").Add(new Line());
        rope.Draw(line, 0.1f);
        return line.Points;
    }
}
