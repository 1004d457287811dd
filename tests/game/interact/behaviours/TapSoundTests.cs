/*
 * Checks how three kinds of tap behaviour treat a sound that is still playing or has ended. One
 * toy gets one behaviour row, and Playing counts its sound after taps timed before and after its
 * end.
 */
using QuorrinWorld.Data;

namespace QuorrinWorld.Tests;

public class TapSoundTests : PlayTest
{
    const int Room = 1, Toy = 101, Song = 7;

    [Theory]
    [InlineData(92, 1, 1, 1)]     // doesn't interrupt itself
    [InlineData(997, 1, 2, 1)]    // sounds at each tap
    [InlineData(966, 1, 1, 0)]    // only once a day
    public void A_toy_sounds_when_it_is_tapped(int kind, int afterOneTap, int afterTwo, int afterItsEnd)
    {
        // The kind sits in the thousands of the id: 92 gives 7_092_001.
        var behaviour = 7_000_001 + kind * 1000;
        Toys.Unit(Toy, "toy", new(0, 0), [behaviour]);
        Toys.Add(new tazuCustomBehaviourItem { id = behaviour, relatedIntVal = Song });
        Toys.Sound(Song);
        Toys.Scene(Room, Toy);
        Open();
        Enter(Room);

        Tap(Unit(Toy));
        Assert.Equal(afterOneTap, Playing);
        // Short enough that the first sound still plays at the second tap.
        Ticks(10);
        Tap(Unit(Toy));
        Assert.Equal(afterTwo, Playing);
        Ticks(70);
        Assert.Equal(0, Playing);
        Tap(Unit(Toy));
        Assert.Equal(afterItsEnd, Playing);
    }

    static int Playing => Sounds.Count(sound => sound == Song);
}
