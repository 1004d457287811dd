using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bottle of fizz: every tap plays a copy of its hidden node "eff", however many are running already.</summary>
[Needs("eff")]
[Needs<Particles>("eff")]
[Reads("sound", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public class PlayOneEffMultiTimes_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Node psEff = null!;

    public override void InitBehaviour()
    {
        psEff = Find("eff");
        OnTap(ConcreteClickHandle);
    }

    protected virtual void ConcreteClickHandle(TazuGesture gesture) => PlayOnce();

    protected virtual void PlayOnce()
    {
        Run(PlayAndDestroy(psEff.Clone(psEff.Parent)));
        Send(Events.ONEFFNTIMES_TRIGGER_ONCE, Listener);
        PlaySound(Row.relatedIntVal);
    }

    static IEnumerator PlayAndDestroy(Node copy)
    {
        copy.Active = true;
        var emitters = copy.GetAllBelow<Particles>();
        yield return Wait.Until(() => !emitters.Exists(emitter => emitter.IsPlaying));
        copy.Destroy();
    }
}
