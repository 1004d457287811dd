using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bed: whoever or whatever is put in lies down and snores, and characters fall asleep.</summary>
/// <remarks>
/// The sleeper's feet rest on the hold root, and the row's angle turns the sleeper counter-clockwise about them. Whatever is short
/// moves up to the pillow, or the quilt would cover its face.
/// </remarks>
[Reads("angle", nameof(tazuHolderBehaviourItem.relatedStrVals))]
[Reads("board", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public class TazuHolderBed(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    const float SecondsToLieDown = 0.3f;

    /// <summary>From the foot of the bed to the top of a toy whose head is to lie on the pillow.</summary>
    const float FeetToToysTop = 2.4f;

    [Sound] static readonly int[] Snores = [5043, 5042];

    /// <summary>How a sleeper is turned, counter-clockwise.</summary>
    protected virtual float Angle => Row.relatedStrVals is [var degrees, ..] ? StaticFloatPrase.FloatPrase(degrees) : 0;

    /// <summary>Where a sleeper's feet rest, from the hold root.</summary>
    protected virtual Vector2 FeetOn(Node holdRoot) => Vector2.Zero;

    /// <summary>
    /// The row's board, such as a blanket, lies before the bed and holds what a sleeper is brought. A free bed comes first.
    /// </summary>
    public override bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        base.GetHolderFilterCondition(placer, raycast) || (raycast.key.Uid == Row.relatedIntVal && IsFreeFor(placer, raycast.value.Point));

    bool IsFreeFor(TazuPlacerDecoratorBase placer, Vector2 place) =>
        ContainedUnits.Count == 0 && TriggerInfo.TriggerCollider?.Contains(place) == true && CanPlacerPutOnThisHolder(placer, out _);

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        LoopSound(Chance.OneOf(Snores));
    }

    /// <summary>Lying down takes its time even while the scene is being loaded.</summary>
    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately)
    {
        var feet = placer.DropNodeOffset * placer.Outermost.DefaultScale.AsVector2() * ScaleRatio;
        var toPillow = Vector2.UnitY * WayToPillow(placer);
        var place = new Vector3(FeetOn(holdRoot) + TazuInteractUtils.GetPointRotByPointPos(toPillow - feet, Vector2.Zero, Angle), 0);
        Settle(placer, place, ifImmediately: false, view => new Sequence(view)
            .Append(view.MoveLocal(place, SecondsToLieDown).SetEase(Ease.OutQuad))
            .Join(view.TurnLocalTo(Angle, SecondsToLieDown).SetEase(Ease.OutQuad)));
    }

    /// <summary>How far up somebody or something short lies.</summary>
    float WayToPillow(TazuPlacerDecoratorBase placer)
    {
        if (placer.IsCharacter) return (placer.GetTargetBehaviourDecorator<TazuHolderRoleHuman>()?.ChinLowerBy ?? 0) * ScaleRatio;
        ApplyHeldPose(placer);    // upright, to be measured
        var stretch = placer.UnitView.TrsTazu.Parent!.Scale.Y;    // of a hammock that sways
        return Math.Max(0, FeetToToysTop - BoundsOf(placer).Size.Y / stretch);
    }

    /// <summary>The unit is still upright: this brings its middle, and not its foot, to where it would lie.</summary>
    protected override Vector2 PlaceFor(TazuPlacerDecoratorBase unit, int holdId)
    {
        if (!UsedHoldRootDict.TryGetValue(holdId, out var feet)) return base.PlaceFor(unit, holdId);
        var body = BoundsOf(unit);
        var halfHeight = body.Size.Y / 2;
        var fromFeet = Vector2.UnitY * Math.Max(halfHeight, FeetToToysTop - halfHeight);
        var middle = feet.PointToWorld(FeetOn(feet) + TazuInteractUtils.GetPointRotByPointPos(fromFeet, Vector2.Zero, Angle));
        return unit.UnitView.TrsTazu.Position.AsVector2() + middle - body.Center;
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        EndLoopSound();
    }

    protected override void SetRoleExtraPos(TazuIndex index) => Send(Events.TRY_SET_ROLE_AS_LYING_STATE, index);

    protected override void SetRoleExitExtraPos(TazuIndex index) => Send(Events.TRY_SET_ROLE_AS_IDLE_STATE, index);
}

public class RoleBedHolderDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID);
