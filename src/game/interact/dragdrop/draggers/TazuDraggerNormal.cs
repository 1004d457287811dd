using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>The ordinary dragger: plays one of its row's sounds at the pick-up, and tells the unit's audio listener of the hold.</summary>
[Reads("sounds", nameof(tazuDraggerBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public class TazuDraggerNormal(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public override EDraggerType DraggerType => EDraggerType.Normal;

    protected override void TouchStartHandle(TazuGesture gesture)
    {
        base.TouchStartHandle(gesture);
        if (IsInHand) Send(Events.TRIGGER_TOUCH_START_AUDIO_EVENT, Listener);
    }

    protected override void TouchStartExtraHandle(TazuGesture gesture)
    {
        if (Row.relatedIntVals is [_, ..] sounds) PlayPickUpSound(Chance.OneOf(sounds));
    }

    protected virtual void PlayPickUpSound(int sound) => PlaySound(sound);

    private protected override void OnHoldEnded(TazuGesture gesture)
    {
        base.OnHoldEnded(gesture);
        Send(Events.TRIGGER_TOUCH_END_AUDIO_EVENT, Listener);
    }
}
