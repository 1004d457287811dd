namespace QuorrinWorld.Engine;

/// <summary>A sound ready to be played. Music is read while it plays, short sounds are held in memory.</summary>
public sealed class SoundClip
{
    public required string Address { get; init; }

    public required float Seconds { get; init; }
}

/// <summary>One voice of the mixer.</summary>
public sealed class SoundSource
{
    public SoundClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Loop { get; set; }
    public bool Mute { get; set; }

    /// <summary>False when it is paused, stopped or has played to its end.</summary>
    public bool IsPlaying => throw new NotImplementedException();

    public void Play() => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
}

/// <summary>
/// Adds up all voices. The window asks it for samples; without a sound card nobody does, and sounds end by the world's
/// clock all the same.
/// </summary>
public sealed class Mixer
{
    public const int SampleRate = 48000;

    public SoundSource CreateSource() => throw new NotImplementedException();

    public void Release(SoundSource source) => throw new NotImplementedException();

    /// <summary>Fills interleaved stereo samples. Called from the sound card's own thread.</summary>
    public void Fill(Span<float> stereo) => throw new NotImplementedException();

    /// <summary>Once a tick: sounds that have ended are marked so.</summary>
    internal void Sweep() { }
}
