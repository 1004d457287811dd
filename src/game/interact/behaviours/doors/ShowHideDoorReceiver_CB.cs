using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>What is only seen while a door is open, or only while it is shut: the state stands in its row.</summary>
[Reads("shown", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(ESwitchState))]
public class ShowHideDoorReceiver_CB(ITazuUnit inner, int behaviourId) : AbsDoorStateReceiver_CB(inner, behaviourId)
{
    protected override void TriggerState(ESwitchState state) => View.Active = Row.relatedIntVals is [var shownAt, ..] && (int)state == shownAt;
}

/// <summary>The same in furniture that a room can have several of.</summary>
public sealed class SameLayerShowHideDoorReceiver_CB(ITazuUnit inner, int behaviourId) : ShowHideDoorReceiver_CB(inner, behaviourId)
{
    public override void InitBehaviour() => FollowDoorBeside();
}
