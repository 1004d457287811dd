using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A sound for its node: when the toggle is switched on, or when a clip calls "sound". <c>sounding audioid=5030</c>.</summary>
public sealed class PlayEditToggerAudio : Script, IConfigurable
{
    [Sound] int audioid;

    public void Read(Settings settings) => audioid = settings.Int("audioid");

    public void PlayAudioOnce() => Extensions.PlaySound(audioid);

    protected override void Start()
    {
        if (Node.Get<Toggle>() is { } toggle) toggle.Changed += isOn =>
        {
            if (isOn) PlayAudioOnce();
        };
        if (Node.Get<Animator>() is { } animator) animator.Called += word =>
        {
            if (word == "sound") PlayAudioOnce();
        };
    }
}
