namespace QuorrinWorld.Engine;

/// <summary>
/// Adds up all voices. The window asks it for samples; without a sound card nobody does, and sounds end by the world's
/// clock all the same.
/// </summary>
public sealed class Mixer
{
    /// <summary>That of nearly all our recordings. The sound card may want another one and gets it.</summary>
    public const int SampleRate = 44100;

    const float Ceiling = 0.97f;

    /// <summary>How much of a squeeze is gone after one frame: it takes about a fifth of a second.</summary>
    const float Relief = 1 / (0.2f * SampleRate);

    readonly Stack<SoundSource> idle = [];
    volatile Voice[] voices = [];    // replaced, never written to: the sound card's thread walks it without a lock
    volatile bool isHeard;
    float squeeze = 1;

    /// <summary>Somebody has asked for samples.</summary>
    internal bool IsHeard => isHeard;

    public SoundSource CreateSource() => idle.TryPop(out var source) ? source : new SoundSource(this);

    /// <summary>Ends what it plays and takes it back. Nobody may use it afterwards.</summary>
    public void Release(SoundSource source)
    {
        source.Reset();
        idle.Push(source);
    }

    /// <summary>Fills interleaved stereo samples. Called from the sound card's own thread; from then on sounds last as long as they are heard.</summary>
    public void Fill(Span<float> stereo)
    {
        isHeard = true;
        stereo.Clear();
        foreach (var voice in voices) voice.Mix(stereo);
        Squeeze(stereo);
    }

    internal Voice Start(Voice voice)
    {
        if (isHeard) voice.GetReady();
        voices = [.. voices, voice];
        return voice;
    }

    /// <summary>Once a tick: sounds that have ended are marked so.</summary>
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

    /// <summary>Turns everything down where many sounds together are too loud, and slowly up again.</summary>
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
