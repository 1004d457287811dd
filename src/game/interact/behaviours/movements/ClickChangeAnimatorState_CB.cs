using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A thing that a tap brings to its next state, each with a sound that goes on as long as the state does.</summary>
[Reads("states", nameof(tazuCustomBehaviourItem.relatedStrVals))]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
[Needs<Animator>]
public class ClickChangeAnimatorState_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Animator? amtTarget;
    AudioClipBase? phoneClip;

    protected int CurInd { get; private set; }

    public override void InitBehaviour()
    {
        amtTarget = View.GetBelow<Animator>();
        CurInd = Row.relatedIntVal - 1;
        PlayNextStateAnim();
        AtEnd(Quiet);
        OnTap(gesture =>
        {
            if (!CheckIfCanTrigger(gesture)) return;
            PlayNextStateAnim();
            Quiet();
            if (CurInd < Row.relatedIntVals.Length) PlayAnimAudio(Row.relatedIntVals[CurInd]);
        });
    }

    /// <summary>Whether this tap on the unit counts.</summary>
    protected virtual bool CheckIfCanTrigger(TazuGesture gesture) => true;

    protected virtual void PlayNextStateAnim()
    {
        if (Row.relatedStrVals.Length == 0) return;
        CurInd = (CurInd + 1) % Row.relatedStrVals.Length;
        amtTarget?.SetTrigger(Row.relatedStrVals[CurInd]);
    }

    protected virtual void PlayAnimAudio(int sound) =>
        phoneClip = Extensions.PlaySound(sound, handleType: EAudioFinHandleType.Circulate, playType: EAudioPlayType.Multiple);

    public override void StateReset()
    {
        base.StateReset();
        Quiet();
        PlayNextStateAnim();
    }

    void Quiet()
    {
        Extensions.StopSound(phoneClip);
        phoneClip = null;
    }
}

/// <summary>A thing that a tap brings to its next state, with sounds that play once and may overlap.</summary>
public sealed class ClickChangeAnimatorStateOnceAudio_CB(ITazuUnit inner, int behaviourId) : ClickChangeAnimatorState_CB(inner, behaviourId)
{
    protected override void PlayAnimAudio(int sound) => PlaySound(sound);
}

/// <summary>The same on furniture: only its node "trigger" answers, and in edit mode only its drag collider can be touched.</summary>
[Needs("trigger")]
[Needs<TouchShape>("trigger")]
[Needs<Animator>]
public sealed class ClickChangeAnimatorState_EditMode_CB(ITazuUnit inner, int behaviourId)
    : ClickChangeAnimatorState_CB(inner, behaviourId), ITazuEdit
{
    TouchShape? colTrigger;

    public override void InitBehaviour()
    {
        colTrigger = Find("trigger").Get<TouchShape>();
        base.InitBehaviour();
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape is { } shape && shape == colTrigger, evenIfLocked: true);

    protected override bool CheckIfCanTrigger(TazuGesture gesture) => gesture.FirstCollider == colTrigger;
}
