using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A shelf board, a counter, a pool: what is let go above it falls to its line and bounces.</summary>
[Needs("droparea", "min", "max")]
[TakesNoTouch]
public class TazuHolderAreaDropper : TazuHolderDecorator
{
    public TazuHolderAreaDropper(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) => InitAreaDropperHolderNode();

    /// <summary>Above it things fall.</summary>
    protected TouchShape? dropAreaCollider { get; set; }

    /// <summary>The ends of the line on which things stand.</summary>
    protected Node trsMin { get; set; } = null!;

    /// <inheritdoc cref="trsMin"/>
    protected Node trsMax { get; set; } = null!;

    /// <summary>Looks for the nodes between which, and above which, things fall.</summary>
    protected virtual void InitAreaDropperHolderNode()
    {
        (trsMin, trsMax) = (Find("min"), Find("max"));
        InitDropAreaCollider();
    }

    protected virtual void InitDropAreaCollider() => dropAreaCollider = View.Find("droparea")?.Get<TouchShape>();

    /// <summary>A finger goes past it to what lies behind.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    public override bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        raycast.value.Shape != null && raycast.value.Shape == dropAreaCollider || base.GetHolderFilterCondition(placer, raycast);

    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.Polygon;
        return HasRoom && IsWelcome(placer) && Fits(placer);
    }

    public override Node? SetPlacerOnHolder(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        if (!CheckPlacerExecuteDropAreaHandle(placer, worldpos)) return base.SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder, ifImmediately);

        var landing = GetDropPoint(placer, worldpos);
        if (Take(placer, holdTypeId) is not { } area) return null;
        AnimRoutine(placer, GetDropTargetWorldPos(placer, landing), ifImmediately);
        Remember(placer);
        if (ifOrder) ReorderScene();
        return area;
    }

    /// <summary>Whether a unit falls that is let go here. On the surface where things are put it stays where it is.</summary>
    protected virtual bool CheckPlacerExecuteDropAreaHandle(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        if (ifLoadDirtyState || dropAreaCollider == null) return false;
        var foot = FootOf(placer, worldpos);
        var isOnSurface = TriggerInfo.TriggerCollider is { } surface && surface != dropAreaCollider && surface.Contains(foot);
        return !isOnSurface && dropAreaCollider.Contains(foot);
    }

    /// <summary>The point under which a unit looks for its place, if its middle is here.</summary>
    protected static Vector2 FootOf(TazuPlacerDecoratorBase placer, Vector3 worldpos) =>
        (worldpos + placer.Outermost.GetDragEndValidatePos() - placer.UnitView.TrsTazu.Position).AsVector2();

    /// <summary>The point of the line on which a unit lands.</summary>
    protected virtual Vector2 GetDropPoint(TazuPlacerDecoratorBase placer, Vector3 worldpos) => GetDropPoint_Internal(FootOf(placer, worldpos), trsMin, trsMax);

    /// <summary>The point of a line straight above or below another one; the nearer end beside the line.</summary>
    protected static Vector2 GetDropPoint_Internal(Vector2 origin, Node min, Node max)
    {
        var (from, to) = (min.Position.AsVector2(), max.Position.AsVector2());
        return from.X == to.X ? from : Vector2.Lerp(from, to, Math.Clamp((origin.X - from.X) / (to.X - from.X), 0, 1));
    }

    /// <summary>Where a unit's middle is when it stands on a point.</summary>
    protected virtual Vector2 GetDropTargetWorldPos(TazuPlacerDecoratorBase placer, Vector2 crossPoint) => StandingOn(crossPoint, placer);

    /// <summary>Brings a unit to its place.</summary>
    protected virtual void AnimRoutine(TazuPlacerDecoratorBase placer, Vector2 targetPos, bool ifImmediately) =>
        Fall(placer, targetPos, ifImmediately, Ease.Linear, touches: () => FirstDropOverHandle(placer), atRest: () => DropOverHandle(placer));

    /// <summary>A falling unit touches the line for the first time.</summary>
    protected virtual void FirstDropOverHandle(TazuPlacerDecoratorBase placer) { }

    /// <summary>A unit lies still.</summary>
    protected virtual void DropOverHandle(TazuPlacerDecoratorBase placer) { }
}

public class AreaDropperHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
