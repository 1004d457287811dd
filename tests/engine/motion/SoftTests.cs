/*
 * Checks that a Soft on an ear lets it lag behind a moving head, swing past its own angle of 10
 * and settle there again.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class SoftTests : WorldTest
{
    readonly Node head, ear;

    public SoftTests()
    {
        head = new Node("head");
        ear = new Node("ear", head) { LocalAngle = 10 };
        _ = new Node("tip", ear) { LocalPosition = new(0, 1, 0) }.Add(new Sprite { Picture = World.Drawing.Brushes.Dot(10) });
        ear.Add<Soft>();
        Ticks(2);
    }

    [Fact]
    public void An_ear_stays_behind_and_swings_out()
    {
        for (var tick = 0; tick < 20; tick++)
        {
            // Just the head is moved; the ear's own angle changes through Soft alone.
            head.Position += new Vector3(0.2f, 0, 0);
            World.Tick();
        }
        Assert.InRange(ear.LocalAngle, 20, 40);
        Ticks(12);
        Assert.True(ear.LocalAngle < 9, "it swings past its rest");
        Ticks(120);
        Assert.Equal(10, ear.LocalAngle, 0.1f);
    }
}
