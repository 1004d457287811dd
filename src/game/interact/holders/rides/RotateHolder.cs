using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A seat that rocks and creaks for as long as somebody is in it.</summary>
public sealed class RotateHolder(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    const float Tilt = 10, SecondsOfSwing = 2;

    [Sound] const int Creaking = 2208;

    Tween? tweener;

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        // The placement comes first: it throws the last rider out, and that stops the seat and sets it straight.
        var angle = View.LocalAngle;
        var holdRoot = base.Place(placer, holdTypeId, worldpos, ifImmediately);
        if (holdRoot != null) RockFrom(angle);
        return holdRoot;
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        EndLoopSound();
        tweener?.Kill();
        View.LocalAngle = 0;
    }

    void RockFrom(float angle)
    {
        LoopSound(Creaking, EAudioPlayType.Unique);
        tweener?.Kill();
        View.LocalAngle = angle;
        tweener = View.TurnLocalTo(-Tilt, SecondsOfSwing / 2).SetEase(Ease.InOutCubic)
            .OnComplete(() => tweener = View.TurnLocalTo(Tilt, SecondsOfSwing).SetEase(Ease.InOutCubic).Endless(Loop.Yoyo));
    }
}
