/*
 * Saves while things are held, falling or just displaced, then starts the game again and looks
 * where they are. Crash restarts without leaving the scene, so only what was already saved can
 * come back. Most tests note a place with Where before the finger takes the thing, and expect the
 * same text afterwards.
 */
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The game saves while fingers are busy, and then the power goes.</summary>
public class MidSceneSaveTests : RoomTest
{
    [Fact]
    public void What_is_on_a_finger_is_saved_at_its_last_holder()
    {
        Put("cup", -4, 2.5f);
        var place = Where("cup");
        // There is no LetGo, so the cup is still on the finger during the save.
        Finger().TakeHold(Thing("cup")).Carry(new(0, 0));
        SaveAndCrash();
        Assert.Equal(place, Where("cup"));
    }

    [Fact]
    public void So_is_a_root_unit_that_has_been_in_a_holder()
    {
        Put("tray", -4, 2.5f);
        var place = Where("tray");
        Assert.StartsWith("shelf", place);
        Finger().TakeHold(Thing("tray")).Carry(new(0, 0));
        SaveAndCrash();
        Assert.Equal(place, Where("tray"));
    }

    [Fact]
    public void The_save_does_not_leave_it_there_when_the_play_goes_on()
    {
        // At the save the cup is over the shelf but still held. The shelf can therefore only come
        // from what is recorded after LetGo.
        var finger = Finger().TakeHold(Thing("cup")).Carry(new(-4, 2.5f));
        Assert.True(TazuInteractUtils.Instance.SaveAll());
        finger.LetGo();
        Reopen();
        Enter(Room);
        Assert.StartsWith("shelf", Where("cup"));
    }

    [Fact]
    public void When_its_place_is_taken_it_is_saved_on_the_floor()
    {
        Put("cup", -5, -2);
        Assert.StartsWith("chair", Where("cup"));
        Finger(1).TakeHold(Thing("cup")).Carry(new(1, 1));
        // The plate takes the seat that the held cup would be saved at.
        Put("plate", -5, -2);
        SaveAndCrash();
        Assert.StartsWith("chair", Where("plate"));
        // The finger is at 1,1: the cup keeps its x and is put down at the floor's height.
        Assert.Equal("floor 1,-3", Where("cup"));
    }

    [Fact]
    public void What_is_falling_into_the_bin_is_not_lost()
    {
        Finger().TakeHold(Thing("cup")).Carry(new(7, -2.8f)).LetGo();
        // The bin already counts as the holder during the fall, yet the save must name the table.
        Assert.StartsWith("bin", Where("cup"));
        SaveAndCrash();
        Assert.Equal("table 3,-1", Where("cup"));
    }

    [Fact]
    public void Saving_only_the_characters_saves_the_identities_that_they_need()
    {
        Finger().TakeHold(Thing("sack")).Carry(new(0, 0));
        var bean = Thing("bean").UnitIndex;
        Assert.True(TazuInteractUtils.Instance.SaveRoleData());
        Crash();
        Assert.Equal(bean, Thing("bean").UnitIndex);
    }

    /// <summary>A reset in another scene puts a default content back into the record of a seat that is taken by now.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_loading_throws_off_a_seat_is_saved_once(bool isMovedAgain)
    {
        Put("cup", -5, -2);
        // Fetched while the room stands, and changed only after leaving, so that the next Enter
        // finds the cup and a bean on one seat.
        var chair = Thing("chair").DirtyData.DirtyDatas.Values.OfType<NormalHolderDirty>().Single();
        Leave();
        chair[TazuIndex.CreateNew(21).InsId] = new(21, HoldId.Point, default);
        Enter(Room);
        // Gives what was thrown off time to land.
        Ticks(120);
        if (isMovedAgain) Put("cup", -4, 2.5f);
        var place = Where("cup");
        Assert.StartsWith(isMovedAgain ? "shelf" : "floor", place);

        Reopen();
        Enter(Room);
        Assert.Equal(place, Where("cup"));
        // The default content keeps the seat, also after the second start.
        Assert.StartsWith("chair", Where("bean"));
    }

    void SaveAndCrash()
    {
        Assert.True(TazuInteractUtils.Instance.SaveAll());
        Crash();
    }

    /// <summary>
    /// Enter is part of it because Where can only find things in a room that is open.
    /// </summary>
    void Crash()
    {
        Restart();
        Open();
        Enter(Room);
    }
}
