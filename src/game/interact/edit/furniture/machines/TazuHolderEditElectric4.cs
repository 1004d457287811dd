using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A lift for toys. Its platform, the node "back", goes down and up while something stands on it.</summary>
[Needs("back", "cover", "holdRoot", "droparea", "min", "max")]
public sealed class TazuHolderEditElectric4(ITazuUnit inner, int behaviourId) : TazuHolderFloorBasedLongBench_EditMode(inner, behaviourId)
{
    const float Lowest = -1.76f, Highest = 1.81f;
    const float SecondsToMiddle = 2.5f, SecondsToTop = 5;

    static readonly Vector3 Aside = new(0.35f, 0, 0);

    static readonly string[] Companions = ["cover", "holdRoot", "droparea", "min", "max"];

    Tween ride = null!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        var back = Find("back");
        var start = back.LocalPosition.Y;
        var companions = Array.ConvertAll(Companions, name => (node: Find(name), offset: Find(name).LocalPosition - back.LocalPosition));
        ride = new Sequence(back)
            .Append(back.MoveLocalY(Lowest, SecondsToMiddle).SetEase(Ease.Linear))
            .Append(back.MoveLocalY(Highest, SecondsToTop).SetEase(Ease.Linear))
            .Append(back.MoveLocalY(start, SecondsToMiddle).SetEase(Ease.Linear))
            .Endless()
            .OnUpdate(() =>
            {
                foreach (var (node, offset) in companions) node.LocalPosition = back.LocalPosition + offset;
            });
        ride.Pause();
    }

    protected internal override void RestoreState()
    {
        base.RestoreState();
        if (ContainedUnits.Count > 0) ride.Play();
    }

    protected override void DropOverHandle(TazuPlacerDecoratorBase placer)
    {
        base.DropOverHandle(placer);
        ride.Play();
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        if (ContainedUnits.Count == 0) ride.Pause();
    }

    /// <summary>Friends ride standing.</summary>
    protected override void SetPlacerExtraHandle(TazuPlacerDecoratorBase placer) { }

    protected override Vector2 GetDropTargetWorldPos(TazuPlacerDecoratorBase placer, Vector2 crossPoint) =>
        BesideOthers(placer, new(StandingOn(crossPoint, placer), 0), Aside).AsVector2();
}

public class EditElectric4HolderDirty(int behaviourID) : FloorBasedLongEditModeHolderDirty(behaviourID);
