using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>
/// Stepping aside. A unit rests where a child lets it go, or straight below. Only where a face or the unit itself would be lost from sight
/// does it go on to the nearest place where everybody is seen.
/// </remarks>
public abstract partial class TazuHolderDecorator
{
    /// <summary>Whether something can also lie before a character here. On a board all are in one line.</summary>
    protected virtual bool IsGround => true;

    /// <summary>Where a unit comes to rest that would land on a point: there, if it does no harm, or beside it.</summary>
    /// <param name="landingNear">Where on this surface a unit lands that is let go at a point.</param>
    protected Vector2 StepsAside(TazuPlacerDecoratorBase unit, Vector2 landing, Func<Vector2, Vector2> landingNear)
    {
        const float Step = 0.4f;
        const int MostSteps = 9, MostStepsApart = 20;    // a heap of presents would look like a single one
        if (ifLoadDirtyState || unit.IsWhereItWasTaken) return landing;
        var sights = new Sights(this, unit, landing);
        return sights.BestOf(NearestFirst());

        IEnumerable<Vector2> NearestFirst()
        {
            yield return landing;
            if (IsGround) yield return sights.BeforeFeet();
            var step = Step * TazuInteractManager.Instance.WayToMiddle(landing.X) * Vector2.UnitX;
            var most = unit is { LiesApart: true, IsCharacter: false } ? MostStepsApart : MostSteps;
            for (var steps = 1; steps <= most; steps++)
            {
                yield return landingNear(landing + steps * step);
                yield return landingNear(landing - steps * step);
            }
        }
    }

    /// <summary>Where a child puts a unit on this surface: exactly there, unless it is a thing that nobody would find again.</summary>
    Vector3 InSight(TazuPlacerDecoratorBase placer, Vector3 place) => placer.IsCharacter ? place : AsideHere(placer, place);

    /// <summary>Steps aside, but not off this surface.</summary>
    /// <param name="isFree">Where on the surface the unit may come to rest; everywhere unless it is given.</param>
    protected Vector3 AsideHere(TazuPlacerDecoratorBase unit, Vector3 place, Predicate<Vector2>? isFree = null)
    {
        var hem = new Vector2(0, 0.05f);    // clothes spread when they are laid down, and may reach below the edge by so much
        var foot = FootOf(unit, place);
        var found = StepsAside(unit, foot, near => IsHere(near) ? near : foot);
        return place + new Vector3(found - foot, 0);

        bool IsHere(Vector2 near) => (IsOn(near) || IsOn(near + hem)) && isFree?.Invoke(near) != false;

        bool IsOn(Vector2 point) => TriggerInfo.TriggerCollider?.Contains(point) == true;
    }

    /// <summary>
    /// Whether a unit that is let go here would hide a face or be lost, though it steps aside. The next holder takes it then, or it falls.
    /// </summary>
    internal bool IsFullFor(TazuPlacerDecoratorBase unit, int holdId)
    {
        if (unit.IsWhereItWasTaken) return false;
        if (unit.IsCharacter) return IsCrowdedFor(unit);
        var foot = FootHere(unit, holdId);
        var isSlot = holdId == HoldId.Point && ValidUnitDict.Count > 0;    // a place for certain units only
        return IsBehindFurniture(this, BoundsOf(unit).Center + foot - unit.GetDragEndValidatePos().AsVector2())
            || (!isSlot && !new Sights(this, unit, foot).ShowsEyes);
    }

    /// <summary>Whether a friend who is let go here would hide a face, as on a barrel with somebody on it.</summary>
    protected virtual bool IsCrowdedFor(TazuPlacerDecoratorBase friend) => false;

    /// <summary>Where a thing's foot will be that is let go over this holder where it is now.</summary>
    protected virtual Vector2 FootHere(TazuPlacerDecoratorBase thing, int holdId) =>
        holdId == HoldId.Point && UsedHoldRootDict.TryGetValue(holdId, out var holdRoot)
            ? holdRoot.Position.AsVector2()
            : FootOf(thing, InSight(thing, thing.UnitView.TrsTazu.Position));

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
        var inTheWay = new Sights(this, newcomer, newcomer.GetDragEndValidatePos().AsVector2()).InTheWay.ToList();
        foreach (var friend in inTheWay)
            if (friend is { PlacerHolder: TazuHolderDropperCatcherBase, IsHeadingSomewhere: false }) friend.FallOff();
    }

    /// <summary>Whether furniture that a child has put up covers a friend's face. Whoever falls lands in front of it.</summary>
    internal static bool IsBehindFurniture(TazuPlacerDecoratorBase friend) =>
        friend.GetTargetBehaviourDecorator<TazuHolderRoleNew>()?.Face is { } eyes && IsBehindFurniture(friend, eyes);

    /// <summary>Whether furniture that a child has put up covers a spot of a unit, or of what it holds.</summary>
    static bool IsBehindFurniture(ITazuUnit unit, Vector2 spot) => unit.UnitInScene is EditTazuScene { InEditMode: false } room
        && room.SceneUnitDict.Values.Any(piece => piece.RenderOrder.OrderMin > unit.RenderOrder.OrderMax
            && piece.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.Footprint != null
            && piece.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider?.Contains(spot) == true);

    internal static Box BoundsOf(TazuPlacerDecoratorBase thing) =>
        thing.Outermost.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider?.Bounds
        ?? Box.Around(thing.UnitView.TrsTazu.Position.AsVector2(), Vector2.Zero);

    /// <summary>Whether a unit is drawn in front of a thing in this holder whose sort node is at a height.</summary>
    protected internal virtual bool StandsBefore(ITazuUnit unit, float height) =>
        HeldWith(unit) is { } held ? SortHeightOf(held) < height : unit.RenderOrder.OrderMin > RenderOrder.OrderMax;

    /// <summary>The one of this holder's contents that is or holds the unit, such as the seat on which it sits.</summary>
    internal ITazuUnit? HeldWith(ITazuUnit unit)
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
