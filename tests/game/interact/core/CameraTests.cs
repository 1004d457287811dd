/*
 * Drags and flicks the room with a simulated finger and reads the camera's x through At. The same
 * way is reported in few or many events, because the result must depend on the finger's path and
 * speed and not on how often the system reports it.
 */
using System.Numerics;

namespace QuorrinWorld.Tests;

public class CameraTests : PlayTest
{
    const int Room = 1, Cup = 101;

    public CameraTests()
    {
        Toys.Unit(Cup, "cup", new(-3, 1), []);
        Toys.Scene(Room, Cup);
        Open();
        Enter(Room);
    }

    static float At => Game.TazuCam.Node.Position.X;

    /// <param name="way">Pixels that the finger goes to the right.</param>
    /// <param name="moves">In how many events the system reports that way.</param>
    /// <param name="ticks">Ticks from one event to the next.</param>
    [Theory]
    [InlineData(-800, 40, 1)]
    [InlineData(800, 40, 1)]
    [InlineData(-800, 20, 3)]
    [InlineData(800, 20, 3)]
    [InlineData(800, 200, 2)]
    [InlineData(-800, 4, 12)]
    public void The_room_stays_under_the_finger_at_any_rate_of_events(float way, int moves, int ticks)
    {
        var finger = Finger().Press(new(960, 300));
        for (var i = 1; i <= moves; i++)
        {
            finger.Move(new(960 + way * i / moves, 300));
            Ticks(ticks - 1);
        }
        // The camera goes against the finger at 100 pixels to a unit: -800 pixels give 8. After 30
        // still ticks, letting go must add no glide.
        Assert.Equal(-way / 100, At, 2);
        Ticks(30);
        finger.LetGo();
        Ticks(60);
        Assert.Equal(-way / 100, At, 2);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void A_flick_carries_on_by_the_speed_of_the_finger_at_any_rate_of_events(int ticks)
    {
        const float PixelsPerTick = 10;
        var finger = Finger().Press(new(960, 300)).Move(new(900, 300));
        Ticks(ticks - 1);
        // The last stretch grows with the ticks it took, 10 pixels after 1 or 60 after 6, so the
        // speed is equal and the glide is 1.2 units both times.
        World.Fingers.Release(0, finger.Place - new Vector2(PixelsPerTick * ticks, 0));
        Ticks(1);
        var letGoAt = At;
        Ticks(60);
        Assert.Equal(0.12f * PixelsPerTick, At - letGoAt, 2);
    }

    [Fact]
    public void At_the_end_of_the_room_the_camera_glides_back_inside()
    {
        Drag(new Vector2(9, 0), new(-9, 0));
        Ticks(60);
        Assert.Equal(10 - 1.2f, At, 2);
    }

    [Fact]
    public void The_camera_begins_where_it_was_left()
    {
        Drag(new Vector2(3, 0), new(0, 0));
        Ticks(60);
        var left = At;
        // Rules out a camera that never moved, for which the comparison after Reopen would prove
        // nothing.
        Assert.InRange(left, 2, 5);
        Reopen();
        Enter(Room);
        Assert.Equal(left, At, 0.02f);
    }
}
