using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A hanging lamp: switched, it swings for a while, and has to hang still before it can be switched again.</summary>
public sealed class LRLight_CB(ITazuUnit inner, int behaviourId) : ClickChangeLightIntensity_CB(inner, behaviourId)
{
    const float Widest = 10, ToSide = 0.5f, Across = 1;

    bool canclick = true;

    public override bool ShowState
    {
        get => base.ShowState;
        set
        {
            if (canclick) base.ShowState = value;
        }
    }

    protected override void ChangeStat(bool isLit)
    {
        base.ChangeStat(isLit);
        Run(Swing());
    }

    IEnumerator Swing()
    {
        canclick = false;
        yield return View.TurnLocalTo(Widest, ToSide).SetEase(Ease.InOutCubic);
        yield return View.TurnLocalTo(-Widest, Across).SetEase(Ease.InOutCubic).Yoyo();
        yield return View.TurnLocalTo(0, ToSide).SetEase(Ease.InOutCubic);
        canclick = true;
    }
}
