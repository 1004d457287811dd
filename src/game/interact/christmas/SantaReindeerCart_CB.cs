using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The sleigh flies a round whenever somebody has mounted the reindeer.</summary>
[Needs<Animator>("/"), Needs<Particles>]
public sealed class SantaReindeerCart_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string IDLE_ANIM_NAME = "idle", WANDER_ANIM_NAME = "wander";

    [Sound] const int TakeOff = 3713;

    Routine? flight;

    public override void InitBehaviour()
    {
        Rest();
        On(Events.SET_ROLE_ON_REINDEER, () =>
        {
            if (flight is not { IsOver: false }) flight = Run(Fly());
        });
    }

    void Rest()
    {
        View.Get<Animator>()!.SetTrigger(IDLE_ANIM_NAME);
        Send(Events.REINDEER_WANDER_END);
        Find<Particles>().Stop();
    }

    IEnumerator Fly()
    {
        Send(Events.REINDEER_WANDER_BEGIN);
        PlaySound(TakeOff);
        Analytics.Xmas_ReindeerCartFlyTimes();
        Find<Particles>().Play();
        yield return View.Get<Animator>()!.GoTo(WANDER_ANIM_NAME);
        Rest();
    }
}

/// <summary>Lets the clips of the sleigh's <c>animator</c> say when it comes down: <c>sleighback</c>.</summary>
public sealed class DeerCartBack : Script, IConfigurable
{
    [Sound] const int Landing = 3714;

    public void Read(Settings settings) { }

    protected override void Start() => Node.Get<Animator>()?.Called += word =>
    {
        if (word == nameof(CartBackHandle)) CartBackHandle();
    };

    public void CartBackHandle() => Extensions.PlaySound(Landing);
}
