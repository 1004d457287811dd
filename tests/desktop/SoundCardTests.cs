using System.Diagnostics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class SoundCardTests : WorldTest
{
    [Fact]
    public void A_sound_lasts_as_long_as_the_card_plays_it_even_when_there_is_none()
    {
        using var card = new SoundCard(World.Mixer);
        var source = World.Mixer.CreateSource();
        source.Clip = Wav.Clip(Mixer.SampleRate / 2, _ => 0);
        Assert.True(SpinWait.SpinUntil(() => World.Mixer.IsHeard, TestRun.Hang));

        var watch = Stopwatch.StartNew();
        source.Play();
        while (source.IsPlaying && watch.Elapsed < TestRun.Hang)
        {
            World.Tick();
            Thread.Sleep(1);
        }
        Assert.False(source.IsPlaying);
        // By the ticks it would be over after some 40 ms. A card may fetch a little ahead, and a busy machine only takes longer.
        Assert.True(watch.ElapsedMilliseconds >= 150, $"over after {watch.ElapsedMilliseconds} ms");
    }
}
