using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A rocket: it spits sparks, then flies out of the picture with three trails.</summary>
/// <remarks>The nodes 0 to 2 are its trails, 3 is the fuse.</remarks>
[Needs<Particles>("3")]
public sealed class HuoJianFireworks(ITazuUnit inner, int behaviourId) : TapFired(inner, behaviourId)
{
    const float Height = 20;

    protected override void BeHeard() => Send(Events.TRIGGER_HUOJIANFIREWORK_AUDIO_EVENT, Listener);

    protected override IEnumerator Show()
    {
        var fuse = Find("3").Get<Particles>()!;
        Particles[] trails = [.. new[] { "0", "1", "2" }.Select(name => View.Find(name)?.Get<Particles>()).OfType<Particles>()];

        fuse.Play();
        yield return Wait.Seconds(1);
        foreach (var trail in trails) trail.Play();
        yield return Rise(Height, 4);
    }
}
