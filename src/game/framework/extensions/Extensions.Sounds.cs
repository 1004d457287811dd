namespace QuorrinWorld;

/// <summary>Shared helpers: sounds, assets, routines, nodes, table texts, lists and geometry.</summary>
public static partial class Extensions
{
    /// <inheritdoc cref="AudioModule.PlaySound(int, Action, EAudioFinHandleType, EAudioPlayType)"/>
    public static AudioClipBase? PlaySound(
        int audioId,
        Action? finished = null,
        EAudioFinHandleType handleType = EAudioFinHandleType.Default,
        EAudioPlayType playType = EAudioPlayType.Multiple) =>
        GameCore.Modules.AudioModule.PlaySound(audioId, finished, handleType, playType);

    /// <inheritdoc cref="AudioModule.StopSound(AudioClipBase)"/>
    public static void StopSound(AudioClipBase? sound)
    {
        // Owners also stop their sounds while the world is being destroyed, when the modules are gone.
        if (sound != null) (GameCore.Instance?.MonoHandle as ITazuMono)?.AudioModule.StopSound(sound);
    }
}
