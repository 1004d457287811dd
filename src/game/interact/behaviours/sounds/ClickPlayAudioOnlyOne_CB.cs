using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A thing that plays its sound at the first tap only, until the scene is entered again.</summary>
[Reads("sound", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class ClickPlayAudioOnlyOne_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    AudioClipBase? onceClip;

    public override void InitBehaviour()
    {
        OnTap(() => onceClip ??=
            Extensions.PlaySound(Row.relatedIntVal, handleType: EAudioFinHandleType.Customize, playType: EAudioPlayType.Unique));
        AtEnd(() => Extensions.StopSound(onceClip));
    }
}
