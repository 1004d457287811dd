using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A gramophone, a doll that talks: it sounds as soon as a finger comes, and doesn't interrupt itself.</summary>
[Reads("sound", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class ClickPlaySound_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => OnTouch(_ => Extensions.PlaySound(Row.relatedIntVal, playType: EAudioPlayType.Unique));
}
