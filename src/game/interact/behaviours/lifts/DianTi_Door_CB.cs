namespace QuorrinWorld.Interact;

/// <summary>The lift's door. It stands open when somebody arrives.</summary>
public sealed class DianTi_Door_CB(ITazuUnit inner, int behaviourId) : DoorStateTrigger_CB(inner, behaviourId)
{
    bool isfirst = true;

    protected override void ChangeState(ESwitchState state)
    {
        if (isfirst && TazuHolderPeopleChangeSceneDirty2.instence is { PosDirty.Count: > 0 })
        {
            isfirst = false;
            state = ESwitchState.On;
        }
        base.ChangeState(state);
    }
}
