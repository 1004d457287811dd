using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Baby scales: the tray sinks and the needle turns, by the same amount whatever is put on them.</summary>
[Needs(Tray, Needle)]
public sealed class Weight_Holder(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    const string Tray = "holdRoot", Needle = "point";

    /// <summary>The tray's local height and the needle's angle under a load.</summary>
    const float moveY = 0.44f, LoadedAngle = -30;

    const float SecondsToSettle = 0.8f;

    [Sound] const int Stretch = 2203;

    Node hoodroot = null!, point = null!;
    Tween? holdtweener, pointtweener;

    /// <summary>The tray's local height while it is empty.</summary>
    float oldY;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        (hoodroot, point) = (Find(Tray), Find(Needle));
        oldY = hoodroot.LocalPosition.Y;
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (!ifLoadDirtyState) Extensions.PlaySound(Stretch, playType: EAudioPlayType.Unique);
        Swing(moveY, LoadedAngle);
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        Swing(oldY, 0);
    }

    void Swing(float trayY, float needleAngle)
    {
        holdtweener?.Kill();
        pointtweener?.Kill();
        holdtweener = hoodroot.MoveLocalY(trayY, SecondsToSettle);
        pointtweener = point.TurnLocalTo(needleAngle, SecondsToSettle);
    }
}
