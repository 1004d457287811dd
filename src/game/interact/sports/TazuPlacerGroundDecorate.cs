using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A net or a hoop: it is there as long as its game is set up.</summary>
[Reads("game", nameof(tazuPlacerBehaviourItem.relatedIntVal))]
public sealed class TazuPlacerGroundDecorate(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.VOLLEYBALL_PLAYEGROUND_SHOW, game => Show(game, true));
        On(Events.VOLLEYBALL_PLAYEGROUND_HIDE, game => Show(game, false));
    }

    void Show(int game, bool isShown)
    {
        if (game == Row.relatedIntVal) View.Active = isShown;
    }
}
