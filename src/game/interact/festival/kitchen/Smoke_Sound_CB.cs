using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The knob of a hob or griddle. While it is on, the plate glows, and whatever is put on it steams and sizzles. A tap turns it.
/// </summary>
/// <remarks>The steam rises from the drawing's 0,0, so that lies on the plate.</remarks>
[SendsTo("plate", nameof(tazuCustomBehaviourItem.relatedIntVal))]
[Reads("begins", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(EbtnState))]
public sealed class Smoke_Sound_CB(ITazuUnit inner, int behaviourId) : AbsPlayOrStopBtn(inner, behaviourId)
{
    [Effect] const int Steam = 108;
    [Sound] const int Sizzling = 5034;

    EffData? sleepEff;
    bool isLaden;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.TRY_TO_SMOKE, (_, knob) => Note(knob, isLaden: true));
        On(Events.TRY_TO_STOP_SMOKE, (_, knob) => Note(knob, isLaden: false));
        AtEnd(Rest);
    }

    void Note(int knob, bool isLaden)
    {
        if (knob != TazuUnitCfg.id) return;
        this.isLaden = isLaden;
        CookOrRest();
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
        CookOrRest();
    }

    protected override void TryToStop()
    {
        base.TryToStop();
        Send(Events.TRY_TO_CLOSE_FIRE, new(0, Row.relatedIntVal));
        CookOrRest();
    }

    void CookOrRest()
    {
        if (!isLaden || state == EbtnState.ISSTOP) Rest();
        else if (sleepEff == null) Cook();
    }

    void Cook()
    {
        sleepEff = TazuEffectManager.Instance.PlayEffAtPos(Steam, View.Position);
        sleepEff?.effIns.SetParent(View.Parent);
        LoopSound(Sizzling);
    }

    void Rest()
    {
        TazuEffectManager.Instance.ClearEffect(sleepEff);
        sleepEff = null;
        EndLoopSound();
    }
}
