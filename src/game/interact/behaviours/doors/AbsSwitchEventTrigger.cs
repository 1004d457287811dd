namespace QuorrinWorld.Interact;

public enum ESwitchState
{
    Invalid = 0,
    On = 1,
    Off = 2,
}

/// <summary>Base of everything that is on or off and tells others so.</summary>
public abstract class AbsSwitchEventTrigger(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    protected ESwitchState switchState;

    /// <summary>Invalid until the first state is set.</summary>
    public virtual ESwitchState SwitchState
    {
        get => switchState;
        set
        {
            if (value != ESwitchState.Invalid && value != switchState) ChangeState(value);
        }
    }

    public override void InitBehaviour() => InitState();

    /// <summary>Begins as the child left it, or as its row says.</summary>
    protected abstract void InitState();

    protected abstract void ChangeState(ESwitchState state);
}

/// <summary>Records of switches: 1 on, 2 off.</summary>
public abstract class SwitchTriggerCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? switchState;
}
