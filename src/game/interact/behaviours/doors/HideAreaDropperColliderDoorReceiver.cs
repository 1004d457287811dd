using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A shelf inside furniture with a door: no finger reaches it or what lies on it until the door is open.</summary>
public sealed class HideAreaDropperColliderDoorReceiver(ITazuUnit inner, int behaviourId) : AbsDoorStateReceiver_CB(inner, behaviourId)
{
    public override void InitBehaviour() => FollowDoorBeside();

    protected override void TriggerState(ESwitchState state)
    {
        if (Sibling<TazuHolderAreaDropper>() == null) return;
        foreach (var shape in View.GetAllBelow<TouchShape>(inactiveToo: true))
            if (shape.Node.Active) shape.Enabled = state == ESwitchState.On;
    }
}
