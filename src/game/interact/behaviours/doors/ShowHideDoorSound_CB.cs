using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A second wing of a door, with sounds of its own for opening and closing.</summary>
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public sealed class ShowHideDoorSound_CB(ITazuUnit inner, int behaviourId) : AbsDoorStateReceiver_CB(inner, behaviourId)
{
    protected override void TriggerState(ESwitchState state)
    {
        if (IsSceneReady && Row.relatedIntVals is [var opening, var closing, ..])    // doors announce their state at every entry, too
            Extensions.PlaySound(state == ESwitchState.On ? opening : closing, playType: EAudioPlayType.Unique);
    }
}
