using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A firework that hisses once it is lit: <c>fireId=5230</c>.</summary>
public sealed class DraggerFirework_AudioListener : TazuUnitAudioListener
{
    [Sound] int fireId;

    public override void Read(Settings settings) => fireId = settings.Int("fireId");

    protected override void AddEvent() =>
        OnMine(Events.TRIGGER_FIREWORK_DRAGGER_FIRE_AUDIO_EVENT, () => Begin(fireId, EAudioFinHandleType.Customize));

    protected override void OnRest()
    {
        base.OnRest();
        Stop();
    }
}
