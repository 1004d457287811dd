using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>
/// Stepping aside. When a friend or a thing comes to rest, a child still sees every face, and finds the thing again. Whoever comes makes
/// room for those who are there, and whoever stands on a floor makes room for the one who sits down.
/// </remarks>
public abstract partial class TazuHolderDecorator
{
    /// <summary>Where a unit comes to rest that would land on a point: there, if it does no harm, or beside it.</summary>
    /// <param name="landingNear">Where on this surface a unit lands that is let go at a point.</param>
    /// <param name="isGround">Whether something can also lie before a character here. On a board all are in one line.</param>
    protected Vector2 StepsAside(
        TazuPlacerDecoratorBase placer, Vector2 landing, Func<Vector2, Vector2> landingNear, bool isGround = false)
    {
        if (ifLoadDirtyState || placer.IsWhereItWasTaken) return landing;
        var beside = PlacesBeside(placer, landing, landingNear);
        return placer.IsCharacter ? WhereAllAreSeen(placer, landing, beside) : WhereItIsFound(placer, landing, beside, isGround);
    }

    /// <summary>The nearest first. What a child lets go stays near; a friend who has to make room may go across the room.</summary>
    protected static IEnumerable<Vector2> PlacesBeside(
        TazuPlacerDecoratorBase placer, Vector2 landing, Func<Vector2, Vector2> landingNear)
    {
        const float Step = 0.4f;
        var mostSteps = placer is { IsCharacter: true, FallsByItself: true } ? 20 : 9;
        var step = new Vector2(Step * TazuInteractManager.Instance.WayToMiddle(landing.X), 0);
        return Enumerable.Range(1, mostSteps).SelectMany(steps => new[] { steps, -steps })
            .Select(steps => landingNear(landing + steps * step));
    }

    /// <summary>Where a child puts a unit on this surface: exactly there, unless it is a thing that nobody would find again.</summary>
    Vector3 InSight(TazuPlacerDecoratorBase placer, Vector3 place)
    {
        if (ifLoadDirtyState || placer.IsCharacter) return place;
        var foot = FootOf(placer, place);
        if (!placer.LiesApart && !IsHidden(placer, foot)) return place;
        var found = StepsAside(placer, foot, near => TriggerInfo.TriggerCollider?.Contains(near) == true ? near : foot, isGround: true);
        return place + new Vector3(found - foot, 0);
    }

    /// <summary>
    /// Whether a friend, or furniture that a child has put up, would hide a thing that is let go here. The next holder takes it then, or
    /// it falls.
    /// </summary>
    internal bool WouldHide(TazuPlacerDecoratorBase thing, int holdId)
    {
        if (thing.IsCharacter || thing.IsWhereItWasTaken) return false;
        var foot = FootHere(thing, holdId);
        var middle = BoundsOf(thing).Center + foot - thing.GetDragEndValidatePos().AsVector2();
        if (IsBehindFurniture(this, middle)) return true;
        if (HidingFriend(thing, foot) is not { } friend) return false;
        var isSlot = holdId == HoldId.Point && ValidUnitDict.Count > 0;    // made for this thing. On a bench it would be lost behind him
        return !isSlot || !IsOverHead(friend, thing.GetDragEndValidatePos().AsVector2());
    }

    /// <summary>Whether a child sees a spot above a friend's hair. To catch hats, the friend's touch shape reaches higher.</summary>
    static bool IsOverHead(ITazuUnit friend, Vector2 spot)
    {
        const float EyesToHair = 1.3f;
        return friend.GetTargetBehaviourDecorator<TazuHolderRoleNew>()?.Face is { } eyes && spot.Y > eyes.Y + EyesToHair;
    }

    /// <summary>Where a thing's foot will be that is let go over this holder where it is now.</summary>
    protected virtual Vector2 FootHere(TazuPlacerDecoratorBase thing, int holdId) =>
        holdId == HoldId.Point && UsedHoldRootDict.TryGetValue(holdId, out var holdRoot)
            ? holdRoot.Position.AsVector2()
            : FootOf(thing, InSight(thing, thing.UnitView.TrsTazu.Position));

    // Friends

    /// <summary>The place that hides the least, on the shortest way.</summary>
    Vector2 WhereAllAreSeen(TazuPlacerDecoratorBase friend, Vector2 landing, IEnumerable<Vector2> beside)
    {
        var sights = new Sights(this, friend, landing.Y);
        return beside.Prepend(landing).MinBy(feet => sights.HarmAt(feet) + MathF.Abs(feet.X - landing.X));
    }

    /// <summary>Somebody sits down or lies down here: whoever stands on a floor and hides the newcomer, or is hidden, makes room.</summary>
    IEnumerator ClearViewOf(TazuPlacerDecoratorBase newcomer)
    {
        while (newcomer.IsHeadingSomewhere) yield return null;
        if (newcomer.PlacerHolder != this) yield break;
        if (IsBehindFurniture(newcomer))
        {
            newcomer.FallOff();
            yield break;
        }
        var hiders = TazuHolderRoleNew.AllRoles.Where(role => role.UnitInScene == UnitInScene)
            .Select(role => role.Outermost.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()).OfType<TazuPlacerDecoratorBase>()
            .Where(friend => friend is { PlacerHolder: TazuHolderDropperCatcherBase, IsHeadingSomewhere: false })
            .Where(friend => Hides(friend, newcomer) || Hides(newcomer, friend));
        foreach (var friend in hiders.ToList()) friend.FallOff(clearOf: newcomer.RestingPlace.AsVector2());
    }

    /// <summary>Whether furniture that a child has put up covers a friend's face. Whoever falls lands in front of it.</summary>
    internal static bool IsBehindFurniture(TazuPlacerDecoratorBase friend) =>
        friend.GetTargetBehaviourDecorator<TazuHolderRoleNew>()?.Face is { } eyes && IsBehindFurniture(friend, eyes);

    /// <summary>Whether furniture that a child has put up covers a spot of a unit, or of what it holds.</summary>
    static bool IsBehindFurniture(ITazuUnit unit, Vector2 spot) => unit.UnitInScene is EditTazuScene { InEditMode: false } room
        && room.SceneUnitDict.Values.Any(piece => piece.RenderOrder.OrderMin > unit.RenderOrder.OrderMax
            && piece.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.Footprint != null
            && piece.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider?.Contains(spot) == true);

    static bool Hides(TazuPlacerDecoratorBase front, TazuPlacerDecoratorBase back) =>
        front.RenderOrder.OrderMin > back.RenderOrder.OrderMax
        && back.GetTargetBehaviourDecorator<TazuHolderRoleNew>()?.Face is { } eyes && Sights.HidesFace(BoundsOf(front), eyes);

    /// <summary>Whether a friend who is let go here would hide half a face, as on a barrel with somebody on it. He falls then.</summary>
    internal virtual bool IsCrowdedFor(TazuPlacerDecoratorBase character) => false;

    // Things

    /// <summary>
    /// On the landing, unless a friend would hide the thing there or something is in its way; else at the nearest place in sight that has
    /// room, first of all before that friend's feet. Where much lies already, the largest gap must do.
    /// </summary>
    Vector2 WhereItIsFound(TazuPlacerDecoratorBase thing, Vector2 landing, IEnumerable<Vector2> beside, bool isGround)
    {
        const float Ahead = 0.03f;
        var clutter = new Clutter(this, thing, landing, isGround);
        var friend = HidingFriend(thing, landing);
        if (friend == null && clutter.HasRoomAt(landing)) return landing;

        if (isGround && friend != null && HeldWith(friend) is { } held)
            beside = beside.Prepend(landing with { Y = SortHeightOf(held) - Ahead });
        foreach (var place in beside.Where(clutter.HasRoomAt))
            if (IsSeen(place)) return place;
        return clutter.MayCover ? landing : beside.Where(IsSeen).Append(landing).MaxBy(clutter.GapAt);

        bool IsSeen(Vector2 place) => HidersOf(thing, place, _ => true) is [];
    }

    // Who hides what

    /// <summary>Whether a friend would hide a thing whose foot is on a point. What was only tapped stays where it is.</summary>
    protected bool IsHidden(TazuPlacerDecoratorBase thing, Vector2 foot) =>
        !thing.IsWhereItWasTaken && HidingFriend(thing, foot) != null;

    /// <summary>The frontmost character among those who would hide a thing.</summary>
    ITazuUnit? HidingFriend(TazuPlacerDecoratorBase thing, Vector2 foot) =>
        HidersOf(thing, foot, unit => TazuHolderRoleNew.IsCharacter(unit.UnitIndex.InsId)).MinBy(role => role.TrsDropRoot.Position.Y);

    /// <summary>What a finger would find instead of a thing whose foot is on a point. Empty when half of the thing can be seen.</summary>
    List<ITazuUnit> HidersOf(TazuPlacerDecoratorBase thing, Vector2 foot, Func<ITazuUnit, bool> isAsked)
    {
        const int Parts = 5;
        var (bounds, way) = (BoundsOf(thing), foot - thing.GetDragEndValidatePos().AsVector2());
        var height = MathF.Round(thing.TrsSortRoot.Position.Y + way.Y, 3);
        var hiders = Enumerable.Range(0, Parts)
            .Select(part => bounds.Center + way + new Vector2(bounds.Size.X * ((part + 0.5f) / Parts - 0.5f), 0))
            .Select(spot => TazuInteractManager.Instance.UnitsAt(spot)
                .Find(unit => isAsked(unit) && !thing.Carries(unit) && StandsBefore(unit, height)))
            .OfType<ITazuUnit>().ToList();
        return hiders.Count > Parts / 2 ? hiders : [];
    }

    internal static Box BoundsOf(TazuPlacerDecoratorBase thing) =>
        thing.Outermost.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider?.Bounds
        ?? Box.Around(thing.UnitView.TrsTazu.Position.AsVector2(), Vector2.Zero);

    /// <summary>Whether a unit is drawn in front of a thing in this holder whose sort node is at a height.</summary>
    protected internal virtual bool StandsBefore(ITazuUnit unit, float height) =>
        HeldWith(unit) is { } held ? SortHeightOf(held) < height : unit.RenderOrder.OrderMin > RenderOrder.OrderMax;

    /// <summary>What this holder holds of a unit: the unit itself, or the seat on which it is.</summary>
    ITazuUnit? HeldWith(ITazuUnit unit)
    {
        var held = unit.UnitIndex.InsId;
        while (RollbackGraph.SourceOf(held) is { } holder)
        {
            if (holder == UnitIndex.InsId) return TazuInteractManager.Instance.UnitOf(held);
            held = holder;
        }
        return null;
    }
}
