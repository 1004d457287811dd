using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public enum EbtnState
{
    DEFAULT = 0,
    ISPLAYING = 1,
    ISSTOP = 2,
}

/// <summary>Base of the buttons that start and stop something, and remember which. A node "btn" pulses to invite a tap.</summary>
public abstract class AbsPlayOrStopBtn(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float PulseScale = 0.7f, PulseSeconds = 1.5f;

    public EbtnState state { get; protected set; }

    public override void InitBehaviour()
    {
        InitState();
        View.Find("btn")?.ScaleTo(PulseScale, PulseSeconds).SetEase(Ease.Linear).Endless(Loop.Yoyo);
        OnTap(OnClickHandle);
    }

    /// <summary>Applies the saved state, or else the first number of the row's list.</summary>
    protected virtual void InitState()
    {
        state = (EbtnState)(State<PlayOrStopBtnBaseDirty>().State ?? Row.relatedIntVals.ElementAtOrDefault(0));
        if (state == EbtnState.ISPLAYING) TryToPlay();
        else if (state == EbtnState.ISSTOP) TryToStop();
    }

    protected virtual void TryToPlay() => state = EbtnState.ISPLAYING;

    protected virtual void TryToStop() => state = EbtnState.ISSTOP;

    protected virtual void TriggerChangeStateHandle()
    {
        if (state is EbtnState.DEFAULT or EbtnState.ISSTOP) TryToPlay();
        else TryToStop();
    }

    protected virtual void OnClickHandle(TazuGesture gesture)
    {
        TriggerChangeStateHandle();
        State<PlayOrStopBtnBaseDirty>().State = (int)state;
        Save();
    }
}

/// <summary>Whether a machine runs, as an <see cref="EbtnState"/>.</summary>
public class PlayOrStopBtnBaseDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? State;
}

public class PlayOrStopBtnDirty(int behaviourID) : PlayOrStopBtnBaseDirty(behaviourID);
