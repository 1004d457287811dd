using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A thing that is shown only while its door is in the state that the row names.</summary>
[Reads("shown", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(ESwitchState))]
public class ShowHideDoorReceiver_CB(ITazuUnit inner, int behaviourId) : AbsDoorStateReceiver_CB(inner, behaviourId)
{
    protected override void TriggerState(ESwitchState state) =>
        View.Active = Row.relatedIntVals is [var shownAt, ..] && (int)state == shownAt;
}

/// <summary>Such a thing in furniture that a room can have several of: it follows the door of its own piece.</summary>
public sealed class SameLayerShowHideDoorReceiver_CB(ITazuUnit inner, int behaviourId) : ShowHideDoorReceiver_CB(inner, behaviourId)
{
    public override void InitBehaviour() => FollowDoorBeside();
}
