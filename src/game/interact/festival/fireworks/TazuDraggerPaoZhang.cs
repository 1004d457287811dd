using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A double-banger: the first knock throws it up, with the second it is gone.</summary>
[Needs("img", "yinxin", "ertijiao")]
public sealed class TazuDraggerPaoZhang(ITazuUnit inner, int behaviourId) : TapFired(inner, behaviourId)
{
    const float Height = 5;

    protected override void BeHeard() => Send(Events.TRIGGER_PAOZHANG_FIREWORK_AUDIO_EVENT, Listener);

    protected override IEnumerator Show()
    {
        var (whole, fuse, bang) = (Find("img"), Find("yinxin"), Find("ertijiao"));
        fuse.Active = true;
        yield return Wait.Seconds(1);
        fuse.Active = false;
        yield return Rise(Height, 1);
        (whole.Active, bang.Active) = (false, true);
        yield return Wait.Seconds(0.5f);
    }
}
