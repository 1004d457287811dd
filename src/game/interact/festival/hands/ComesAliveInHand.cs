namespace QuorrinWorld.Interact;

/// <summary>Base of the things that come alive while somebody has them in a hand.</summary>
public abstract class ComesAliveInHand(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.PLACE_AT_HAND, (_, thing, _) => Hear(thing, inHand: true));
        On(Events.REMOVE_FROM_HAND, (_, thing, _) => Hear(thing, inHand: false));

        void Hear(TazuIndex thing, bool inHand)
        {
            if (thing == UnitIndex) Live(inHand);
        }
    }

    protected abstract void Live(bool inHand);
}
