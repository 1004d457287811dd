using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A candle: a tap starts its particles, and the next stops them.</summary>
[Needs<Particles>]
public sealed class ClickPlayEff_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Particles psEff = null!;

    /// <summary>Null until the first tap: the particles run or wait as the drawing has them.</summary>
    bool? effState;

    public bool EffState
    {
        get => effState ?? false;
        set
        {
            if (value != effState) ChangeState(value);
        }
    }

    public override void InitBehaviour()
    {
        psEff = View.GetBelow<Particles>(inactiveToo: true)!;
        OnTap(() => EffState = !EffState);
    }

    void ChangeState(bool state)
    {
        effState = state;
        foreach (var emitter in psEff.Node.GetAllBelow<Particles>())
        {
            if (state) emitter.Play();
            else emitter.Stop();
        }
    }
}
