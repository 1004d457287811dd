namespace QuorrinWorld.Interact;

/// <summary>Base of the machines that a button elsewhere in the scene starts and stops.</summary>
public abstract class AbsBtnAccepter(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        On(Events.TRY_TO_PLAYORSTOP_BTN, TriggerChangeStateHandle);
        InitState();
    }

    protected virtual void InitState() { }

    protected virtual void TryToPlay() { }

    protected virtual void TryToStop() { }

    protected virtual void TriggerChangeStateHandle(EbtnState command, int ride)
    {
        if (ride != TazuUnitCfg.id) return;
        if (command == EbtnState.ISSTOP) TryToStop();
        else TryToPlay();
    }
}
