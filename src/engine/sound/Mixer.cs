namespace QuorrinWorld.Engine;

/// <summary>
/// Mixes all voices. The sound card's thread asks for samples; without a sound card, sounds end by the world's clock instead.
/// </summary>
public sealed class Mixer
{
    /// <summary>The rate of nearly all our recordings. The output is resampled if the sound card needs another.</summary>
    public const int SampleRate = 44100;

    const float Ceiling = 0.97f;

    /// <summary>The limiter's release for each frame: it recovers in about a fifth of a second.</summary>
    const float Relief = 1 / (0.2f * SampleRate);

    readonly Stack<SoundSource> idle = [];
    volatile Voice[] voices = [];    // replaced, never written to: the sound card's thread walks it without a lock
    volatile bool isHeard;
    float squeeze = 1;

    /// <summary>Whether <see cref="Fill"/> has ever been called.</summary>
    internal bool IsHeard => isHeard;

    public SoundSource CreateSource() => idle.TryPop(out var source) ? source : new SoundSource(this);

    /// <summary>Stops a source and returns it to the pool. The caller must not use the source afterwards.</summary>
    public void Release(SoundSource source)
    {
        source.Reset();
        idle.Push(source);
    }

    /// <summary>
    /// Fills interleaved stereo samples, on the sound card's thread. After the first call, voices advance here and no longer by the
    /// clock.
    /// </summary>
    public void Fill(Span<float> stereo)
    {
        isHeard = true;
        stereo.Clear();
        var all = voices;
        for (var i = 0; i < all.Length; i++) all[i].GiveWay(all.AsSpan(0, i));
        foreach (var voice in all) voice.Mix(stereo);
        Squeeze(stereo);
    }

    internal Voice Start(Voice voice)
    {
        if (isHeard) voice.GetReady();
        voices = [.. voices, voice];
        return voice;
    }

    /// <summary>Runs once a tick: starts decoding where needed, and removes the voices that have ended.</summary>
    internal void Sweep()
    {
        foreach (var voice in voices)
        {
            if (isHeard) voice.GetReady();
            else voice.Skip(Clock.TickLength);
            if (!voice.IsOver) continue;
            voice.Source.Ended(voice);
            Remove(voice);
        }
    }

    void Remove(Voice over) => voices = Array.FindAll(voices, voice => voice != over);

    /// <summary>A limiter: lowers the volume at once where the mix is too loud, and raises it slowly again.</summary>
    void Squeeze(Span<float> stereo)
    {
        for (var i = 0; i < stereo.Length; i += 2)
        {
            var peak = Math.Max(Math.Abs(stereo[i]), Math.Abs(stereo[i + 1]));
            squeeze = Math.Min(squeeze + (1 - squeeze) * Relief, Ceiling / Math.Max(peak, Ceiling));
            stereo[i] *= squeeze;
            stereo[i + 1] *= squeeze;
        }
    }
}
