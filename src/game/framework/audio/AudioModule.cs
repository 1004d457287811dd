using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Plays the game's sounds by their numbers, and one piece of music at a time.</summary>
public sealed class AudioModule : IAudioModule
{
    /// <summary>Seconds in which a tune fades out when another one starts.</summary>
    public const float MusicFade = 0.8f;

    readonly OrderedDictionary<AudioIndex, AudioClipBase> AudioDict = [];
    readonly List<AudioClipBase> toCheck = [];
    AudioClipBase? music;
    uint lastAudioID;
    bool mute;

    public bool ifStarted => false;

    /// <summary>Ids of the sounds that are playing, oldest first.</summary>
    internal IEnumerable<int> Sounding => AudioDict.Values.Where(sound => sound.IsPlaying).Select(sound => sound.Index.AudioCfgID);

    /// <summary>The same without loops and music.</summary>
    internal IEnumerable<int> SoundingOnce =>
        AudioDict.Values.Where(sound => sound is { IsPlaying: true, Loop: false }).Select(sound => sound.Index.AudioCfgID);

    static Mixer Mixer => World.Current.Mixer;

    /// <summary>The music that plays, if any does.</summary>
    public AudioClipBase? CurBgm => music != null && AudioDict.ContainsKey(music.Index) ? music : null;

    /// <summary>Mutes all registered sounds. Sounds that start later are not muted.</summary>
    public bool Mute
    {
        get => mute;
        set
        {
            foreach (var sound in AudioDict.Values) sound.Mute = value;
            mute = value;
        }
    }

    public void Start() { }

    /// <summary>Starts a sound; null when there is none of this number.</summary>
    public AudioClipBase? PlaySound(int audioId, Action? finished = null, EAudioFinHandleType handleType = EAudioFinHandleType.Default,
        EAudioPlayType playType = EAudioPlayType.Multiple) =>
        Row(audioId) is { } row ? PlaySound(audioId, row.audioPath, finished, handleType, playType) : null;

    public AudioClipBase PlaySound(int audioId, string path, Action? finished, EAudioFinHandleType handleType, EAudioPlayType playType)
    {
        var sound = playType == EAudioPlayType.Unique ? Registered(path) : null;
        if (sound == null)
        {
            var source = Mixer.CreateSource();
            source.Clip = Extensions.LoadAsset<SoundClip>(path);
            source.Loop = handleType == EAudioFinHandleType.Circulate;
            sound = new AudioClipBase(new AudioIndex(path, audioId, ++lastAudioID), source, handleType, playType, finished);
            AudioDict.Add(sound.Index, sound);
        }
        if (!sound.IsPlaying) sound.Play();
        return sound;
    }

    /// <summary>Stops a sound at once, without calling its finish handler. Does nothing for a sound that has ended.</summary>
    public void StopSound(AudioClipBase? sound)
    {
        if (sound != null) StopSound(sound.Index);
    }

    public void StopSound(AudioIndex index) => StopSound(index, fadeSeconds: 0);

    void StopSound(AudioIndex index, float fadeSeconds)
    {
        if (!AudioDict.Remove(index, out var sound)) return;
        sound.FadeOut(fadeSeconds);
        if (sound.SourceInstance is { } source) Mixer.Release(source);
        sound.SourceInstance = null;    // the pool hands it to the next sound
    }

    /// <summary>Switches the music. Asking for the current track changes nothing.</summary>
    public void PlayBgm(int audioId, float volume)
    {
        if (CurBgm?.Index.AudioCfgID == audioId) return;
        if (CurBgm is { } last) StopSound(last.Index, MusicFade);
        // Not Unique: the music would take over a one-shot of the same clip, and end with it.
        music = PlaySound(audioId, null, EAudioFinHandleType.Circulate, EAudioPlayType.Multiple);
        if (music != null) music.Volume = volume;
    }

    /// <summary>Collects the sounds that have ended, and calls their finish handlers.</summary>
    public void Update()
    {
        toCheck.AddRange(AudioDict.Values);    // a snapshot: finish handlers may start and stop sounds
        foreach (var sound in toCheck)
        {
            if (!sound.HasEnded || !AudioDict.ContainsKey(sound.Index)) continue;
            StopSound(sound.Index);
            try { sound.AudioFinishHandle?.Invoke(); }
            catch (Exception fault) { Log.Fault(fault, $"end of sound {sound.Index.AudioCfgID}"); }
        }
        toCheck.Clear();
    }

    AudioClipBase? Registered(string path)
    {
        foreach (var (index, sound) in AudioDict)
            if (index.AssetPath == path) return sound;
        return null;
    }

    static tazuAudioItem? Row(int audioId) => DataManager.Instance.p_tazuAudio?.Dict.GetValueOrDefault(audioId);
}
