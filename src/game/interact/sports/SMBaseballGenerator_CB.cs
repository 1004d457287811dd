using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A machine that shoots a new ball from its mouth "s" into the glove, at or near "e".</summary>
[Needs("s", "e")]
public sealed class SMBaseballGenerator_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>The ball, and what catches it.</summary>
    public const int GEN_UNIT_ID = 36219, TARGET_HOLDER_ID = 36059;

    /// <summary>Seconds from one shot to the next, and of a ball's flight.</summary>
    public const float GEN_THREHOLD = 1, DROP_DURATION = 1;

    /// <summary>How far from "e" a ball may land.</summary>
    public static readonly Vector2 OffsetRange = new(0.7f, 0.3f);

    double? lastShot;

    public override void InitBehaviour() => OnTap(Shoot);

    void Shoot()
    {
        if (World.Current.Clock.Real - lastShot < GEN_THREHOLD) return;
        if (TazuHolderDecorator.AllHolders.Find(holder => holder.TazuUnitCfg.id == TARGET_HOLDER_ID) is not { } glove) return;
        lastShot = World.Current.Clock.Real;

        var spread = new Vector2(Chance.Between(-OffsetRange.X, OffsetRange.X), Chance.Between(-OffsetRange.Y, OffsetRange.Y));
        var spot = Find("e").Position + new Vector3(spread, 0);
        if (Produce(GEN_UNIT_ID, spot)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } ball) return;
        glove.SetPlacerOnHolder(ball, HoldId.Polygon, spot, ifOrder: true, ifImmediately: true);
        Fly(ball);
        ReorderScene();
    }

    /// <summary>Moves only the ball's view: its unit is in the glove from the beginning.</summary>
    void Fly(TazuPlacerDecoratorBase ball)
    {
        var view = ball.UnitView.TrsTazu;
        var (rest, mouth) = (view.LocalPosition, view.Parent!.PointToLocal(Find("s").Position.AsVector2()));
        view.LocalPosition = new Vector3(mouth, rest.Z);
        ball.HeadFor(rest, TazuInteractManager.Instance.AddTweenAtUnit(ball.UnitIndex, new Sequence(view)
            .Append(view.MoveLocalY(rest.Y, DROP_DURATION).SetEase(Ease.OutBounce))
            .Join(view.MoveLocalX(rest.X, DROP_DURATION).SetEase(Ease.OutCubic))));
    }
}
