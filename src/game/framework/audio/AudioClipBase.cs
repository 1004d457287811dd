using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>A sound that somebody has started: the handle by which it is paused, changed and stopped.</summary>
public sealed class AudioClipBase(AudioIndex index, SoundSource source, EAudioFinHandleType handleType, EAudioPlayType playType, Action? finished)
{
    public AudioIndex Index => index;
    public EAudioFinHandleType HandleType => handleType;
    public EAudioPlayType PlayType => playType;
    public Action? AudioFinishHandle => finished;

    public bool IsPlaying => source.IsPlaying;
    public bool IsPausing { get; private set; }
    public bool IfNeverPlay { get; private set; } = true;

    public bool Mute { get => source.Mute; set => source.Mute = value; }
    public bool Loop { get => source.Loop; set => source.Loop = value; }
    public float Volume { get => source.Volume; set => source.Volume = value; }
    public float Pitch { get => source.Pitch; set => source.Pitch = value; }

    internal SoundSource SourceInstance => source;

    /// <summary>It has been heard and has come to its end by itself.</summary>
    internal bool HasEnded => handleType == EAudioFinHandleType.Default && !IfNeverPlay && !IsPausing && !source.IsPlaying;

    public void Play()
    {
        source.Play();
        IfNeverPlay = false;
        IsPausing = false;
    }

    public void Pause()
    {
        if (!source.IsPlaying) return;
        source.Pause();
        IsPausing = true;
    }

    public void Stop() => FadeOut(0);

    /// <summary>Stops it, but not suddenly.</summary>
    public void FadeOut(float seconds)
    {
        source.FadeOut(seconds);
        IsPausing = false;
    }
}
