using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A turning plate for food: each piece goes to the nearest free child of "points", and rides around upright.</summary>
public sealed class TazuHolderScrollFoodPlate_Edit(ITazuUnit inner, int behaviourId)
    : TazuHolderAreaDropperMultiPoints(inner, behaviourId), ITazuEdit
{
    const float SecondsOfTurn = 10;
    const float SecondsToPlace = 0.3f;

    readonly Dictionary<TazuPlacerDecoratorBase, Node> riders = [];

    Node[] places = [];

    ScrollFoodPlateHolderDirty Record => State<ScrollFoodPlateHolderDirty>();

    public override void InitBehaviour()
    {
        places = [.. AllPoints];
        base.InitBehaviour();
        trsPoints.TurnBy(360, SecondsOfTurn).SetEase(Ease.Linear).Endless(Loop.Incremental);
        EachLateTick(UpdateHandle);
    }

    void UpdateHandle()
    {
        foreach (var place in places) place.LocalAngle = -trsPoints.LocalAngle;
        foreach (var (food, place) in riders)
            if (!TazuInteractManager.Instance.UnitTweeners.ContainsKey(food.UnitIndex)) SetOn(place, food);
    }

    static void SetOn(Node place, TazuPlacerDecoratorBase food, float part = 1, Vector2 from = default)
    {
        var view = food.UnitView.TrsTazu;
        view.Position = new(Vector2.Lerp(from, StandingOn(place.Position.AsVector2(), food), part), view.Position.Z);
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        Sibling<TazuDraggerDecorator>()?.CanBeSelected(hit, hits) == true;

    protected override bool Wants(TazuPlacerDecoratorBase placer) => placer is TazuPlacerRoleRelated { ifEatable: true };

    protected override Vector2 GetDropTargetWorldPos(TazuPlacerDecoratorBase placer, Vector2 crossPoint) => StandingOn(crossPoint, placer);

    /// <summary>The place goes on turning while the food is on its way.</summary>
    protected override void AnimRoutine(TazuPlacerDecoratorBase placer, Vector2 targetPos, bool ifImmediately)
    {
        var place = places[SetDict[placer.UnitIndex]];
        Settle(placer, new(placer.UnitView.TrsTazu.Parent!.PointToLocal(targetPos), 0), ifImmediately, view =>
        {
            var from = view.Position.AsVector2();
            return Tween.Value(view, 0, 1, SecondsToPlace, part => SetOn(place, placer, part, from)).SetEase(Ease.OutQuad);
        }, atRest: () => DropOverHandle(placer));
        ReorderScene();
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        var place = SetDict[placer.UnitIndex];
        riders[placer] = places[place];
        if (!ifDirtyValid) return;
        Record.UnitPosDict[placer.UnitIndex.InsId] = place;
        Save();
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        riders.Remove(placer);
        if (!ifDirtyValid) return;
        Record.UnitPosDict.Remove(placer.UnitIndex.InsId);
        Save();
    }

    protected internal override void RestoreState()
    {
        foreach (var food in riders.Keys.ToArray())
        {
            if (!Record.UnitPosDict.TryGetValue(food.UnitIndex.InsId, out var place)) continue;
            SetDict[food.UnitIndex] = place;
            riders[food] = places[place];
        }
    }
}

/// <summary>A turning plate: at which of its points each unit lies.</summary>
public class ScrollFoodPlateHolderDirty(int behaviourID) : AreaDropperHolderMultiPointDirty(behaviourID)
{
    public OrderedDictionary<int, int> UnitPosDict = [];
}
