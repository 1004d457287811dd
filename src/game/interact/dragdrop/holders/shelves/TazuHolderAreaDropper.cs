using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A shelf board, a counter, a pool: a unit released over the drop area falls to the landing line and bounces.</summary>
[Needs("droparea", "min", "max")]
[TakesNoTouch]
[Needs<PolygonShape>("droparea")]
public class TazuHolderAreaDropper : TazuHolderDecorator
{
    public TazuHolderAreaDropper(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) => InitAreaDropperHolderNode();

    /// <summary>The drop area; null when the drawing has none, and then nothing falls.</summary>
    protected TouchShape? dropAreaCollider { get; set; }

    /// <summary>The left end of the landing line.</summary>
    protected Node trsMin { get; set; } = null!;

    /// <summary>The right end of the landing line.</summary>
    protected Node trsMax { get; set; } = null!;

    /// <summary>The drop area's outlines in its node's space.</summary>
    protected Vector2[][] DropareaPolygons => field ??= PolygonsOf(dropAreaCollider);

    /// <summary>Finds the landing line and the drop area. Runs in this class's constructor, before a subclass's.</summary>
    protected virtual void InitAreaDropperHolderNode()
    {
        trsMin = Find("min");
        trsMax = Find("max");
        InitDropAreaCollider();
    }

    protected virtual void InitDropAreaCollider() => dropAreaCollider = View.Find("droparea")?.Get<TouchShape>();

    /// <summary>The first hold root's outlines in its own space.</summary>
    protected virtual Vector2[][] GetHoldrootPolygons() => PolygonsOf(UsedHoldRootDict.Values.FirstOrDefault()?.Get<TouchShape>());

    static Vector2[][] PolygonsOf(TouchShape? shape) => shape is PolygonShape polygon
        ? [.. polygon.Paths.Select(path => Array.ConvertAll(path, point => point + polygon.Offset))]
        : [];

    /// <summary>Touches pass through to the units behind.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    public override bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        (dropAreaCollider != null && raycast.value.Shape == dropAreaCollider)
        || base.GetHolderFilterCondition(placer, raycast);

    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.Polygon;
        return HasRoom && IsWelcome(placer) && Fits(placer);
    }

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (!CheckPlacerExecuteDropAreaHandle(placer, worldpos))
            return base.Place(placer, holdTypeId, worldpos, ifImmediately);

        var landing = GetDropPoint(placer, worldpos);
        if (Take(placer, holdTypeId) is not { } holdRoot) return null;
        ApplyHeldPose(placer);
        var target = GetDropTargetWorldPos(placer, landing);
        SetPlacerDirtyHandle(placer, new Vector3(target, holdRoot.Position.Z));
        AnimRoutine(placer, target, ifImmediately);
        return holdRoot;
    }

    protected override Vector2 PlaceFor(TazuPlacerDecoratorBase unit, int holdId)
    {
        var here = unit.UnitView.TrsTazu.Position;
        return CheckPlacerExecuteDropAreaHandle(unit, here)
            ? GetDropTargetWorldPos(unit, GetDropPoint(unit, here))
            : base.PlaceFor(unit, holdId);
    }

    /// <summary>Whether a unit released here falls: over the drop area it does, unless it is over the hold area as well.</summary>
    protected virtual bool CheckPlacerExecuteDropAreaHandle(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        if (ifLoadDirtyState || dropAreaCollider == null) return false;
        var foot = FootOf(placer, worldpos);

        // A board that has no surface of its own uses its drop area as the hold root.
        var surface = TriggerInfo.TriggerCollider;
        if (surface != null && surface != dropAreaCollider && Covers(GetHoldrootPolygons(), surface)) return false;
        return Covers(DropareaPolygons, dropAreaCollider);

        bool Covers(Vector2[][] polygons, TouchShape shape) =>
            polygons.Any(polygon => TazuInteractUtils.IsPointInPolygon(shape.Node.PointToLocal(foot), polygon));
    }

    /// <summary>The point of the landing line on which a unit released at a world position lands.</summary>
    protected virtual Vector2 GetDropPoint(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        return InReach(placer, LandingNear(FootOf(placer, worldpos)), LandingNear);

        Vector2 LandingNear(Vector2 point) => GetDropPoint_Internal(point, trsMin, trsMax);
    }

    /// <summary>The point of a line straight above or below the origin; beside the line, its nearer end.</summary>
    protected virtual Vector2 GetDropPoint_Internal(Vector2 origin, Node min, Node max)
    {
        var (from, to) = (min.Position.AsVector2(), max.Position.AsVector2());
        return from.X == to.X ? from : Vector2.Lerp(from, to, Math.Clamp((origin.X - from.X) / (to.X - from.X), 0, 1));
    }

    /// <summary>The world position of a unit's view when the unit stands on a landing point.</summary>
    protected virtual Vector2 GetDropTargetWorldPos(TazuPlacerDecoratorBase placer, Vector2 crossPoint) => StandingOn(crossPoint, placer);

    /// <summary>The fall to a world position. An override starts its own move with <see cref="TazuHolderDecorator.Settle"/>.</summary>
    protected virtual void AnimRoutine(TazuPlacerDecoratorBase placer, Vector2 targetPos, bool ifImmediately) =>
        Fall(placer, targetPos, ifImmediately, Ease.Linear, () => FirstDropOverHandle(placer), () => DropOverHandle(placer));

    /// <summary>Hook: a falling unit first touches the line. Not called for an immediate placement.</summary>
    protected virtual void FirstDropOverHandle(TazuPlacerDecoratorBase placer) { }

    /// <summary>Hook: a fallen unit has come to rest.</summary>
    protected virtual void DropOverHandle(TazuPlacerDecoratorBase placer) { }

    /// <summary>Stops the moves of all held units where they are, without calling the hooks.</summary>
    protected void StopAnimation()
    {
        foreach (var unit in ContainedUnits.Keys) TazuInteractManager.Instance.ClearUnitTween(unit, ifFinish: false);
    }

    public override void Dispose()
    {
        StopAnimation();
        base.Dispose();
    }
}

public class AreaDropperHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
