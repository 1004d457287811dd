using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>
/// A unit rests where it is let go, or straight below. Only under a button of the window, at an end of the room, would no finger ever get
/// hold of it again: it comes to rest beside the button. What machines, trees and parcels give at a fixed point lies side by side, and a
/// friend who falls lands beside others.
/// </remarks>
public abstract partial class TazuHolderDecorator
{
    /// <summary>Where a unit comes to rest that would land on a point.</summary>
    /// <param name="landingNear">Where on this surface a unit lands that is let go at a point.</param>
    protected Vector2 InReach(TazuPlacerDecoratorBase unit, Vector2 landing, Func<Vector2, Vector2> landingNear, bool isAimed = false)
    {
        const float Step = 0.4f;
        const int MostSteps = 20, MostStepsOfFriends = 6;    // who goes farther leaves the picture
        const float FaceToFace = 1.2f;
        if (ifLoadDirtyState || unit.IsWhereItWasTaken) return landing;
        var (body, foot) = (BoundsOf(unit), unit.GetDragEndValidatePos().AsVector2());
        var buttons = TazuInteractManager.Instance.CoveredAtEnds.ToList();
        var toMiddle = Step * TazuInteractManager.Instance.WayToMiddle(landing.X) * Vector2.UnitX;
        var nearestFirst = Enumerable.Range(1, unit.IsCharacter ? MostStepsOfFriends : MostSteps)
            .SelectMany(steps => new[] { steps, -steps })
            .Select(steps => landingNear(landing + steps * toMiddle)).Prepend(landing);
        if (unit.IsCharacter && !isAimed) nearestFirst = nearestFirst.OrderBy(FriendsAt);
        return (unit.LiesApart ? nearestFirst.OrderBy(ThingsAt) : nearestFirst).FirstOrDefault(IsInReach, landing);

        // Whoever falls comes to stand beside those who are there
        int FriendsAt(Vector2 place) => TazuHolderRoleNew.AllRoles.Where(role => role.UnitInScene == UnitInScene && !unit.Carries(role))
            .Select(role => role.Outermost.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()).OfType<TazuPlacerDecoratorBase>()
            .Select(other => FootOf(other, other.RestingPlace) - place)
            .Count(apart => MathF.Abs(apart.X) < FaceToFace && MathF.Abs(apart.Y) < FaceToFace);

        bool IsInReach(Vector2 place) =>
            SpotsOf(body, rim: 1 / 4f).Any(spot => !buttons.Exists(button => button.Contains(spot + place - foot)));

        int ThingsAt(Vector2 place) => HeldUnits.Where(other => other.UnitIndex != unit.UnitIndex)
            .Select(other => other.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()).OfType<TazuPlacerDecoratorBase>()
            .Select(other => BoundsOf(other).Center + (other.RestingPlace - other.UnitView.TrsTazu.Position).AsVector2())
            .Count(middle => body.Contains(middle - place + foot));
    }

    /// <summary>The same for a place on the holder's trigger shape, which the unit doesn't leave.</summary>
    Vector3 InReach(TazuPlacerDecoratorBase unit, Vector3 place)
    {
        var hem = new Vector2(0, 0.05f);    // of clothes, which spread when they are laid down, and may reach below the edge
        var foot = FootOf(unit, place);
        var found = InReach(unit, foot, near => IsHere(near) || IsHere(near + hem) ? near : foot, isAimed: true);
        return place + new Vector3(found - foot, 0);

        bool IsHere(Vector2 point) => TriggerInfo.TriggerCollider?.Contains(point) == true;
    }

    /// <summary>
    /// For a holder that brings friends to a point of its own: the place, moved by steps until nobody is at the very same point. A finger
    /// would find only one of the two.
    /// </summary>
    protected Vector3 BesideOthers(TazuPlacerDecoratorBase friend, Vector3 place, Vector3 step)
    {
        while (!ifLoadDirtyState && HeldUnits.Any(IsThere)) place += step;
        return place;

        bool IsThere(ITazuUnit other) => other.UnitIndex != friend.UnitIndex
            && other.GetTargetBehaviourDecorator<TazuPlacerRole>() is { } placer
            && Vector2.Distance(FootOf(placer, placer.RestingPlace), FootOf(friend, place)) < step.Length() / 2;
    }

    /// <summary>Whether a unit would be out of sight in this holder, behind furniture that stands before it.</summary>
    internal bool WouldBeCovered(TazuPlacerDecoratorBase unit, int holdId)
    {
        var way = PlaceFor(unit, holdId) - unit.UnitView.TrsTazu.Position.AsVector2();
        var hits = new RayHit[GameConfig.RAYCAST_MAX_NUMBER];
        return SpotsOf(BoundsOf(unit), rim: 1 / 6f).All(spot => hits.Take(World.Current.TouchShapes.At(spot + way, hits)).Any(IsInFront));

        bool IsInFront(RayHit hit) => TazuInteractManager.Instance.UnitOf(hit.Shape) is { } other
            && TazuPlacerDecoratorBase.IsFurniture(other.UnitIndex) && !unit.Carries(other) && StandsBefore(other)
            && hit.Shape == other.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider;    // its outline

        // What this holder carries is never before the unit, except on the floor, when its foot is lower
        bool StandsBefore(ITazuUnit other) => RollbackGraph.Leads(UnitIndex.InsId, other.UnitIndex.InsId)
            ? IsFurnishedFloor && SortHeightOf(other) < SortHeightOf(unit)
            : other.RenderOrder.OrderMin > RenderOrder.OrderMax;
    }

    /// <summary>Where a unit would come to rest if it were let go where it is.</summary>
    protected virtual Vector2 PlaceFor(TazuPlacerDecoratorBase unit, int holdId) =>
        holdId == HoldId.Point && UsedHoldRootDict.TryGetValue(holdId, out var seat)
            ? seat.PointToWorld(GetDropOffset(unit).AsVector2())
            : unit.UnitView.TrsTazu.Position.AsVector2();

    /// <summary>Nine places to take a thing by.</summary>
    /// <param name="rim">The part of its width and height on each side that a finger would miss.</param>
    static IEnumerable<Vector2> SpotsOf(Box thing, float rim) =>
        Enumerable.Range(0, 9).Select(i => thing.Min + thing.Size * (new Vector2(rim) + (0.5f - rim) * new Vector2(i % 3, i / 3)));

    internal static Box BoundsOf(TazuPlacerDecoratorBase thing) =>
        thing.Outermost.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider?.Bounds
        ?? Box.Around(thing.UnitView.TrsTazu.Position.AsVector2(), Vector2.Zero);
}
