using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A wardrobe, a rack: several lanes, each with a landing line of its own. A thing falls to the line of the lane over which it was let
/// go, and from anywhere else it goes to the nearest lane.
/// </summary>
/// <remarks>
/// The outlines of "droparea" are the lanes, from back to front. Lane 0 has its line between the nodes "0" of "min" and "max", and is
/// drawn between the nodes "0" of "b" and "f"; all else of the drawing lies behind the lanes. Where the hold area has an outline for
/// the lane, things stay where they are let go.
/// </remarks>
public partial class TazuHolderNAreaDropper(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    /// <summary>The lanes by their numbers, from back to front.</summary>
    public OrderedDictionary<int, DropNode> AllDropNodes { get; } = [];

    /// <summary>The lane of each held unit.</summary>
    public OrderedDictionary<TazuIndex, int> SetDict { get; } = [];

    /// <summary>The node with the lanes' backs; null when no lane has one.</summary>
    protected Node? TrsB { get; private set; }

    /// <summary>The node with the lanes' fronts; null when no lane has one.</summary>
    protected Node? TrsF { get; private set; }

    protected override void InitAreaDropperHolderNode()
    {
        base.InitAreaDropperHolderNode();
        (TrsB, TrsF) = (View.Find("b"), View.Find("f"));
        InitAllDropNodes();
    }

    /// <summary>Fills <see cref="AllDropNodes"/>.</summary>
    protected virtual void InitAllDropNodes()
    {
        if (dropAreaCollider is not PolygonShape areas) return;
        for (var lane = 0; lane < areas.Paths.Count(); lane++) AllDropNodes[lane] = new DropNode(this, lane, areas, areas.Paths[lane]);
    }

    // Placing

    /// <summary>Hook: whether a lane takes things now. A shut drawer doesn't, except for what is restored or comes home.</summary>
    protected virtual bool IsOpen(IReorder lane) => !IsDoorShut || !IsBehindDoor(lane.Index);

    IEnumerable<DropNode> OpenLanes => AllDropNodes.Values.Where(lane => ifLoadDirtyState || IsOpen(lane));

    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId) =>
        base.CanPlacerPutOnThisHolder(placer, out validHoldId) && IsReachable(placer);

    /// <summary>Hook: whether there is a place that isn't shut for a unit that is let go where it is now.</summary>
    protected virtual bool IsReachable(TazuPlacerDecoratorBase placer) => OpenLanes.Any();

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        var falls = CheckPlacerExecuteDropAreaHandle(placer, worldpos, out var lane);
        var point = falls ? GetDropPoint(placer, worldpos, lane) : GetDropPointWithArea(placer, worldpos, out lane).AsVector2();
        if (Take(placer, holdTypeId) is not { } holdRoot) return null;

        SetDict[placer.UnitIndex] = lane;
        ApplyHeldPose(placer);
        var target = GetDropTargetWorldPos(placer, point);
        if (falls)
        {
            SetPlacerDirtyHandle(placer, new Vector3(target, holdRoot.Position.Z));
            AnimRoutine(placer, target, ifImmediately);
            return holdRoot;
        }
        if (holdTypeId == HoldId.Point) SetPointTypeHolderPlacerPos(placer, holdRoot, ifImmediately);
        else SetPolygonTypeHolderPlacerPos(placer, holdRoot, new Vector3(target, 0), ifImmediately);
        Remember(placer);
        return holdRoot;
    }

    protected override Vector2 PlaceFor(TazuPlacerDecoratorBase unit, int holdId)
    {
        var here = unit.UnitView.TrsTazu.Position;
        return CheckPlacerExecuteDropAreaHandle(unit, here, out var lane)
            ? GetDropTargetWorldPos(unit, GetDropPoint(unit, here, lane))
            : here.AsVector2();
    }

    /// <summary>Whether a unit that is let go here falls, and to which lane. Over a hold area it stays where it is.</summary>
    protected virtual bool CheckPlacerExecuteDropAreaHandle(TazuPlacerDecoratorBase placer, Vector3 worldpos, out int lane)
    {
        lane = -1;
        if (ifLoadDirtyState) return false;
        var foot = FootOf(placer, worldpos);
        if (OpenLanes.Any(node => node.CheckInHoldarea(foot))) return false;
        if (OpenLanes.FirstOrDefault(node => node.CheckInDroparea(foot)) is not { } below) return false;
        lane = below.Index;
        return true;
    }

    /// <summary>The point of a lane's line on which a unit lands.</summary>
    protected virtual Vector2 GetDropPoint(TazuPlacerDecoratorBase placer, Vector3 worldpos, int lane) =>
        GetDropPoint_Internal(FootOf(placer, worldpos), AllDropNodes[lane].min, AllDropNodes[lane].max);

    /// <summary>The nearest lane, and where a unit rests there: on its hold area where it is, otherwise on its line.</summary>
    protected virtual Vector3 GetDropPointWithArea(TazuPlacerDecoratorBase placer, Vector3 worldpos, out int lane)
    {
        var foot = FootOf(placer, worldpos);
        var nearest = OpenLanes.MinBy(node => node.DistanceTo(foot))
            ?? throw new InvalidOperationException($"{this} has no open lane");
        lane = nearest.Index;
        return nearest.CheckInHoldarea(foot) ? new Vector3(foot, worldpos.Z) : new Vector3(GetDropPoint(placer, worldpos, lane), 0);
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        SetDict.Remove(placer.UnitIndex);
    }

    // Draw order

    /// <summary>What is drawn one after the other, from back to front.</summary>
    protected virtual IEnumerable<IReorder> ReorderedParts => AllDropNodes.Values;

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        var order = baseOrder + 1;
        foreach (var own in View.Components.OfType<Renderer>()) own.Order = ++order;    // an armature there draws all the rest
        foreach (var part in View.Children.Where(IsBehindLanes)) order = Extensions.ReorderGenericNode(part, order);
        foreach (var part in ReorderedParts) order = part.ReOrder(order, ifSaveOrder);
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, order);
    }

    /// <summary>Whether a part of the drawing belongs to the body of the furniture, behind all lanes.</summary>
    protected virtual bool IsBehindLanes(Node part) => part != TrsB && part != TrsF && !UsedHoldRootDict.ContainsValue(part);

    /// <summary>The contents of a lane from back to front.</summary>
    public IEnumerable<ITazuUnit> UnitsIn(int lane) =>
        [.. GetOrderedPlacers().Where(unit => SetDict.TryGetValue(unit.UnitIndex, out var own) && own == lane)];

    /// <summary>A part of the furniture that numbers its own pictures.</summary>
    public interface IReorder
    {
        int Index { get; }

        /// <summary>Numbers the part's pictures above an order, and returns the last one given.</summary>
        int ReOrder(int baseorder, bool ifSaveOrder);
    }

    /// <summary>A lane.</summary>
    /// <param name="area">The shape with the outline over which things fall to this lane.</param>
    public class DropNode(TazuHolderNAreaDropper holder, int index, PolygonShape area, Vector2[] outline) : IReorder
    {
        readonly Vector2[] onTop = holder.TriggerInfo.TriggerCollider is PolygonShape surface && surface != holder.dropAreaCollider
            ? surface.Paths.ElementAtOrDefault(index) ?? []
            : [];

        public int Index { get; } = index;

        public Node min { get; } = holder.Find($"min/{Named(index)}");

        public Node max { get; } = holder.Find($"max/{Named(index)}");

        public Node? b { get; } = holder.TrsB?.Find(Named(index));

        public Node? f { get; } = holder.TrsF?.Find(Named(index));

        public PolygonShape droparea { get; } = area;

        static string Named(int lane) => lane.ToString(CultureInfo.InvariantCulture);

        /// <summary>Whether things fall to this lane from a world point.</summary>
        public bool CheckInDroparea(Vector2 point) => Covers(droparea, outline, point);

        /// <summary>Whether things stay at a world point of this lane.</summary>
        public bool CheckInHoldarea(Vector2 point) => Covers(holder.TriggerInfo.TriggerCollider, onTop, point);

        static bool Covers(TouchShape? shape, Vector2[] outline, Vector2 point) =>
            shape != null && TazuInteractUtils.IsPointInPolygon(shape.Node.PointToLocal(point) - shape.Offset, outline);

        /// <summary>How far a world point is from the landing line.</summary>
        public float DistanceTo(Vector2 point) => Vector2.Distance(point,
            TazuInteractUtils.Point2PolygonLatestPos([min.Position.AsVector2(), max.Position.AsVector2()], point));

        public virtual int ReOrder(int baseorder, bool ifSaveOrder)
        {
            var order = Extensions.ReorderGenericNode(b, baseorder + 1);
            foreach (var unit in holder.UnitsIn(Index))
            {
                unit.ReOrder(order, ifSaveOrder: true);
                order = unit.RenderOrder.OrderMax;
            }
            return Extensions.ReorderGenericNode(f, order);
        }
    }
}

public class NAreaDropperHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
