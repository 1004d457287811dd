using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A monkey on a stick, who climbs on his own smoke and bursts into stars.</summary>
[Needs("img", "fire", "yinxin", "smoke", "cuantianhou")]
public sealed class TazuDraggerCuanTianHou(ITazuUnit inner, int behaviourId) : TapFired(inner, behaviourId)
{
    const float Height = 5;

    protected override void BeHeard() => Send(Events.TRIGGER_CUANTIANHOU_FIREWORK_AUDIO_EVENT, Listener);

    protected override IEnumerator Show()
    {
        var (whole, lit, fuse, climbing, stars) = (Find("img"), Find("fire"), Find("yinxin"), Find("smoke"), Find("cuantianhou"));
        (whole.Active, lit.Active, fuse.Active) = (false, true, true);
        yield return Wait.Seconds(1);
        (lit.Active, fuse.Active, climbing.Active) = (false, false, true);
        yield return Rise(Height, 1);
        (climbing.Active, stars.Active) = (false, true);
        yield return Wait.Seconds(1);
    }
}
