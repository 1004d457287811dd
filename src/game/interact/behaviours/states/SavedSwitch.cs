namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the things that whatever holds them brings from one state to another, such as a book that falls open when it leaves its case.
/// The state is saved, and applied again at the next visit.
/// </summary>
/// <param name="order">The event by which the holder asks for a state.</param>
public abstract class SavedSwitch<TState>(ITazuUnit inner, int behaviourId, GameEvent<DKValue<TazuIndex, TState>> order)
    : TazuCustomDecoratorBase(inner, behaviourId) where TState : struct, Enum
{
    /// <summary>The state that was applied last.</summary>
    public TState state { get; private set; }

    /// <summary>The field of the record that holds the state's number.</summary>
    protected abstract ref int? Saved { get; }

    /// <summary>The state of a new thing, from its row.</summary>
    protected virtual int FirstState => Row.relatedIntVal;

    public override void InitBehaviour()
    {
        InitState();
        OnMine(order, TriggerDoorStateHandle);
    }

    protected virtual void InitState()
    {
        state = (TState)(object)(Saved ?? FirstState);
        WayTo(state)?.Invoke();
    }

    protected virtual void TriggerDoorStateHandle(TState wanted)
    {
        if (WayTo(wanted) is { } change)
        {
            state = wanted;
            change();
        }
        Saved = (int)(object)state;
        Save();
    }

    /// <summary>What brings the thing into a state; null for a state that changes nothing.</summary>
    protected abstract Action? WayTo(TState wanted);
}
