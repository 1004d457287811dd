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
        ListenForTaps();
    }

    protected virtual void ListenForTaps() => OnTap(ConcreteClickHandle);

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

/// <summary>A popper that a child has put up. In edit mode it goes off when it is let go.</summary>
public sealed class PlayOneEffMultiTimes_EditMode(ITazuUnit inner, int behaviourId)
    : PlayOneEffMultiTimes_CB(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape != null, evenIfLocked: true);

    protected override void ListenForTaps() => FollowFinger(up: ConcreteClickHandle);
}
