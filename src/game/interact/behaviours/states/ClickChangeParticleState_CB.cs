using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A shower, a fountain: a tap on its node "trigger" starts or stops all its particles.</summary>
/// <remarks>The row may have two looping sounds: one while it is on, one while it is off.</remarks>
[Needs("trigger")]
[Needs<TouchShape>("trigger")]
[Reads("on", nameof(tazuCustomBehaviourItem.relatedIntVal))]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public class ClickChangeParticleState_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    List<Particles> ps = [];
    bool? effState;

    public bool EffState
    {
        get => effState ?? false;
        set
        {
            if (value != effState) ChangeState(value);
        }
    }

    public override void InitBehaviour()
    {
        ps = View.GetAllBelow<Particles>(inactiveToo: true);
        EffState = State<ClickParticleStateCustomDirty>().particleState ?? Row.relatedIntVal == 1;
        OnTap(ClickHandle, on: Find("trigger"));
    }

    protected virtual void ClickHandle(TazuGesture gesture)
    {
        State<ClickParticleStateCustomDirty>().particleState = EffState = !EffState;
        Save();
    }

    void ChangeState(bool isOn)
    {
        effState = isOn;
        LoopSound(Row.relatedIntVals.ElementAtOrDefault(isOn ? 0 : 1));
        foreach (var particles in ps)
        {
            if (isOn) particles.Play();
            else particles.Stop();
        }
        Send(Events.CLICKCHANGEPARTICLE_STATE_CHANGED, new(Listener, isOn));
    }
}

/// <summary>Whether the particles are on.</summary>
public class ClickParticleStateCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public bool? particleState;
}

/// <summary>A shower that a child has put up. In edit mode only its drag collider can be touched.</summary>
public sealed class ClickChangeParticleState_EditMode_CB(ITazuUnit inner, int behaviourId)
    : ClickChangeParticleState_CB(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape?.Node == Find("trigger"), evenIfLocked: true);
}
