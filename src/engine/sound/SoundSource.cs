namespace QuorrinWorld.Engine;

/// <summary>Plays one clip at a time. Sources are pooled by the <see cref="Mixer"/>.</summary>
public sealed class SoundSource
{
    readonly Mixer mixer;
    SoundClip? clip;
    Voice? voice;

    internal SoundSource(Mixer mixer) => this.mixer = mixer;

    /// <summary>The clip to play. Changing it stops the source.</summary>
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

    /// <summary>The playback rate: 2 is an octave higher and takes half the time.</summary>
    public float Pitch { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>A muted source keeps playing silently.</summary>
    public bool Mute { get; set; }

    /// <summary>False when the source is paused, stopped or at the end of its clip.</summary>
    public bool IsPlaying => voice is { Wish: Wish.Play };

    /// <summary>Resumes after a pause; otherwise starts the clip from its beginning.</summary>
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

    /// <summary>Fades out the playing sound. The source can be reused at once.</summary>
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
