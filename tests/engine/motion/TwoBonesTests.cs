using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class TwoBonesTests : WorldTest
{
    [Theory]
    [InlineData(1, 3, 1, 3, 1)]
    [InlineData(1, -2, -2, -2, -2)]
    [InlineData(-1, 0, 3, 0, 3)]
    [InlineData(1, 0, 50, 0, 5)]          // too far: stretched towards it
    [InlineData(-1, 0.2f, 0, 1, 0)]       // too near: folded
    public void The_tip_comes_as_near_as_it_can_and_the_elbow_keeps_its_side(int side, float x, float y, float tipX, float tipY)
    {
        var root = new Node("arm") { LocalPosition = new(7, 7, 0), LocalAngle = 30 };
        var lower = new Node("lower", new Node("upper", root)) { LocalPosition = new(3, 0, 0) };
        var tip = new Node("tip", lower) { LocalPosition = new(0, 2 * side, 0) };
        _ = new Node("ik", root) { LocalPosition = new(x, y, 0) };
        var bones = new TwoBones();
        bones.Read(new Settings(new Dictionary<string, string> { ["tip"] = "upper/lower/tip", ["target"] = "ik" }, 0.01f, ""));
        root.Add(bones);

        World.Tick();

        var (elbow, end) = (root.PointToLocal(lower.Position.AsVector2()), root.PointToLocal(tip.Position.AsVector2()));
        Assert.InRange(Vector2.Distance(end, new(tipX, tipY)), 0, 0.01f);
        Assert.True(side * Vector2.Cross(elbow, end - elbow) > -0.01f);
    }
}
