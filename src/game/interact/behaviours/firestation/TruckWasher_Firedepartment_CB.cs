using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The engine wash: a tap switches its spray and its spinning brushes on and off.</summary>
[Needs("brushes"), Needs<Particles>]
[Reads("begins", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(ESwitchState))]
public sealed class TruckWasher_Firedepartment_CB(ITazuUnit inner, int behaviourId) : AbsSwitchEventTrigger(inner, behaviourId)
{
    /// <summary>Seconds of one turn of a brush.</summary>
    public const float ANIM_DURATION = 0.8f;

    [Sound] const int Washing = 1417;

    Sequence? animSeq;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(() =>
        {
            Toggle();
            State<TruckWasherStateCsutomDirty>().switchState = (int)SwitchState;
            Save();
        });
    }

    protected override void InitState() =>
        SwitchState = (ESwitchState)(State<TruckWasherStateCsutomDirty>().switchState ?? Row.relatedIntVal);

    protected override void ChangeState(ESwitchState state)
    {
        switchState = state;
        if (state == ESwitchState.On) Start();
        else Stop();
    }

    void Start()
    {
        Find<Particles>().Play();
        (animSeq ??= Spin()).Play();
        LoopSound(Washing, EAudioPlayType.Unique);
    }

    void Stop()
    {
        Find<Particles>().Stop();
        animSeq?.Pause();
        EndLoopSound();
    }

    Sequence Spin()
    {
        var spin = new Sequence(View);
        foreach (var brush in Find("brushes").GetAllBelow<Sprite>(inactiveToo: true))
            spin.Insert(0, brush.Node.TurnBy(360, ANIM_DURATION).SetEase(Ease.Linear));
        return spin.Endless();
    }
}

public class TruckWasherStateCsutomDirty(int behaviourID) : SwitchTriggerCustomDirty(behaviourID);
