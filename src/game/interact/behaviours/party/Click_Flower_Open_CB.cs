using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An arch of flowers, the children of "all": a tap opens them one by one, and the next shuts them in reverse.</summary>
[Needs("all")]
public sealed class Click_Flower_Open_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float GrowSeconds = 0.7f, SecondsBetweenFlowers = 0.4f;

    Routine? run;

    /// <summary>Whether the next tap opens.</summary>
    bool isopen = true;

    public override void InitBehaviour() => OnTap(OnClickHandle);

    void OnClickHandle()
    {
        run?.Stop();
        run = Run(isopen ? FlowerOpen() : FlowerClose());
        isopen = !isopen;
    }

    IEnumerator FlowerOpen() => ScaleInTurn(Find("all").Children, size: 1);

    IEnumerator FlowerClose() => ScaleInTurn(Find("all").Children.Reverse(), size: 0);

    static IEnumerator ScaleInTurn(IEnumerable<Node> flowers, float size)
    {
        foreach (var flower in flowers.Where(flower => flower.LocalScale.Y != size))
        {
            flower.ScaleTo(new Vector3(size), GrowSeconds);
            yield return Wait.Seconds(SecondsBetweenFlowers);
        }
    }
}
