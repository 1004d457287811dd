using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A thing that makes a sound at every tap.</summary>
[Reads("sound", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class ClickPlayAudioOnce_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => OnTap(() => PlaySound(Row.relatedIntVal));
}
