using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A string of crackers: the fuse burns, then they go off one after the other.</summary>
[Needs("img", "img2", "yinxin", "bianpao")]
public sealed class TazuDraggerBianPao(ITazuUnit inner, int behaviourId) : TapFired(inner, behaviourId)
{
    [Sound] const int Crackling = 3816;

    protected override void BeHeard() => HoldSound(Crackling);

    protected override IEnumerator Show()
    {
        var (whole, burning, fuse, bangs) = (Find("img"), Find("img2"), Find("yinxin"), Find("bianpao"));
        (whole.Active, burning.Active, fuse.Active) = (false, true, true);
        yield return Wait.Seconds(1);
        (fuse.Active, bangs.Active) = (false, true);
        yield return Wait.Seconds(5);
    }
}
