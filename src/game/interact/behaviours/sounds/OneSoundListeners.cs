using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the listeners that play one sound at each event: <c>sound=5201</c>.</summary>
public abstract class OneSoundListener(GameEvent<TazuUnitAudioListener?> told, bool isSilentAtFirst = false) : TazuUnitAudioListener
{
    [Sound] int sound;

    public override void Read(Settings settings) => sound = settings.Int("sound");

    protected override void AddEvent() => OnMine(told, () =>
    {
        if (ifSceneInit || !isSilentAtFirst) Extensions.PlaySound(sound);
    });
}

/// <summary>A dispenser that gives out another thing.</summary>
public sealed class ClickCreateThing_AudioListener() : OneSoundListener(Events.TRIGGER_CLICK_CREATE_THING_AUDIO_EVENT);

/// <summary>Furniture that gives out things.</summary>
public sealed class EditGenArea_AudioListener() : OneSoundListener(Events.EDITGENERATE_TRIGGER, isSilentAtFirst: true);

/// <summary>An effect that plays several times.</summary>
public sealed class OneEffMultiTimes_AudioListener() : OneSoundListener(Events.ONEFFNTIMES_TRIGGER_ONCE, isSilentAtFirst: true);

/// <summary>A card that turns over.</summary>
public sealed class OpenCard_AudioListener() : OneSoundListener(Events.TRIGGER_OPEN_CARD_AUDIO_EVENT);

/// <summary>A pool into which somebody jumps.</summary>
public sealed class SwimmingPoolChangeColor_Listener() : OneSoundListener(Events.TRIGGER_SWIMMINGPOOL_CHANGECOLOR_SET_AUDIO_EVENT);
