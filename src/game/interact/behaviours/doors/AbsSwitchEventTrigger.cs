namespace QuorrinWorld.Interact;

public enum ESwitchState
{
    Invalid = 0,
    On = 1,
    Off = 2,
}

/// <summary>Base of the switches: behaviours that are on or off, and announce their state to receivers.</summary>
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

    /// <summary>Switches on what is off, and off anything else.</summary>
    protected void Toggle() => SwitchState = SwitchState == ESwitchState.Off ? ESwitchState.On : ESwitchState.Off;

    /// <summary>Applies the saved state, or else the row's.</summary>
    protected abstract void InitState();

    /// <summary>Stores a new state, shows it and announces it.</summary>
    protected abstract void ChangeState(ESwitchState state);
}

/// <summary>A switch's saved state: 1 on, 2 off.</summary>
public abstract class SwitchTriggerCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? switchState;
}
