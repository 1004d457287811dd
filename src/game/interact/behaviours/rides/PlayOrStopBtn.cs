using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>The button of a ride. The ride saves nothing: it is told the button's state at every visit.</summary>
[Reads("begins", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(EbtnState))]
[SendsTo("ride", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public sealed class PlayOrStopBtn(ITazuUnit inner, int behaviourId) : AbsPlayOrStopBtn(inner, behaviourId)
{
    [Sound] static readonly int[] Clicks = [2104, 2111];

    protected override void TryToPlay()
    {
        base.TryToPlay();
        TellRide();
    }

    protected override void TryToStop()
    {
        base.TryToStop();
        TellRide();
    }

    protected override void TriggerChangeStateHandle()
    {
        base.TriggerChangeStateHandle();
        Extensions.PlaySound(Chance.OneOf(Clicks), playType: EAudioPlayType.Unique);
    }

    void TellRide() => Send(Events.TRY_TO_PLAYORSTOP_BTN, new(state, Row.relatedIntVal));
}
