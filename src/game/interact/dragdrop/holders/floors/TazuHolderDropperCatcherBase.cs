using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A floor. A unit that no holder takes falls to the floor's outline and bounces; one released on the floor stays there.</summary>
[TakesNoTouch]
public class TazuHolderDropperCatcherBase : TazuHolderDecorator
{
    readonly FloorShadows shadows;

    public TazuHolderDropperCatcherBase(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        AllDropperCathcer.Add(UnitIndex, this);
        AtEnd(() => AllDropperCathcer.Remove(UnitIndex));
        shadows = (TriggerInfo.TriggerCollider?.Node ?? View).Add(new FloorShadows());
    }

    /// <summary>Every live floor, oldest first.</summary>
    public static OrderedDictionary<TazuIndex, TazuHolderDropperCatcherBase> AllDropperCathcer => HolderRegistry.Instance.Floors;

    /// <summary>Whether this unit may fall to this floor.</summary>
    public virtual bool CanBeSearched(ITazuUnit unit) =>
        TazuHolderRoleNew.IsCharacter(unit.UnitIndex.InsId) ? Row.isRoleValid != 1 : Row.isRoleOnly != 1;

    /// <summary>A floor never takes a touch away from the things that stand on it.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        shadows.Order = baseOrder + 1;
        shadows.Update(HeldUnits);
    }

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (Def_SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder: false, ifImmediately) is not { } holdRoot) return null;
        Send(Events.PLACE_GROUND_PLAY_SOUND, new(placer.UnitIndex, 0));
        SetPlacerAtHolderSetDirty(placer);
        return holdRoot;
    }

    /// <summary>Saves a unit that was put directly on the floor.</summary>
    protected virtual void SetPlacerAtHolderSetDirty(TazuPlacerDecoratorBase placer) => Remember(placer);

    /// <summary>Takes a unit that no holder accepted, lets it fall, and saves where it is going to land.</summary>
    public virtual void SetDropperOnCatcher(TazuPlacerDecoratorBase dropper)
    {
        if (Take(dropper, HoldId.Polygon) == null) return;
        ApplyHeldPose(dropper);
        StartDrop(dropper, out var dropperPos);
        SetPlacerDirtyHandle(dropper, new Vector3(dropperPos, dropper.RestingPlace.Z));
        OnPlaced(dropper);
    }

    protected virtual void StartDrop(TazuPlacerDecoratorBase dropper, out Vector2 dropperPos)
    {
        dropperPos = GetDropOpDropPos(dropper);
        AnimRoutine(dropper, dropperPos);
    }

    /// <summary>The world position at which a falling unit comes to rest, with its drop node on the landing point.</summary>
    protected virtual Vector2 GetDropOpDropPos(TazuPlacerDecoratorBase dropper)
    {
        return StandingOn(InReach(dropper, LandingBelow(dropper.UnitView.TrsTazu.Position.AsVector2()), LandingBelow), dropper);

        Vector2 LandingBelow(Vector2 start) => GetTheLatestPointByDropper(dropper, start);
    }

    /// <summary>
    /// The landing point on the outline: straight above or below the start, else the nearest one. A floor may consist of several pieces.
    /// </summary>
    public virtual Vector2 GetTheLatestPointByDropper(TazuPlacerDecoratorBase dropper, Vector2 start)
    {
        if (TriggerInfo.TriggerCollider is not PolygonShape { Paths: [{ Length: > 0 }, ..] } shape) return Vector2.Zero;
        return shape.Paths.SelectMany(LandingsOn).MinBy(point => Vector2.DistanceSquared(point, start));

        IEnumerable<Vector2> LandingsOn(Vector2[] outline)
        {
            var corners = Array.ConvertAll(outline, corner => shape.Node.PointToWorld(corner + shape.Offset));
            return corners.Select((corner, i) => NearestToVertical(start, corner, corners[(i + 1) % corners.Length]));
        }
    }

    /// <summary>Where an edge crosses the vertical line through the start, or comes nearest to that line.</summary>
    static Vector2 NearestToVertical(Vector2 start, Vector2 from, Vector2 to) => from.X == to.X
        ? new Vector2(from.X, Math.Clamp(start.Y, Math.Min(from.Y, to.Y), Math.Max(from.Y, to.Y)))
        : Vector2.Lerp(from, to, Math.Clamp((start.X - from.X) / (to.X - from.X), 0, 1));

    /// <summary>The fall to a world position. An override starts its own move with <see cref="TazuHolderDecorator.Settle"/>.</summary>
    protected virtual void AnimRoutine(TazuPlacerDecoratorBase dropper, Vector2 targetPos)
    {
        var unit = dropper.UnitIndex;
        Fall(dropper, targetPos, ifImmediately: false, Ease.InQuad, TouchDown, ComeToRest);
        AnnounceFlight(dropper);

        void TouchDown()
        {
            Send(Events.DROP_GROUND_PLAY_SOUND, new(unit, 0));
            DropperFirstDrop(unit);
        }

        void ComeToRest()
        {
            AnnounceArrival(unit);
            DroppOver(unit);
        }
    }

    /// <summary>Hook: a falling unit first touches the floor.</summary>
    protected virtual void DropperFirstDrop(TazuIndex unit) { }

    /// <summary>Hook: a fallen unit has come to rest.</summary>
    protected virtual void DroppOver(TazuIndex unit) { }

    /// <summary>Stops a unit's fall where it is, without calling the hooks.</summary>
    protected void StopDropperAnim(TazuIndex unit)
    {
        if (!ContainedUnits.ContainsKey(unit) || !TazuInteractManager.Instance.UnitTweeners.ContainsKey(unit)) return;
        TazuInteractManager.Instance.ClearUnitTween(unit, ifFinish: false);
        AnnounceArrival(unit);
    }
}

public class DropperCatcherBaseHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
