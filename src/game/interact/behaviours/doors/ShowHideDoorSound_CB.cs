using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>What sounds along with a door, such as its second wing or the coat hangers behind it.</summary>
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public sealed class ShowHideDoorSound_CB(ITazuUnit inner, int behaviourId) : AbsDoorStateReceiver_CB(inner, behaviourId)
{
    protected override void TriggerState(ESwitchState state)
    {
        if (IsSceneReady && Row.relatedIntVals is [var opening, var closing, ..])    // doors announce their state at every entry, too
            Extensions.PlaySound(state == ESwitchState.On ? opening : closing, playType: EAudioPlayType.Unique);
    }
}
