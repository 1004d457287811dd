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
        source.Clip = Wav.Clip(Mixer.SampleRate / 5, _ => 0);
        Assert.True(SpinWait.SpinUntil(() => World.Mixer.IsHeard, 2000));

        source.Play();
        var watch = Stopwatch.StartNew();
        while (source.IsPlaying && watch.ElapsedMilliseconds < 5000)
        {
            World.Tick();
            Thread.Sleep(1);
        }
        Assert.InRange(watch.ElapsedMilliseconds, 150, 4000);
    }
}
