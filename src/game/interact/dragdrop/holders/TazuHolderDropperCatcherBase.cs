using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A floor. What no holder takes falls to its outline and bounces; what is let go on it stays where it is.</summary>
[TakesNoTouch]
public class TazuHolderDropperCatcherBase : TazuHolderDecorator
{
    readonly FloorShadows shadows;

    public TazuHolderDropperCatcherBase(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        AllDropperCathcer.Add(UnitIndex, this);
        shadows = (TriggerInfo.TriggerCollider?.Node ?? View).Add(new FloorShadows());
    }

    /// <summary>Every floor of the world, oldest first.</summary>
    public static OrderedDictionary<TazuIndex, TazuHolderDropperCatcherBase> AllDropperCathcer => Places.Instance.Floors;

    /// <summary>Whether it is a floor for this unit.</summary>
    public virtual bool CanBeSearched(ITazuUnit unit) => true;

    /// <summary>A finger never means the floor, but what stands on it.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        shadows.Order = baseOrder + 1;
        shadows.Update(HeldUnits);
    }

    /// <summary>Where in the world a unit that is let go somewhere would land: straight above or below, else at the nearest point.</summary>
    public virtual Vector2 GetTheLatestPointByDropper(TazuPlacerDecoratorBase dropper, Vector2 start)
    {
        if (TriggerInfo.TriggerCollider is not PolygonShape { Paths: [var outline, ..] } shape) return Vector2.Zero;
        var (nearest, least) = (Vector2.Zero, float.PositiveInfinity);
        for (var i = 0; i < outline.Length; i++)
        {
            var (from, to) = (Corner(i), Corner((i + 1) % outline.Length));
            var point = UnderOver(start, from, to);
            if (Vector2.DistanceSquared(point, start) is var distance && distance < least) (nearest, least) = (point, distance);
        }
        return nearest;

        Vector2 Corner(int i) => shape.Node.PointToWorld(outline[i] + shape.Offset);
    }

    /// <summary>The point of an edge at an x, or where the edge comes nearest to that.</summary>
    static Vector2 UnderOver(Vector2 start, Vector2 from, Vector2 to) => from.X == to.X
        ? new Vector2(from.X, Math.Clamp(start.Y, Math.Min(from.Y, to.Y), Math.Max(from.Y, to.Y)))
        : Vector2.Lerp(from, to, Math.Clamp((start.X - from.X) / (to.X - from.X), 0, 1));

    public override Node? SetPlacerOnHolder(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        var area = base.SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder, ifImmediately);
        if (area != null) Send(Events.PLACE_GROUND_PLAY_SOUND, new(placer.UnitIndex, 0));
        return area;
    }

    /// <summary>Takes a unit that nobody else has taken.</summary>
    public virtual void SetDropperOnCatcher(TazuPlacerDecoratorBase dropper)
    {
        var landing = GetTheLatestPointByDropper(dropper, dropper.UnitView.TrsTazu.Position.AsVector2());
        if (Take(dropper, HoldId.Polygon) == null) return;
        Fall(dropper, StandingOn(landing, dropper), ifImmediately: false, Ease.InQuad,
            touches: () =>
            {
                Send(Events.DROP_GROUND_PLAY_SOUND, new(dropper.UnitIndex, 0));
                DropperFirstDrop(dropper.UnitIndex);
            },
            atRest: () => DroppOver(dropper.UnitIndex));
        Remember(dropper);
        ReorderScene();
    }

    /// <summary>A falling unit touches the floor for the first time.</summary>
    protected virtual void DropperFirstDrop(TazuIndex unit) { }

    /// <summary>A unit that fell lies still.</summary>
    protected virtual void DroppOver(TazuIndex unit) { }

    public override void Dispose()
    {
        AllDropperCathcer.Remove(UnitIndex);
        base.Dispose();
    }
}

public class DropperCatcherBaseHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
