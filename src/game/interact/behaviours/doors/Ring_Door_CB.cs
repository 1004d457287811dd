using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A doorbell: a tap lights it for a while. Its ring is another behaviour's.</summary>
[Needs("liang", "an")]
public sealed class Ring_Door_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float LitSeconds = 2;

    Node liang = null!, an = null!;

    public override void InitBehaviour()
    {
        (liang, an) = (Find("liang"), Find("an"));
        OnTap(OnClickHandle);
    }

    void OnClickHandle()
    {
        if (!liang.Active) Run(Light());
    }

    IEnumerator Light()
    {
        (liang.Active, an.Active) = (true, false);
        yield return Wait.Seconds(LitSeconds);
        (liang.Active, an.Active) = (false, true);
    }
}
