namespace QuorrinWorld.Tests;

public class LeaveTests : RoomTest
{
    [Fact]
    public void What_is_in_the_hand_when_the_window_is_closed_lies_in_the_room_the_next_day()
    {
        Finger().TakeHold(Thing("cup")).Carry(new(0, 0));
        Reopen();
        Enter(Room);
        Assert.Equal("floor 0,-3", Where("cup"));
    }

    [Fact]
    public void What_nobody_holds_is_at_home_the_next_day()
    {
        Send(Events.START_MOVE_DRAGGER, Thing("cup").UnitIndex);
        Assert.StartsWith("nobody", Where("cup"));
        Reopen();
        Enter(Room);
        Assert.Equal("table 3,-1", Where("cup"));
    }

    [Fact]
    public void What_was_to_happen_later_happens_before_everything_is_saved()
    {
        Game.CurScene!.AddDelayEvent(60, () => Finger().TakeHold(Thing("cup")).Carry(new(-4, 2.5f)).LetGo());
        Leave();
        Enter(Room);
        Assert.StartsWith("shelf", Where("cup"));
    }
}
