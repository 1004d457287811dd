using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class NodeTests : WorldTest
{
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(30, 2, 2)]
    [InlineData(-110, -1, 1)]
    [InlineData(200, -0.5f, -0.5f)]
    public void It_stays_where_it_is_seen_when_it_changes_hands(float angle, float scaleX, float scaleY)
    {
        var hand = new Node("hand") { LocalPosition = new(3, -2, 1), LocalAngle = angle, LocalScale = new(scaleX, scaleY, 1) };
        var cup = new Node("cup") { LocalPosition = new(1, 4, 2), LocalAngle = 20, LocalScale = new(1.1f) };
        var spout = cup.PointToWorld(new Vector2(0.5f, 0.25f));

        cup.SetParent(hand);

        Assert.True(Vector2.Distance(spout, cup.PointToWorld(new Vector2(0.5f, 0.25f))) < 1e-4f);
        Assert.Equal(2, cup.Position.Z, 4);
        cup.SetParent(null);
        Assert.True(Vector3.Distance(new(1, 4, 2), cup.LocalPosition) < 1e-4f);
    }

    [Fact]
    public void A_copy_has_its_own_parts()
    {
        var door = new Node("door");
        var open = new Node("open", door) { Active = false };
        open.Add<Probe>();

        var copy = door.Clone();

        Assert.False(copy.Find("open")!.Active);
        Assert.NotSame(open.Get<Probe>(), copy.Find("open")!.Get<Probe>());
        door.Destroy();
        Assert.False(copy.Find("open")!.IsDestroyed);
        Assert.True(open.IsDestroyed);
    }

    [Fact]
    public void What_hangs_on_an_inactive_node_rests()
    {
        var room = new Node("room");
        var probe = new Node("lamp", room).Add<Probe>();
        Ticks(2);
        room.Active = false;
        Ticks(3);
        probe.Enabled = false;
        room.Active = true;
        Ticks(3);
        probe.Enabled = true;
        Ticks(1);
        Assert.Equal((1, 3), (probe.Starts, probe.TicksSeen));
    }

    sealed class Probe : Script
    {
        public int Starts, TicksSeen;
        protected override void Start() => Starts++;
        protected override void Tick() => TicksSeen++;
    }
}
