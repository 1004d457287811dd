namespace QuorrinWorld.Tests;

public class AudioTests : PlayTest
{
    const int Tune = 1, Song = 2, None = 3;
    const int LongerThanASound = 90;

    public AudioTests()
    {
        Toys.Sound(Tune);
        Toys.Sound(Song);
        Open();
    }

    static AudioModule Audio => GameCore.Modules.AudioModule;

    [Fact]
    public void Music_has_a_voice_of_its_own()
    {
        Audio.PlaySound(Tune);
        Audio.PlayBgm(Tune, 0.7f);
        Ticks(LongerThanASound);
        Assert.Equal([Tune], Audio.Sounding);    // the short one has ended, the music has not

        var music = Audio.CurBgm;
        Audio.PlayBgm(Tune, 0.2f);
        Assert.Same(music, Audio.CurBgm);
        Assert.Equal(0.7f, music!.Volume);

        Audio.PlayBgm(Song, 0.7f);
        Assert.Equal([Song], Audio.Sounding);
        Audio.PlayBgm(None, 0.7f);
        Assert.Null(Audio.CurBgm);
        Assert.Empty(Audio.Sounding);
    }

    [Fact]
    public void An_end_is_told_once_and_only_when_it_has_come()
    {
        var told = "";
        Audio.PlaySound(Tune, () => told += "a");
        Audio.PlaySound(Tune, () => told += "b")!.Pause();
        Audio.StopSound(Audio.PlaySound(Tune, () => told += "c"));
        Audio.PlaySound(Tune, () => told += "d", EAudioFinHandleType.Customize);
        Ticks(LongerThanASound * 2);

        Assert.Equal("a", told);
        Assert.Null(Audio.PlaySound(None));
    }

    [Fact]
    public void A_sound_that_wants_to_be_alone_goes_on_where_it_is()
    {
        var first = Audio.PlaySound(Song, playType: EAudioPlayType.Unique);
        Assert.Same(first, Audio.PlaySound(Song, playType: EAudioPlayType.Unique));
        Assert.NotSame(first, Audio.PlaySound(Song));
    }

    [Fact]
    public void An_old_handle_has_no_say_over_the_sound_that_got_its_source()
    {
        var old = Audio.PlaySound(Tune)!;
        var source = old.SourceInstance;
        Audio.StopSound(old);
        var next = Audio.PlaySound(Song)!;
        Assert.Same(source, next.SourceInstance);

        old.Volume = 0;
        old.Stop();
        Audio.StopSound(old);
        Assert.Equal((true, 1f, false), (next.IsPlaying, next.Volume, old.IsPlaying));
    }
}
