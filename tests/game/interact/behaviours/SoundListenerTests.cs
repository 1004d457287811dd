/*
 * Checks which sounds play when events reach the audio listeners of a drawer and a duck. The
 * constructor gives both units their sounds and opens the game; each test then enters the room,
 * sends events and compares the sounds playing now.
 */
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class SoundListenerTests : PlayTest
{
    const int Room = 1, Drawer = 101, Duck = 102;

    public SoundListenerTests()
    {
        // Wear comes just before the unit that gets its sounds: 11 is heard from the drawer, 13
        // from the duck.
        Toys.Wear("EditCabinet2", ("on", "11"), ("off", "12"));
        Toys.Unit(Drawer, "drawer", new(0, 0), []);
        Toys.Wear("TouchStartCirculateAudio", ("touchStartIds", "13"));
        Toys.Unit(Duck, "duck", new(3, 0), []);
        Toys.Sound(11);
        Toys.Sound(12);
        Toys.Sound(13);
        Toys.Scene(Room, Drawer, Drawer, Duck);
        Open();
    }

    static TazuUnitAudioListener Listener(int row) => Unit(row).Listener!;

    [Fact]
    public void Furniture_is_heard_once_it_stands_in_its_room()
    {
        Enter(Room);
        Pull(Unit(Drawer));
        Assert.Equal([11], Sounds);

        var fromPanel = TazuInteractUtils.Instance.GenerateNewUnit(Drawer, Game.CurScene, null, ifSceneUnit: true)!;
        Pull(fromPanel);
        Assert.Equal([11], Sounds);
        // Until this event the new drawer ignores a state change, so the list stays at one 11.
        Send(Events.EDIT_FURNITURE_ON_GENERATED, fromPanel.UnitIndex);
        Pull(fromPanel);
        Assert.Equal([11, 11], Sounds);
    }

    static void Pull(ITazuUnit drawer) => Send(Events.EDITCABINET2_STATE_CHANGED, new(drawer.Listener, true));

    [Fact]
    public void A_toy_that_squeaks_in_the_hand_stops_when_it_is_let_go_or_hidden()
    {
        Enter(Room);
        Send(Events.TRIGGER_TOUCH_START_AUDIO_EVENT, Listener(Duck));
        // A second start while the sound plays must not add another 13.
        Send(Events.TRIGGER_TOUCH_START_AUDIO_EVENT, Listener(Duck));
        Ticks(3);
        Assert.Equal([13], Sounds);
        Send(Events.TRIGGER_TOUCH_END_AUDIO_EVENT, Listener(Duck));
        Assert.Empty(Sounds);

        Send(Events.TRIGGER_TOUCH_START_AUDIO_EVENT, Listener(Duck));
        // Hiding the node must silence it without an end event.
        Unit(Duck).UnitView.TrsTazu.Active = false;
        Assert.Empty(Sounds);
        Unit(Duck).UnitView.TrsTazu.Active = true;
        Send(Events.TRIGGER_TOUCH_START_AUDIO_EVENT, Listener(Duck));
        Assert.Equal([13], Sounds);
    }
}
