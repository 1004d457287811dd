/*
 * Opens and closes a door and checks what depends on it: a shelf that is shown, a clock that can
 * be touched and sounds that play. The constructor links shelf and clock to the door through its
 * unit id in their behaviour data, then enters the kitchen with the door shut. ExpectOpen compares
 * door, shelf and clock together, so a test fails if one of them lags behind. A separate lid
 * without behaviours serves for trying out a derived door class.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class DoorTests : PlayTest
{
    const int Kitchen = 1, Door = 101, Shelf = 102, Clock = 103, Lid = 104;
    const int IsDoor = 7015001, ShownWhenOpen = 7016001, TouchedWhenOpen = 7078001, HeardWhenMoved = 7091001, IsVanishingDoor = 7149001;

    public DoorTests()
    {
        Toys.Unit(Shelf, "shelf", new(0, 0), [ShownWhenOpen]);
        Toys.Unit(Clock, "clock", new(3, 0), [TouchedWhenOpen, HeardWhenMoved]);
        Toys.Unit(Door, "door", new(-3, 0), [IsDoor], "on", "off");
        // The first sound belongs to opening and the second to closing; the clock's 13 and 14
        // below follow the same order.
        Toys.Add(new tazuCustomBehaviourItem { id = IsDoor, relatedIntVal = (int)ESwitchState.Off, relatedIntVals = [11, 12] });
        Toys.Add(new tazuCustomBehaviourItem { id = ShownWhenOpen, relatedIntVal = Door, relatedIntVals = [(int)ESwitchState.On] });
        Toys.Add(new tazuCustomBehaviourItem { id = TouchedWhenOpen, relatedIntVal = Door });
        Toys.Add(new tazuCustomBehaviourItem { id = HeardWhenMoved, relatedIntVal = Door, relatedIntVals = [13, 14] });
        Toys.Unit(Lid, "lid", new(6, 0), [], "on", "off");
        Toys.Add(new tazuCustomBehaviourItem { id = IsVanishingDoor, relatedIntVal = (int)ESwitchState.Off });
        Toys.Sound(11);
        Toys.Sound(12);
        Toys.Sound(13);
        Toys.Sound(14);
        Toys.Scene(Kitchen, Shelf, Clock, Door, Lid);
        Open();
        Enter(Kitchen);
    }

    bool IsOpen => Unit(Door).UnitView.TrsTazu.Find("on")!.Active;

    [Fact]
    public void Behind_a_closed_door_nothing_is_seen_or_touched()
    {
        ExpectOpen(false);
        Assert.Empty(Sounds);

        Tap(Unit(Door));
        ExpectOpen(true);
        // Sorted, because the order in which door and clock start their sounds doesn't matter.
        Assert.Equal([11, 13], Sounds.Order());

        Tap(Unit(Door));
        ExpectOpen(false);
        // The opening sounds are still playing when the closing ones join them, hence four.
        Assert.Equal([11, 12, 13, 14], Sounds.Order());
    }

    [Fact]
    public void A_door_stays_as_it_was_left()
    {
        Tap(Unit(Door));
        Reopen();
        Enter(Kitchen);
        ExpectOpen(true);
        // Restoring an open door must be silent, unlike opening it.
        Assert.Empty(Sounds);
    }

    [Fact]
    public void The_lift_closes_its_door_and_no_other()
    {
        Tap(Unit(Door));
        Send(Events.ZHIZHEN_DIANTI_DOOR, Shelf);
        ExpectOpen(true);
        Send(Events.ZHIZHEN_DIANTI_DOOR, Door);
        ExpectOpen(false);
        // A second event leaves the door shut, so the event closes and doesn't toggle.
        Send(Events.ZHIZHEN_DIANTI_DOOR, Door);
        ExpectOpen(false);
    }

    [Fact]
    public void A_derived_door_may_have_a_record_class_of_its_own()
    {
        // The derived class is wrapped round the unit here, since the lid's data names no
        // behaviour.
        var door = Unit(Lid).With(unit => new VanishingDoor(unit));
        Tap(door);
        Assert.Equal((int)ESwitchState.On, Assert.IsType<DotweenDoorHalloweenDirty>(door.BehaviourDirty).switchState);
    }

    sealed class VanishingDoor(ITazuUnit inner) : DoorStateTrigger_CB(inner, IsVanishingDoor);

    void ExpectOpen(bool isOpen)
    {
        Assert.Equal(isOpen, IsOpen);
        Assert.Equal(!isOpen, Unit(Door).UnitView.TrsTazu.Find("off")!.Active);
        Assert.Equal(isOpen, Unit(Shelf).UnitView.TrsTazu.Active);
        Assert.All(Unit(Clock).AllColliders, shape => Assert.Equal(isOpen, shape.IsLive));
    }
}
