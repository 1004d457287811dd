/*
 * Lets a rope hang between two fixed ends and checks the line drawn from it. No world is
 * furnished, as Rope needs only its ends and repeated steps.
 */
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class RopeTests : WorldTest
{
    const int Points = 15;
    const float Link = 0.25f;

    [Theory]
    [InlineData(1.5f, 0.5f)]
    [InlineData(0.5f, -1)]
    public void A_rope_that_is_held_close_hangs_below_both_ends_and_keeps_its_length(float left, float up)
    {
        var end = new Vector2(-left, up);
        var rope = new Rope(Vector2.Zero, Points, Link);
        // 14 links of 0.25 make 3.5 units, over twice the distance between the ends; 600 steps let
        // the slack come to rest.
        for (var tick = 0; tick < 600; tick++) rope.Simulate(Vector2.Zero, end);
        var line = new Node("hose").Add(new Line());
        rope.Draw(line, 0.1f);

        Assert.Equal(Points, line.Points.Count);
        Assert.Equal(Vector2.Zero, line.Points[0]);
        Assert.True(Vector2.Distance(end, line.Points[^1]) < 0.01f);
        Assert.All(line.Points.Zip(line.Points.Skip(1)), pair => Assert.Equal(Link, Vector2.Distance(pair.First, pair.Second), 0.02f));
        Assert.True(line.Points.Min(point => point.Y) < MathF.Min(0, up) - 0.3f);
    }
}
