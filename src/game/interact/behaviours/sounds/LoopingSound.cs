using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A sound that goes on while its node is shown, such as a television's channel: <c>looping sound=4060</c>.</summary>
public sealed class LoopingSound : Component, IConfigurable
{
    [Sound] int sound;
    AudioClipBase? clip;

    public void Read(Settings settings) => sound = settings.Int("sound");

    protected override void OnLive()
    {
        // The tools show drawings without a game.
        if (GameCore.Instance != null) clip = Extensions.PlaySound(sound, handleType: EAudioFinHandleType.Circulate);
    }

    protected override void OnRest() => Extensions.StopSound(clip);
}
