using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the things that come alive while somebody has them in a hand. A finger that takes one stills it.</summary>
public abstract class ComesAliveInHand(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.PLACE_AT_HAND, (_, thing, _) =>
        {
            if (thing == UnitIndex) Live(inHand: true);
        });
        OnTouch(_ => Live(inHand: false));
    }

    protected abstract void Live(bool inHand);
}
