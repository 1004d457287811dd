using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A claw machine. The pane keeps fingers off the toys. The one that is tapped slides to the chute, the line from "l" to "r", and can be
/// taken there.
/// </summary>
[Needs("l", "r"), Needs<Animator>("/")]
public sealed class TazuHolderToyVendingMachine_EditMode(ITazuUnit inner, int behaviourId) : TazuHolderNormal_EditMode(inner, behaviourId)
{
    const string MOVE_ANIM_NAME = "move";
    const float SlideSeconds = 0.2f;

    Animator amt_fork => field ??= View.Get<Animator>()!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.TRIGGER_SAME_LAYER_TOY_VENDINGMACHINE, (_, standsOn, finger) =>
        {
            if (HeldBy.InsId == standsOn.InsId) TryTriggerAtPos(finger);
        });
    }

    void TryTriggerAtPos(Vector2 finger)
    {
        var point = TazuInteractUtils.ScreenPosToScenePos(finger).AsVector2();
        var toy = HeldUnits.Select(unit => unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!)
            .FirstOrDefault(toy => IsUnder(point, toy) && !TazuInteractManager.Instance.UnitTweeners.ContainsKey(toy.UnitIndex));
        if (toy == null) return;

        if (amt_fork.State != MOVE_ANIM_NAME) amt_fork.Play(MOVE_ANIM_NAME);
        var chute = toy.UnitView.TrsTazu.Parent!.PointToLocal(GetDropPoint(toy));
        Settle(toy, new(chute, 0), ifImmediately: false, view => view.MoveLocal(new(chute, 0), SlideSeconds).SetEase(Ease.OutQuad));
        ReorderScene();
        KeepBehindPane(toy);
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        KeepBehindPane(placer);
    }

    void KeepBehindPane(TazuPlacerDecoratorBase toy)
    {
        var isBehind = TriggerInfo.TriggerCollider?.Contains(toy.RestingSortPoint.AsVector2()) == true;
        Send(Events.UPDATE_DRAGGER_VALID_STATE, new(toy.UnitIndex, !isBehind));
    }

    static bool IsUnder(Vector2 point, TazuPlacerDecoratorBase toy) =>
        toy.Outermost.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider?.Contains(point) == true;

    /// <summary>Where a toy stands at the nearest point of the chute.</summary>
    Vector2 GetDropPoint(TazuPlacerDecoratorBase toy)
    {
        Vector2[] chute = [Find("l").Position.AsVector2(), Find("r").Position.AsVector2()];
        return StandingOn(TazuInteractUtils.Point2PolygonLatestPos(chute, toy.UnitView.TrsTazu.Position.AsVector2()), toy);
    }
}
