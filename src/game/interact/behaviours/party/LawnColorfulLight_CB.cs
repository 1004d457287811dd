namespace QuorrinWorld.Interact;

/// <summary>A garden lamp that a tap switches. It lights only itself, and is off at every visit.</summary>
[Needs("flare", "light")]
public sealed class LawnColorfulLight_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    bool ifOn;

    public override void InitBehaviour()
    {
        Find("flare").Active = false;
        ChangeState(false);
        OnTap(() => ChangeState(!ifOn));
    }

    public void ChangeState(bool state) => Find("light").Active = ifOn = state;
}
