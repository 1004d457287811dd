using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A fireplace with a screen above it. Taps take turns: one lights the fire, the next puts it out and shows a film.</summary>
[Needs("fireback", "fire", "allvideo"), Needs<Particles>("fire")]
public sealed class ThanksGivingVideo_CB(ITazuUnit inner, int behaviourId) : ChangeVideo_CB(inner, behaviourId)
{
    [Sound] const int Crackling = 3404;

    Particles fire = null!;
    Node fireback = null!;

    /// <summary>Flames still rise for a moment after the fire is out, so the glow behind them tells whether it burns.</summary>
    bool IsLit => fireback.Active;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        fire = Find("fire").Get<Particles>()!;
        fireback = Find("fireback");
        PutOut();
    }

    protected override void OnClickHandle()
    {
        if (!IsLit && !IsLastShown)
        {
            Light();
            return;
        }
        PutOut();
        base.OnClickHandle();
    }

    void Light()
    {
        HideFilm();
        fire.Play();
        fireback.Active = true;
        LoopSound(Crackling);
    }

    void PutOut()
    {
        EndLoopSound();
        fire.Stop();
        fireback.Active = false;
    }
}
