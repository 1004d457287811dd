using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A milk churn, which clanks when it lands on a floor.</summary>
[Reads("sound", nameof(tazuPlacerBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class TazuPlacer_Playsound(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        OnMine(Events.PLACE_GROUND_PLAY_SOUND, _ => AcceptSound());
        OnMine(Events.DROP_GROUND_PLAY_SOUND, _ => AcceptSound());
    }

    void AcceptSound()
    {
        if (IsSceneReady) Extensions.PlaySound(Row.relatedIntVal, playType: EAudioPlayType.Unique);
    }
}
