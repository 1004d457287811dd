namespace QuorrinWorld.Engine;

/// <summary>A place that sounds can be played from, one at a time. Made and taken back by the <see cref="Mixer"/>.</summary>
public sealed class SoundSource
{
    readonly Mixer mixer;
    SoundClip? clip;
    Voice? voice;

    internal SoundSource(Mixer mixer) => this.mixer = mixer;

    /// <summary>Another clip, or none, ends what is playing.</summary>
    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            Stop();
            clip = value;
        }
    }

    public float Volume { get; set; } = 1;

    /// <summary>Speed and height together: 2 is an octave higher and over in half the time.</summary>
    public float Pitch { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>Goes on without being heard.</summary>
    public bool Mute { get; set; }

    /// <summary>False when it is paused, stopped or has played to its end.</summary>
    public bool IsPlaying => voice is { Wish: Wish.Play };

    /// <summary>Goes on after a pause, and begins anew otherwise.</summary>
    public void Play()
    {
        if (voice is { Wish: Wish.Pause })
        {
            voice.Wish = Wish.Play;
            return;
        }
        Stop();
        if (clip != null) voice = mixer.Start(new Voice(this, clip.NextTake(), clip.Seconds));
    }

    public void Pause()
    {
        if (IsPlaying) voice!.Wish = Wish.Pause;
    }

    public void Stop() => FadeOut(0);

    /// <summary>Ends what is playing slowly. The source is free for something else at once.</summary>
    public void FadeOut(float seconds)
    {
        voice?.End(seconds);
        voice = null;
    }

    internal void Ended(Voice ended)
    {
        if (voice == ended) voice = null;
    }

    internal void Reset()
    {
        Clip = null;
        (Volume, Pitch, Loop, Mute) = (1, 1, false, false);
    }
}
