using System.Numerics;

namespace QuorrinWorld.Tests.Interact;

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

    /// <param name="ticks">Time from one message of the finger to the next: not every screen is quick.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void The_room_goes_with_the_finger_and_rests_with_it(int ticks)
    {
        const int Messages = 20;
        World.Fingers.Press(0, new(1500, 500));
        Ticks(1);
        for (var i = 1; i <= Messages; i++)
        {
            World.Fingers.Move(0, new(1500 - 600f * i / Messages, 500));
            Ticks(ticks);
        }
        Ticks(60);
        Assert.InRange(At, 5, 7.5f);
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
        Assert.InRange(left, 2, 5);
        Reopen();
        Enter(Room);
        Assert.Equal(left, At, 0.02f);
    }
}
