using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A pumpkin whose face glows while the moon is red.</summary>
[Needs("face", "particle"), Needs<Particles>("particle")]
public sealed class Blood_Nangua_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        Find("face").Active = false;
        On(Events.SHOW_BLOODMOON, ShowBloodMoon);
    }

    void ShowBloodMoon(bool isRed)
    {
        Find("face").Active = isRed;
        Find("particle").Get<Particles>()!.Play();
    }
}
