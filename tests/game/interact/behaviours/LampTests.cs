/*
 * Checks how lamps lighten a shared darkness, read as the alpha of one sprite, and when a swinging
 * lamp can be switched. The constructor gives each lamp a weight; the alpha is 0.25 times the
 * weight of the lamps that are off, divided by the weight of them all. Changes fade in over some
 * ticks, so the tests wait before they read the final value.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class LampTests : PlayTest
{
    const int Room = 1, Darkness = 100, Lamp = 101, Chandelier = 102, HangingLamp = 103;
    const int IsDarkness = 7006001, IsLampAtFirstOn = 7005001, IsLampAtFirstOff = 7005002, Swings = 7103001;

    public LampTests()
    {
        Toys.Unit(Darkness, "darkness", new(0, 0), System.Numerics.Vector2.Zero, [IsDarkness]);
        Toys.Unit(Lamp, "lamp", new(-3, 0), [IsLampAtFirstOn], "target");
        Toys.Unit(Chandelier, "chandelier", new(3, 0), [IsLampAtFirstOff], "target");
        // Each entry is a unit and its weight. The lamp stands in the scene twice, so the weights
        // add up to 1 + 1 + 2 = 4.
        Toys.Add(new tazuCustomBehaviourItem { id = IsDarkness, relatedStrVals = [$"{Lamp}:1", $"{Chandelier}:2"] });
        Toys.Add(new tazuCustomBehaviourItem { id = IsLampAtFirstOn, relatedIntVal = 1 });
        Toys.Add(new tazuCustomBehaviourItem { id = IsLampAtFirstOff });
        Toys.Unit(HangingLamp, "hanging", new(6, 0), [Swings], "target");
        Toys.Add(new tazuCustomBehaviourItem { id = Swings });
        Toys.Scene(Room, Darkness, Lamp, Lamp, Chandelier, HangingLamp);
        Open();
        Enter(Room);
    }

    static float Dark => Unit(Darkness).UnitView.TrsTazu.Get<Sprite>()!.Alpha;

    [Fact]
    public void Each_lamp_takes_its_part_of_the_darkness()
    {
        Assert.Equal(0.25f * 2 / 4, Dark, 4);

        Tap(Unit(Chandelier));
        Assert.True(Unit(Chandelier).UnitView.TrsTazu.Find("target")!.Active);
        Ticks(15);
        Assert.Equal(0, Dark, 4);

        Tap(Unit(Lamp));
        Ticks(5);
        // Only one of the two lamps went off, so the fade leads from 0 to 0.0625 and is still
        // below that after five ticks.
        Assert.InRange(Dark, 0.01f, 0.06f);
        Ticks(10);
        Assert.Equal(0.25f / 4, Dark, 4);
    }

    [Fact]
    public void Quick_switching_ends_at_the_darkness_that_the_lamps_give()
    {
        // Six taps leave the lamp on as before, but each comes before the last fade is done.
        for (var tap = 0; tap < 6; tap++)
        {
            Tap(Unit(Lamp));
            Ticks(2);
        }
        Ticks(15);
        Assert.Equal(0.25f * 2 / 4, Dark, 4);
    }

    [Fact]
    public void A_hanging_lamp_cannot_be_switched_while_it_swings()
    {
        var lamp = Unit(HangingLamp).GetTargetBehaviourDecorator<LRLight_CB>()!;
        Tap(lamp);
        Ticks(30);
        Assert.Equal(10, lamp.UnitView.TrsTazu.LocalAngle, 0);
        Tap(lamp);
        Assert.True(lamp.ShowState);

        Ticks(160);
        Tap(lamp);
        Assert.False(lamp.ShowState);
    }

    [Fact]
    public void Tomorrow_the_room_is_as_dark_as_it_was_left()
    {
        Tap(Unit(Lamp));
        Reopen();
        Enter(Room);
        // One lamp (1) and the chandelier (2) are off. Were both copies of the lamp saved as one,
        // this would be 4 / 4.
        Assert.Equal(0.25f * 3 / 4, Dark, 4);
    }
}
