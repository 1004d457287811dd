using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A fountain whose four jets play a show: one by one, in pairs, then all. A touch starts it, and the next one ends it.</summary>
/// <remarks>The drawing's first four children are the jets.</remarks>
[Needs<Particles>]
public sealed class FountainClick_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float sshowtime = 1, showtime = 2, lshowtime = 3;

    [Sound] const int Splashing = 3307;

    Particles[] particles = [];
    Routine? show;

    public override void InitBehaviour()
    {
        particles = [.. View.Children.Take(4).Select(jet => jet.Get<Particles>()!)];
        StopAll();
        OnTouch(_ => OnClickHandle());
    }

    void OnClickHandle()
    {
        if (show is { IsOver: false })
        {
            show.Stop();
            StopAll();
            EndLoopSound();
            return;
        }
        Analytics.Express_FountainClick();
        LoopSound(Splashing);
        show = Run(WaterLogic());
    }

    IEnumerator WaterLogic()
    {
        foreach (var jet in particles) yield return Spout(sshowtime, jet);
        yield return Spout(showtime, particles[..2]);
        yield return Spout(showtime, particles[2..]);
        yield return Spout(lshowtime, particles);
        EndLoopSound();
    }

    static IEnumerator Spout(float seconds, params Particles[] jets)
    {
        foreach (var jet in jets) jet.Play();
        yield return Wait.Seconds(seconds);
        foreach (var jet in jets) jet.Stop();
    }

    void StopAll()
    {
        foreach (var jet in particles) jet.Stop();
    }
}
