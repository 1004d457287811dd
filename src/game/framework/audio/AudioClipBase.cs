/*
 * Passes playback and settings on to an engine sound source, and keeps two flags beside it:
 * paused, and never started. AudioModule's Update reads them through HasEnded, to tell a finished
 * sound from a silent one that must stay registered. Once the module has set SourceInstance to
 * null, setters and calls do nothing, and getters return fixed defaults.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>The handle of a started sound, by which it is paused, changed and stopped.</summary>
public sealed class AudioClipBase(
    AudioIndex index, SoundSource source, EAudioFinHandleType handleType, EAudioPlayType playType, Action? finished) : IAudioClipMono
{
    public AudioIndex Index => index;
    public EAudioFinHandleType HandleType => handleType;
    public EAudioPlayType PlayType => playType;
    public Action? AudioFinishHandle => finished;

    public SoundSource? SourceInstance { get; set; } = source;
    public bool IsPlaying => SourceInstance is { IsPlaying: true };
    public bool IsPausing { get; private set; }
    public bool IfNeverPlay { get; private set; } = true;

    public SoundClip? ClipInstance { get => SourceInstance?.Clip; set => SourceInstance?.Clip = value; }
    public bool Mute { get => SourceInstance is { Mute: true }; set => SourceInstance?.Mute = value; }
    public bool Loop { get => SourceInstance is { Loop: true }; set => SourceInstance?.Loop = value; }
    public float Volume { get => SourceInstance?.Volume ?? 0; set => SourceInstance?.Volume = value; }
    public float Pitch { get => SourceInstance?.Pitch ?? 1; set => SourceInstance?.Pitch = value; }

    /// <summary>True when the module may collect the sound: it has played, and has ended or was stopped.</summary>
    internal bool HasEnded => handleType == EAudioFinHandleType.Default && !IfNeverPlay && !IsPausing && !IsPlaying;

    public void Play()
    {
        SourceInstance?.Play();
        IfNeverPlay = false;
        IsPausing = false;
    }

    public void Pause()
    {
        // Pausing a sound that has already ended would otherwise set IsPausing and keep HasEnded
        // false.
        if (!IsPlaying) return;
        SourceInstance!.Pause();
        IsPausing = true;
    }

    /// <summary>
    /// Leaves the sound registered, unlike AudioModule.StopSound, so a later Update can still call
    /// its finish handler.
    /// </summary>
    public void Stop() => FadeOut(0);

    public void FadeOut(float seconds)
    {
        SourceInstance?.FadeOut(seconds);
        // A paused sound that is stopped would otherwise never count as ended.
        IsPausing = false;
    }
}
