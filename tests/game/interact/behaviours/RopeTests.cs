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
        var rope = new Rope(Vector2.Zero, 15, 0.25f, isStiff: true);
        for (var tick = 0; tick < 300; tick++) rope.Simulate(Vector2.Zero, new(-distance, 0.5f));
        var line = new Node("hose").Add(new Line());
        rope.Draw(line, 0.1f);
        var pieces = line.Points.Zip(line.Points.Skip(1), (from, to) => Vector2.Normalize(to - from)).Skip(2).SkipLast(2).ToList();
        Assert.All(pieces.Zip(pieces.Skip(1)), pair => Assert.True(Vector2.Dot(pair.First, pair.Second) > MathF.Cos(MathF.PI / 6)));
    }
}
