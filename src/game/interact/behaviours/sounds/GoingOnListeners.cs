using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the listeners that loop a sound while their unit is on: <c>sound=5206</c>.</summary>
public abstract class GoingOnListener(GameEvent<DKValue<TazuUnitAudioListener?, bool>> told) : TazuUnitAudioListener
{
    [Sound] int sound;

    public override void Read(Settings settings) => sound = settings.Int("sound");

    protected override void AddEvent() => OnMine(told, isOn =>
    {
        if (isOn) Begin();
        else Stop();
    });

    protected void Begin() => Begin(sound, EAudioFinHandleType.Circulate);
}

/// <summary>A shower's particles.</summary>
public sealed class EditDeco13_AudioListener() : GoingOnListener(Events.CLICKCHANGEPARTICLE_STATE_CHANGED);

/// <summary>Water that runs into a pool or out of a shower.</summary>
public sealed class ShowerWater_AudioListener() : GoingOnListener(Events.SHOWER_WATER_STATE_CHANGED);

/// <summary>Something that plays in a character's hand. Hidden, it is silent, and goes on when it is shown again.</summary>
public sealed class InHandPlay_AudioListener() : GoingOnListener(Events.TRIGGER_INHAND_PLAYEFF_AUDIO_EVENT)
{
    bool isInterrupted;

    protected override void OnLive()
    {
        base.OnLive();
        if (isInterrupted) Begin();
    }

    protected override void OnRest()
    {
        base.OnRest();
        isInterrupted = HasBegun;
        Stop();
    }
}
