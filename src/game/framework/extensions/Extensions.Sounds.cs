namespace QuorrinWorld;

/// <summary>Short ways to what nearly every part of the game does all the time.</summary>
public static partial class Extensions
{
    /// <inheritdoc cref="AudioModule.PlaySound(int, Action, EAudioFinHandleType, EAudioPlayType)"/>
    public static AudioClipBase? PlaySound(int audioId, Action? finished = null, EAudioFinHandleType handleType = EAudioFinHandleType.Default,
        EAudioPlayType playType = EAudioPlayType.Multiple) =>
        GameCore.Modules.AudioModule.PlaySound(audioId, finished, handleType, playType);

    /// <inheritdoc cref="AudioModule.StopSound(AudioClipBase)"/>
    public static void StopSound(AudioClipBase? sound)
    {
        if (sound != null) (GameCore.Instance?.MonoHandle as ITazuMono)?.AudioModule.StopSound(sound);    // all are silent once the game has ended
    }
}
