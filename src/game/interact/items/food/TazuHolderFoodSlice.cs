using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The top of a slice, on which the next slice lies. A pile is a chain of slices, each holding the one above.</summary>
[NeedsBefore(typeof(TazuDraggerDecorator))]
[NeedsBefore(typeof(TazuPlacerTazuFoodSlice))]    // which fits the drag collider to the picture
public class TazuHolderFoodSlice(ITazuUnit inner, int behaviourId) : TazuHolderDecorator(inner, behaviourId)
{
    /// <summary>An edge from each slice to the one that lies on it. Unlike the containment graph, it has no hidden foods.</summary>
    public static DirectedGraph PileGraph => Piles.Instance.Graph;

    protected TouchShape? DragCollider => Sibling<TazuDraggerDecorator>()?.DragCollider;

    public static void AddPilePath(int source, int target) => PileGraph.AddEdge(source, target);

    public static void RemovePilePath(int source, int target) => PileGraph.RemoveEdge(source, target);

    public static void AddPileNode(int slice) => PileGraph.AddVertex(slice);

    public static void RemovePileNode(int slice) => PileGraph.RemoveVertex(slice);

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        AdjustTriggerColliderShape();
        AtEnd(() => RemovePileNode(UnitIndex.InsId));
    }

    /// <summary>Gives the trigger shape the outline of the drag collider.</summary>
    protected virtual void AdjustTriggerColliderShape()
    {
        if (TriggerInfo.TriggerCollider is not PolygonShape trigger || DragCollider is not PolygonShape outline) return;
        trigger.Paths = [.. outline.Paths.Select(path => Array.ConvertAll(path, InTriggerSpace))];

        Vector2 InTriggerSpace(Vector2 point) => trigger.Node.PointToLocal(outline.Node.PointToWorld(point));
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        Sibling<TazuDraggerDecorator>()!.CanBeSelected(hit, hits);

    public virtual int GetValidHoldRootType() => Row.holdAreaType;

    public virtual bool CanPlaceNewFoodSlice() => ContainedUnits.Count == 0;

    /// <summary>The top of the pile that lies on this slice; null when something else lies on it.</summary>
    public virtual TazuHolderFoodSlice? GetValidHolderSlice() => CanPlaceNewFoodSlice()
        ? this
        : HeldUnits.FirstOrDefault()?.GetTargetBehaviourDecorator<TazuHolderFoodSlice>()?.GetValidHolderSlice();

    protected override bool Wants(TazuPlacerDecoratorBase placer) => placer.PlacerType == EPlacerType.RoleRelated_TazuFoodSlice;

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        AddPilePath(UnitIndex.InsId, placer.UnitIndex.InsId);
        PileChanged();
    }

    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately)
    {
        placer.UnitView.TrsTazu.LocalPosition = GetDropOffset(placer);
        if (!ifImmediately) placer.Land();
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        RemovePilePath(UnitIndex.InsId, placer.UnitIndex.InsId);
        PileChanged();
    }

    /// <summary>A slice was laid on this one or higher up, or taken off. The news is passed down, in case a burger lies there.</summary>
    protected virtual void PileChanged()
    {
        if (Sibling<TazuPlacerDecoratorBase>()?.PlacerHolder is TazuHolderFoodSlice { ifDisposed: false } below) below.PileChanged();
    }

    sealed class Piles : Singleton<Piles>
    {
        public DirectedGraph Graph { get; } = new();
    }
}

public class FoodSliceHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
