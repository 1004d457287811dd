namespace QuorrinWorld.Tests;

/// <summary>The chair of the test room, at -5,-2, as scales and as a rocking seat.</summary>
public class ScalesAndSeatTests() : RoomTest($"audio {Stretch} stretch file=squeak\naudio {Creaking} creaking file=squeak\n")
{
    const int Stretch = 2203, Creaking = 2208;

    void MakeChair(string kind)
    {
        Draw("chair", """
            <g inkscape:label="point"/>
            <g inkscape:label="holdRoot" transform="translate(0 -100)">
              <polygon class="collider" points="-150,-150 150,-150 150,150 -150,150"/>
            </g>
            """);
        Update(("ReplaceHolder 1 area=area", $"{kind} 1 area=holdRoot"), ("    custom ClickPlayAudioOnece sound=squeak\n", ""));
    }

    static (float Tray, float Needle) Reading =>
        (MathF.Round(NodeIn("chair", "holdRoot").LocalPosition.Y, 2), MathF.Round(NodeIn("chair", "point").LocalAngle));

    [Fact]
    public void The_scales_show_a_load_also_when_it_has_replaced_another()
    {
        MakeChair("Weight");
        Put("cup", -4, -1);
        Finger().TakeHold(Thing("plate")).Carry(new(-4, -1)).LetGo();
        Assert.Contains(Stretch, Sounds);
        Ticks(120);
        Assert.Equal(((0.44f, -30f), "chair -5,-1.6"), (Reading, Where("plate")));

        Reopen();
        Enter(Room);
        Assert.DoesNotContain(Stretch, Sounds);
        Ticks(60);
        Assert.Equal(((0.44f, -30f), "chair -5,-1.6"), (Reading, Where("plate")));

        Put("plate", 3, -1);
        Assert.Equal((1f, 0f), Reading);
    }

    [Fact]
    public void The_seat_rocks_for_whoever_came_last_and_stops_straight()
    {
        MakeChair("RotateHolder");
        Put("cup", -4, -1);
        var finger = Finger().TakeHold(Thing("plate")).Carry(new(-4, -1));
        while (NodeIn("chair").LocalAngle < 8) Ticks(1);
        finger.LetGo();
        Assert.InRange(NodeIn("chair").LocalAngle, 8, 10);    // no jolt
        foreach (var (ticks, angle) in new[] { (60, -10), (120, 10), (120, -10) })
        {
            Ticks(ticks);
            Assert.Equal(angle, NodeIn("chair").LocalAngle, 0.1f);
        }
        Assert.Contains(Creaking, Sounds);

        Reopen();
        Enter(Room);
        Ticks(60);
        Assert.Contains(Creaking, Sounds);

        Put("plate", 3, -1);
        Assert.Equal(0, NodeIn("chair").LocalAngle);
        Assert.DoesNotContain(Creaking, Sounds);
    }
}
