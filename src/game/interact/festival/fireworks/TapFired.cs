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

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnReset(() => show?.Stop());
    }

    protected override void TouchEndExtraHandle(TazuGesture gesture)
    {
        base.TouchEndExtraHandle(gesture);
        if (!CheckClick(gesture) || show is { IsOver: false }) return;
        BeHeard();
        show = Run(Fire());
    }

    protected abstract void BeHeard();

    /// <summary>What the firework does between fuse and flight home. It may leave its parts as they are at the end.</summary>
    protected abstract IEnumerator Show();

    IEnumerator Fire()
    {
        yield return Wait.Seconds(UntilShow);
        CanBeDragged = false;
        TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: true);    // it may still be on its way down
        var looks = View.Children.Select(part => (part, part.Active)).ToArray();
        try
        {
            yield return Show();
        }
        finally
        {
            foreach (var spark in View.Children.Except(looks.Select(look => look.part)).ToArray()) spark.Destroy();
            foreach (var (part, isShown) in looks) part.Active = isShown;
            foreach (var sparks in View.GetAllBelow<Particles>(inactiveToo: true)) sparks.Stop();
            CanBeDragged = true;
        }
        SendHome();
    }

    protected Tween Rise(float height, float seconds) => Fly(View.MoveLocalY(View.LocalPosition.Y + height, seconds));

    /// <summary>Makes a move the unit's only one, so a firework that is reset in mid-flight doesn't fly on.</summary>
    protected Tween Fly(Tween move) => TazuInteractManager.Instance.AddTweenAtUnit(UnitIndex, move);
}
