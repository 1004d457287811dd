namespace QuorrinWorld.Interact;

/// <summary>The inside of an oven: it bakes what it holds whenever an oven door shuts.</summary>
public sealed class TazuHolderOvenHolder(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    [Sound] const int BakeSound = 2018;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.TRY_TO_OPEN_OVEN, Make);
    }

    void Make()
    {
        if (HeldUnits.FirstOrDefault() is not { } tin) return;
        Extensions.PlaySound(BakeSound, playType: EAudioPlayType.Unique);
        SmallPuff(View.Position);
        Send(Events.TRY_TO_COOKED_CAKE_CONTIANER, new(tin.UnitIndex, 0));
    }
}
