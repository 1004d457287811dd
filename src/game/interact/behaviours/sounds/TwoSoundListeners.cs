using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the listeners with one sound for open or on, and one for shut or off: <c>on=5221 off=5222</c>.</summary>
public abstract class TwoSoundListener(GameEvent<DKValue<TazuUnitAudioListener?, bool>> told, bool isSilentAtFirst = true)
    : TazuUnitAudioListener
{
    [Sound] int on, off;

    public override void Read(Settings settings) => (on, off) = (settings.Int("on"), settings.Int("off"));

    protected override void AddEvent() => OnMine(told, isOn =>
    {
        if (ifSceneInit || !isSilentAtFirst) Extensions.PlaySound(isOn ? on : off);
    });
}

/// <summary>A chest of drawers.</summary>
public sealed class EditCabinet2_Listener() : TwoSoundListener(Events.EDITCABINET2_STATE_CHANGED);

/// <summary>A cupboard with a door.</summary>
public sealed class EditCabinet6_Listener() : TwoSoundListener(Events.EDITCABINET6_STATE_CHANGED);

/// <summary>A fridge.</summary>
public sealed class EditElectric9_AudioListener() : TwoSoundListener(Events.EDITELECTRIC9_DOOR_STATE_CHANGED);

/// <summary>A toilet's lid.</summary>
public sealed class FloorBasedClosetool_Listener() : TwoSoundListener(Events.FLOORBASEDCLOSETOOL_STATE_CHANGED);

/// <summary>Shelves behind drawers.</summary>
public sealed class NAreadropperNDropareaWithDoor_Listener() : TwoSoundListener(Events.NDROPAREA_NAREADROPPER_WITH_DOOR_STATE_CHANGED);

/// <summary>Shelves behind doors.</summary>
public sealed class NAreadropperWithDoor_Listener() : TwoSoundListener(Events.NAREADROPPER_WITH_DOOR_STATE_CHANGED);

/// <summary>A stove's fire.</summary>
public sealed class SupermarketStove_Listener()
    : TwoSoundListener(Events.TRIGGER_SUPERMARKET_STOVE_FIRE_STATE_AUDIO_EVENT, isSilentAtFirst: false);
