using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Something that makes one of its sounds when it is picked up: <c>touchStartIds=5241,5242</c>.</summary>
public class TriggerTouchStartEvent_AudioListener : TazuUnitAudioListener
{
    [Sound] int[] touchStartIds = [];
    bool loop;

    public override void Read(Settings settings)
    {
        touchStartIds = settings.Ints("touchStartIds");
        loop = settings.Text("loop", "yes") == "yes";
    }

    protected override void AddEvent() => OnMine(Events.TRIGGER_TOUCH_START_AUDIO_EVENT,
        () => BeginOne(loop ? EAudioFinHandleType.Customize : EAudioFinHandleType.Default));

    protected void BeginOne(EAudioFinHandleType handleType)
    {
        if (touchStartIds.Length > 0) Begin(Chance.OneOf(touchStartIds), handleType);
    }

    protected override void OnRest()
    {
        base.OnRest();
        Stop();
    }
}

/// <summary>Something that loops one of its sounds from the pick-up until it is let go.</summary>
public sealed class TouchStartCirculateAudio_AudioListener : TriggerTouchStartEvent_AudioListener
{
    protected override void AddEvent()
    {
        OnMine(Events.TRIGGER_TOUCH_START_AUDIO_EVENT, () => BeginOne(EAudioFinHandleType.Circulate));
        OnMine(Events.TRIGGER_TOUCH_END_AUDIO_EVENT, Stop);
    }
}
