using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class SoundTests : WorldTest
{
    const int Tenth = Mixer.SampleRate / 10;

    /// <summary>Longer than any ramp, so that what follows sounds at its full volume.</summary>
    const int Ramp = 300;

    static SoundClip HalfSecond => new() { Address = "test", Seconds = 0.5f };

    SoundSource Play(SoundClip? clip, Action<SoundSource>? set = null)
    {
        var source = World.Mixer.CreateSource();
        source.Clip = clip;
        set?.Invoke(source);
        source.Play();
        return source;
    }

    /// <summary>What the left ear hears in so many frames.</summary>
    float[] Listen(int frames)
    {
        var stereo = new float[frames * 2];
        World.Mixer.Fill(stereo);
        return [.. stereo.Chunk(2).Select(frame => frame[0])];
    }

    /// <summary>From now on somebody listens, and all of the clip can be heard at once.</summary>
    void BeginToListen(SoundClip clip)
    {
        Listen(1);
        Decode(clip);
    }

    static void WaitFor(Samples samples) => Assert.True(samples.Decoding.Wait(TestRun.Hang));

    /// <summary>The first take; the others are there too.</summary>
    static Samples Decode(SoundClip clip)
    {
        var takes = clip.Takes.Select(take => take.Listen()).ToList();
        takes.ForEach(WaitFor);
        return takes[0];
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_tune_is_streamed_through_a_small_buffer_and_loops_without_a_gap(int channels)
    {
        const int Length = 11 * Mixer.SampleRate + 7;
        static float Value(int i) => i % 1009 / 1009f;
        var stream = Wav.Clip(Length, Value, channels).Takes[0].Listen();
        WaitFor(stream);    // the worker makes room for the values, and nobody may ask for them before
        Assert.InRange(stream.Values.Length, 1, Length * channels / 3);

        for (var played = 0; played < 2.5 * Length; played++)
        {
            var frame = played % Length;
            float right;
            while (!stream.TryRead(frame + 0.5, isLoop: true, out _, out right)) WaitFor(stream);
            var expected = (Value((frame + 1) * channels - 1) + Value(((frame + 1) % Length + 1) * channels - 1)) / 2;
            if (Math.Abs(right - expected) > 0.0002f) Assert.Fail($"frame {played} is {right} instead of {expected}");
        }
    }

    [Theory]
    [InlineData(1, 30)]
    [InlineData(2, 15)]
    [InlineData(0.5f, 60)]
    public void Without_a_listener_it_ends_by_the_clock(float pitch, int ticks)
    {
        World.Clock.Scale = 0;
        var source = Play(HalfSecond, source => (source.Pitch, source.Mute) = (pitch, true));
        Ticks(ticks - 1);
        Assert.True(source.IsPlaying);
        Ticks(1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_pause_takes_no_time_and_a_loop_has_no_end()
    {
        var paused = Play(HalfSecond);
        var looping = Play(HalfSecond, source => source.Loop = true);
        Ticks(20);
        paused.Pause();
        Ticks(100);
        Assert.False(paused.IsPlaying);
        Assert.True(looping.IsPlaying);

        paused.Play();
        looping.Loop = false;
        Ticks(9);
        Assert.True(paused.IsPlaying);
        Ticks(1);
        Assert.False(paused.IsPlaying);
        Ticks(20);
        Assert.False(looping.IsPlaying);
        Assert.False(Play(null).IsPlaying);
    }

    [Fact]
    public void With_a_listener_it_ends_when_it_has_been_heard()
    {
        var clip = Wav.Clip(Tenth, _ => 0.5f);
        BeginToListen(clip);
        var source = Play(clip);
        Ticks(60);
        Assert.True(source.IsPlaying);

        Assert.Equal(0.5f, Listen(Tenth)[Tenth / 2], 3);
        Ticks(1);
        Assert.False(source.IsPlaying);
        Assert.All(Listen(100), sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void A_loop_has_no_gap()
    {
        var clip = SoundClip.Read("bite", File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "engine", "sound", "bite.ogg")));
        var length = (int)Math.Round(clip.Seconds * Mixer.SampleRate);
        Assert.Equal(26146, length);
        BeginToListen(clip);
        Play(clip, source => source.Loop = true);

        var heard = Listen(length * 3);
        Assert.True(heard.Max() > 0.05f);
        Assert.Equal(heard[length..(2 * length)], heard[(2 * length)..]);
        Assert.Equal(heard[Ramp..length], heard[(length + Ramp)..(2 * length)]);
    }

    [Fact]
    public void Both_ears_hear_their_own_side_at_any_rate()
    {
        var clip = Wav.Clip(Tenth, i => i % 2 == 0 ? 0.5f : -0.25f, channels: 2, rate: Mixer.SampleRate / 2);
        BeginToListen(clip);
        var source = Play(clip);
        var stereo = new float[Tenth * 2 * 2 - 2];
        World.Mixer.Fill(stereo);
        Assert.Equal((0.5f, -0.25f), (MathF.Round(stereo[Tenth], 3), MathF.Round(stereo[Tenth + 1], 3)));
        Ticks(1);
        Assert.True(source.IsPlaying);
        Listen(1);
        Ticks(1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Nothing_clicks()
    {
        var clip = Wav.Clip(Tenth * 10, _ => 0.8f);
        BeginToListen(clip);
        var source = Play(clip, source => source.Pitch = 1.3f);
        var heard = new List<float>(Listen(Ramp));
        foreach (Action change in new Action[]
        {
            () => source.Volume = 0.2f, () => source.Volume = 1, () => source.Mute = true, () => source.Mute = false,
            source.Pause, source.Play, source.Stop, source.Play, () => World.Mixer.Release(source),
        })
        {
            change();
            heard.AddRange(Listen(Ramp));
        }

        Assert.Equal([0.8f, 0.16f, 0.8f, 0, 0.8f, 0, 0.8f, 0, 0.8f, 0], heard.Chunk(Ramp).Select(part => MathF.Round(part[^1], 2)));
        Assert.True(heard.Zip(heard.Skip(1), (one, next) => Math.Abs(next - one)).Max() < 0.03f);
    }

    [Fact]
    public void Twenty_sounds_at_once_are_turned_down_and_one_is_left_alone()
    {
        SoundClip[] clips = [.. Enumerable.Range(0, 20).Select(_ => Wav.Clip(Tenth * 10, i => 0.5f * MathF.Sin(i * 0.05f)))];
        Array.ForEach(clips, BeginToListen);
        var sources = clips.Select(clip => Play(clip)).ToList();
        Assert.InRange(Listen(Tenth).Max(MathF.Abs), 0.9f, 1);

        sources.Skip(1).ToList().ForEach(source => source.Stop());
        Listen(Tenth * 8);
        Assert.InRange(Listen(Tenth / 2).Max(), 0.48f, 0.5f);
    }

    /// <summary>Two flat hands on the screen, or two pans that sizzle.</summary>
    [Theory]
    [InlineData(false, 0.02f, 0.2f)]
    [InlineData(false, 0.08f, 0.4f)]
    [InlineData(true, 0.3f, 0.2f)]
    public void The_same_sound_twice_at_once_is_no_louder(bool isLoop, float secondsBetween, float together)
    {
        var clip = Wav.Clip(Tenth * 10, _ => 0.2f);
        BeginToListen(clip);
        var first = Play(clip, source => source.Loop = isLoop);
        Listen((int)(secondsBetween * Mixer.SampleRate));
        Play(clip, source => source.Loop = isLoop);
        Assert.Equal(together, Listen(Tenth)[^1], 3);

        first.Stop();
        Assert.Equal(0.2f, Listen(Tenth)[^1], 3);
    }

    [Fact]
    public void Music_may_take_its_time_to_end_while_its_source_plays_something_else()
    {
        var (music, tap) = (Wav.Clip(Tenth * 20, _ => 0.5f), Wav.Clip(Tenth * 20, _ => -0.25f));
        BeginToListen(music);
        Decode(tap);
        var source = Play(music);
        Listen(Ramp);
        source.FadeOut(1);
        source.Clip = tap;
        source.Play();

        Assert.Equal(0.2f, Listen(Tenth)[^1], 0.01f);
        Assert.Equal(0, Listen(Tenth * 4)[^1], 0.01f);
        Assert.Equal(-0.25f, Listen(Tenth * 6)[^1], 3);
    }

    [Fact]
    public void No_take_is_heard_twice_running()
    {
        var clip = SoundClip.Read("step", new[] { 0.2f, 0.3f, 0.4f }.Select(level => Wav.File(Tenth, _ => level)));
        BeginToListen(clip);
        var heard = Enumerable.Range(0, 40).Select(_ =>
        {
            Play(clip);
            return MathF.Round(Listen(Tenth)[Ramp], 1);
        }).ToList();

        Assert.Equal(3, heard.Distinct().Count());
        Assert.DoesNotContain(true, heard.Zip(heard.Skip(1), (one, next) => one == next));
    }

    [Fact]
    public void A_released_source_starts_afresh()
    {
        var source = Play(HalfSecond, source => (source.Loop, source.Volume) = (true, 0.1f));
        World.Mixer.Release(source);
        var next = World.Mixer.CreateSource();
        Assert.Same(source, next);
        Assert.Equal((null, false, 1f, false), (next.Clip, next.IsPlaying, next.Volume, next.Loop));
    }

    [Fact]
    public void A_damaged_file_is_refused_or_goes_silent()
    {
        var good = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "engine", "sound", "bite.ogg"));
        Log.Sink = _ => { };
        var random = new Random(1);
        for (var i = 0; i < 100; i++)
        {
            var file = good[..(random.Next(2) == 0 ? good.Length : random.Next(good.Length))];
            for (var damage = random.Next(1, 20); damage > 0; damage--) file[random.Next(file.Length)] = (byte)random.Next(256);
            try
            {
                var clip = SoundClip.Read("damaged", file);
                var samples = Decode(clip);
                var lastDue = samples is StreamedSamples ? 0 : clip.Takes[0].Length - 1;
                Assert.True(samples.TryRead(lastDue, isLoop: false, out _, out _));
            }
            catch (InvalidDataException) { }
        }
    }
}
