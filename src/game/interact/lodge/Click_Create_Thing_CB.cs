using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A horn of plenty: at each tap, one of the things that it can give falls out.</summary>
[Reads("gives", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuUnitItem))]
public sealed class Click_Create_Thing_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => OnTap(OnClickHandle);

    void OnClickHandle()
    {
        var here = View.Position;
        Sparkle(here);
        if (Produce(Chance.OneOf(Row.relatedIntVals), here) is not { } newcone) return;
        LetFall(newcone);
        Send(Events.TRIGGER_CLICK_CREATE_THING_AUDIO_EVENT, Listener);
    }
}
