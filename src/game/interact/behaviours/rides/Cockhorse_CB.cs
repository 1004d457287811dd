namespace QuorrinWorld.Interact;

/// <summary>The carousel's lights and music. <see cref="Cockhorse_Holder"/> moves its horses.</summary>
public sealed class Cockhorse_CB(ITazuUnit inner, int behaviourId) : FairgroundRide(inner, behaviourId)
{
    [Sound] const int Music = 2109;

    protected override void TryToPlay()
    {
        LightUp(Music);
        Send(Events.TRY_TO_COCKHORSE_ROTATE, new(true, 0));
    }

    protected override void TryToStop()
    {
        base.TryToStop();
        Send(Events.TRY_TO_COCKHORSE_ROTATE, new(false, 0));
    }
}
