using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cloth tiger: at a quick tap its two halves swing apart, look at each other, and come together again.</summary>
[Needs("left", "right")]
public sealed class TazuDraggerTiger(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    const float Apart = 0.3f, Seconds = 0.5f;

    [Sound] const int Swings = 3856;

    protected override void TouchEndExtraHandle(TazuGesture gesture)
    {
        base.TouchEndExtraHandle(gesture);
        if (CheckClick(gesture)) Run(Swing());
    }

    IEnumerator Swing()
    {
        CanBeDragged = false;
        PlaySound(Swings);
        var (left, right) = (Find("left"), Find("right"));
        left.MoveLocalX(left.LocalPosition.X - Apart, Seconds).SetEase(Ease.Linear);
        yield return right.MoveLocalX(right.LocalPosition.X + Apart, Seconds).SetEase(Ease.Linear);
        yield return Wait.Seconds(Seconds);
        left.MoveLocalX(left.LocalPosition.X + Apart, Seconds);    // the head is in more of a hurry than the tail
        yield return right.MoveLocalX(right.LocalPosition.X - Apart, Seconds).SetEase(Ease.Linear);
        CanBeDragged = true;
    }
}
