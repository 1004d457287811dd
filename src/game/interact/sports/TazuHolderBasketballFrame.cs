using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A hoop: what is thrown into it falls through to "drop", bounces, and lies on the court.</summary>
[TakesNoTouch]
[Needs("drop")]
[Reads("sound", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class TazuHolderBasketballFrame(ITazuUnit inner, int behaviourId) : TazuHolderDecorator(inner, behaviourId)
{
    /// <summary>The court.</summary>
    public const int FLOOR_UNIT_ID = 36190;

    public const float VERTIVAL_DROP_VELOCITY = 8.5f;

    /// <summary>The height of the bounce, as a part of the height of the fall.</summary>
    public const float VERTIVAL_BOUNCING_RATIO = 0.2f;

    TazuHolderDecorator? FloorHolder => AllHolders.Find(holder => holder.TazuUnitCfg.id == FLOOR_UNIT_ID);

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    /// <summary>A ball that was saved while it fell lies at "drop" until the court is there.</summary>
    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (Take(placer, holdTypeId) is not { } holdRoot) return null;
        ApplyHeldPose(placer);
        placer.UnitView.TrsTazu.Position = worldpos;
        AddPlacerTweener(placer, holdRoot.PointToLocal(Find("drop").Position.AsVector2()), ifImmediately);
        Remember(placer);
        return holdRoot;
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        if (IsSceneReady) PlaySound(Row.relatedIntVal);
    }

    void AddPlacerTweener(TazuPlacerDecoratorBase placer, Vector2 target, bool ifImmediately)
    {
        var height = MathF.Abs(target.Y - placer.UnitView.TrsTazu.LocalPosition.Y);
        var (bounce, seconds) = (height * VERTIVAL_BOUNCING_RATIO, height / VERTIVAL_DROP_VELOCITY);
        var bounceSeconds = seconds * VERTIVAL_BOUNCING_RATIO;
        Settle(placer, new Vector3(target, 0), ifImmediately, view => new Sequence(view)
            .Append(view.MoveLocalX(target.X, seconds).SetEase(Ease.Linear))
            .Join(view.MoveLocalY(target.Y, seconds).SetEase(Ease.InQuad))
            .AppendCallback(placer.Land)
            .Append(view.MoveLocalY(target.Y + bounce, bounceSeconds).SetEase(Ease.OutQuad))
            .Append(view.MoveLocalY(target.Y, bounceSeconds).SetEase(Ease.InQuad)), atRest: () => LetGo(placer));
    }

    protected override void OnSceneLoadedExtraHandle()
    {
        foreach (var unit in HeldUnits.ToArray())
            if (unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is { } placer) LetGo(placer);
    }

    void LetGo(TazuPlacerDecoratorBase placer)
    {
        if (!ifDirtyValid || FloorHolder is not { } floor) return;
        Send(Events.START_MOVE_DRAGGER, placer.UnitIndex);
        floor.SetPlacerOnHolder(placer, HoldId.Polygon, placer.UnitView.TrsTazu.Position, ifOrder: true, ifImmediately: true);
        ReorderScene();
    }
}
