using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Somebody who says something to the first finger of the day, and then no more until the child comes back.</summary>
[Reads("sound", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class ClickPlayAudioOnlyOne_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    AudioClipBase? onceClip;

    public override void InitBehaviour()
    {
        OnTap(() => onceClip ??= Extensions.PlaySound(Row.relatedIntVal, handleType: EAudioFinHandleType.Customize, playType: EAudioPlayType.Unique));
        AtEnd(() => Extensions.StopSound(onceClip));
    }
}
