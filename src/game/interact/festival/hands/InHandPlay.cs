namespace QuorrinWorld.Interact;

/// <summary>A toy that shows what it can do and plays its sound while somebody has it in a hand.</summary>
public sealed class InHandPlay(ITazuUnit inner, int behaviourId) : ComesAliveInHand(inner, behaviourId)
{
    protected override void Live(bool inHand)
    {
        View.Find("yinxin")?.Active = inHand;
        View.Find("cihua2")?.Active = inHand;
        Send(Events.TRIGGER_INHAND_PLAYEFF_AUDIO_EVENT, new(Listener, inHand));
    }
}
