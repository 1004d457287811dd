using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>What the owner of a sound can do with it.</summary>
public interface IAudioClipMono
{
    AudioIndex Index { get; }
    EAudioFinHandleType HandleType { get; }
    EAudioPlayType PlayType { get; }
    bool Mute { get; set; }
    bool Loop { get; set; }
    bool IsPlaying { get; }
    bool IsPausing { get; }
    bool IfNeverPlay { get; }
    float Volume { get; set; }
    float Pitch { get; set; }
    SoundClip? ClipInstance { get; set; }

    /// <summary>Null once the module has taken the source back; the handle then controls nothing.</summary>
    SoundSource? SourceInstance { get; set; }

    void Play();

    void Stop();

    void Pause();
}
