using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>
/// The knob of a hob or griddle. While it is on, the plate glows, and whatever is put on it steams and sizzles. A tap turns it.
/// </summary>
/// <remarks>The steam rises from the drawing's 0,0, so that lies on the plate.</remarks>
[SendsTo("plate", nameof(tazuCustomBehaviourItem.relatedIntVal))]
[Reads("begins", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(EbtnState))]
public sealed class Smoke_Sound_CB(ITazuUnit inner, int behaviourId) : AbsPlayOrStopBtn(inner, behaviourId)
{
    [Effect] const int Rising = 108;
    [Sound] const int Sizzling = 5034;

    const float SecondsOfWisp = 3;

    EffData? sleepEff;
    bool isLaden, isCooking;

    public override void InitBehaviour()
    {
        Steam();
        sleepEff?.duration = SecondsOfWisp;    // a hot plate steams a little even if nothing is on it any more
        base.InitBehaviour();
        On(Events.TRY_TO_SMOKE, (_, knob) => MyPlay(knob));
        On(Events.TRY_TO_STOP_SMOKE, (_, knob) => MyStop(knob));
        AtEnd(Rest);
    }

    void MyPlay(int knob)
    {
        if (knob != TazuUnitCfg.id) return;
        isLaden = true;
        if (state != EbtnState.ISSTOP) Cook();
    }

    void MyStop(int knob)
    {
        if (knob != TazuUnitCfg.id) return;
        isLaden = false;
        Rest();
    }

    /// <summary>Unlike other buttons, one that has never been turned is on.</summary>
    protected override void TriggerChangeStateHandle()
    {
        if (state == EbtnState.ISSTOP) TryToPlay();
        else TryToStop();
    }

    protected override void TryToPlay()
    {
        base.TryToPlay();
        Send(Events.TRY_TO_OPEN_FIRE, new(0, Row.relatedIntVal));
        if (isLaden) Cook();
    }

    protected override void TryToStop()
    {
        base.TryToStop();
        Send(Events.TRY_TO_CLOSE_FIRE, new(0, Row.relatedIntVal));
        Rest();
    }

    void Cook()
    {
        if (isCooking) return;
        isCooking = true;
        Steam();
        LoopSound(Sizzling);
    }

    void Rest()
    {
        isCooking = false;
        TazuEffectManager.Instance.ClearEffect(sleepEff);
        sleepEff = null;
        EndLoopSound();
    }

    void Steam()
    {
        TazuEffectManager.Instance.ClearEffect(sleepEff);
        sleepEff = TazuEffectManager.Instance.PlayEffAtPos(Rising, View.Position);
        sleepEff?.effIns.SetParent(View.Parent);
    }
}
