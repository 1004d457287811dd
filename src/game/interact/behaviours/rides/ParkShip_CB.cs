using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The pirate ship, which swings about the 0,0 of its drawing.</summary>
public sealed class ParkShip_CB(ITazuUnit inner, int behaviourId) : FairgroundRide(inner, behaviourId)
{
    const float Tilt = 15, SecondsOfSwing = 1;

    [Sound] const int Music = 2113;

    Tween? tweener;

    protected override void TryToPlay()
    {
        LightUp(Music);
        tweener?.Kill();
        tweener = View.TurnLocalTo(-Tilt, SecondsOfSwing / 2).SetEase(Ease.Linear)
            .OnComplete(() => tweener = View.TurnLocalTo(Tilt, SecondsOfSwing).SetEase(Ease.Linear).Endless(Loop.Yoyo));
    }

    protected override void TryToStop()
    {
        base.TryToStop();
        tweener?.Kill();
        View.LocalAngle = 0;
    }
}
