using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the fireworks. They are carried like anything else; a quick tap lights the fuse, and after the show they go home. Nobody
/// can take one during its show.
/// </summary>
public abstract class TapFired(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    const float UntilShow = 0.5f;

    Routine? show;

    protected override void TouchEndExtraHandle(TazuGesture gesture)
    {
        base.TouchEndExtraHandle(gesture);
        if (!IsQuickTap(gesture) || show is { IsOver: false }) return;
        BeHeard();
        show = Run(Fire());
    }

    protected abstract void BeHeard();

    protected abstract IEnumerator Show();

    IEnumerator Fire()
    {
        yield return Wait.Seconds(UntilShow);
        CanBeDragged = false;
        TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: true);    // it may still be on its way down
        yield return Show();
        CanBeDragged = true;
        SendHome();
    }

    protected Tween Rise(float height, float seconds) => View.MoveLocalY(View.LocalPosition.Y + height, seconds);
}
