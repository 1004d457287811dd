using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A floor. A unit that no holder takes falls to the floor's outline and bounces; one released on the floor stays there.</summary>
[TakesNoTouch]
public class TazuHolderDropperCatcherBase : TazuHolderDecorator
{
    /// <summary>Two characters whose middles are this far apart both show their whole faces.</summary>
    const float FaceToFace = 1.8f;

    /// <summary>So far beside an empty seat, a character hides no more than a cheek of whoever sits down there.</summary>
    const float BesideSeat = 1.5f;

    /// <summary>A character steps aside in steps of this length.</summary>
    const float StepAside = 0.6f;

    const int MostSteps = 6;

    /// <summary>Whoever stands higher than this above a character's feet, as on a barrel, looks over its head.</summary>
    const float LooksOver = 2;

    const float HalfBody = 1.5f;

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
        var isThing = !TazuHolderRoleNew.IsCharacter(placer.UnitIndex.InsId);
        if (isThing && !ifLoadDirtyState) worldpos.Y -= WayBeforeFeet(placer.GetDragEndValidatePos().AsVector2());
        if (Def_SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder: false, ifImmediately) is not { } holdRoot) return null;
        Send(Events.PLACE_GROUND_PLAY_SOUND, new(placer.UnitIndex, 0));
        SetPlacerAtHolderSetDirty(placer);
        return holdRoot;
    }

    /// <summary>
    /// How far a thing must come forward that is let go on somebody's chest, or falls down behind a head. It would lie behind that body,
    /// and a child would have lost it.
    /// </summary>
    float WayBeforeFeet(Vector2 place)
    {
        const float HalfTrunk = 0.6f, Chest = 1.3f, Ahead = 0.03f;
        var hiders = HeldCharacters.Select(role => role.TrsDropRoot.Position.AsVector2())
            .Where(feet => MathF.Abs(feet.X - place.X) < HalfTrunk && place.Y - feet.Y is > 0 and < Chest);
        return hiders.Select(feet => place.Y - feet.Y + Ahead).DefaultIfEmpty().Max();
    }

    /// <summary>Saves a unit that was put directly on the floor.</summary>
    protected virtual void SetPlacerAtHolderSetDirty(TazuPlacerDecoratorBase placer) => Remember(placer);

    /// <summary>Takes a unit that no holder accepted, lets it fall, and saves where it is going to land.</summary>
    public virtual void SetDropperOnCatcher(TazuPlacerDecoratorBase dropper)
    {
        if (Take(dropper, HoldId.Polygon) == null) return;
        ApplyHeldPose(dropper);
        StartDrop(dropper, out var dropperPos);
        RememberAt(dropper, new Vector3(dropperPos, dropper.RestingPlace.Z));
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
        var landing = GetTheLatestPointByDropper(dropper, dropper.UnitView.TrsTazu.Position.AsVector2());
        landing = TazuHolderRoleNew.IsCharacter(dropper.UnitIndex.InsId)
            ? BesideOthers(dropper, landing)
            : landing - new Vector2(0, WayBeforeFeet(landing));
        return StandingOn(landing, dropper);
    }

    /// <summary>
    /// Where its head would hide a face, a character steps aside along the edge: no further than it must, and rather towards the middle
    /// of the screen. Whoever was thrown off a seat also leaves the other seats free, if there is room.
    /// </summary>
    Vector2 BesideOthers(TazuPlacerDecoratorBase character, Vector2 landing)
    {
        var others = TazuHolderRoleNew.AllRoles.Where(role => role.UnitInScene == UnitInScene && role.UnitIndex != character.UnitIndex)
            .SelectMany(PlacesOf).ToList();
        var isThrownOff = character.KeepsClearOf.Length > 0;
        var seats = isThrownOff ? SeatsFor(character) : [];
        var step = new Vector2(StepAside * TazuInteractManager.Instance.WayToMiddle(landing.X), 0);
        return Enumerable.Range(1, MostSteps).SelectMany(steps => new[] { steps, -steps }).Prepend(0)
            .Select(steps => GetTheLatestPointByDropper(character, landing + steps * step))
            .MaxBy(point => (Clearance(point, others, character.KeepsClearOf), IsNotSentAway(point), IsBesideSeats(point)));

        // Whoever has to make room stays in the picture
        bool IsNotSentAway(Vector2 point)
        {
            var picture = TazuInteractManager.Instance.TazuCam.View;
            return !isThrownOff || MathF.Abs(point.X - picture.Center.X) < (picture.Size.X - FaceToFace) / 2;
        }

        bool IsBesideSeats(Vector2 point) => Clearance(point, seats, []) >= BesideSeat;

        float Clearance(Vector2 point, List<Vector2> places, float[] everyHeight)
        {
            var height = StandingOn(point, character).Y;
            var taken = places.Where(place => MathF.Abs(place.Y - height) < LooksOver).Select(place => place.X);
            return taken.Concat(everyHeight).Select(x => MathF.Abs(x - point.X)).Append(FaceToFace).Min();
        }
    }

    /// <summary>Where the next friend may sit or lie, whom somebody on the same spot would hide.</summary>
    List<Vector2> SeatsFor(TazuPlacerDecoratorBase character) =>
    [
        .. AllHolders.OfType<TazuHolderReplacedOnce>()
            .Where(seat => seat.UnitInScene == UnitInScene && seat.CanPlacerPutOnThisHolder(character, out _))
            .SelectMany(seat => seat.Faces),
    ];

    /// <summary>Where the feet of a newcomer would hide somebody: on the same spot, or half a body below a sleeper's face.</summary>
    static IEnumerable<Vector2> PlacesOf(TazuHolderRoleNew role)
    {
        var placer = role.Outermost.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>();
        if (placer != null) yield return placer.RestingPlace.AsVector2();
        if (role is { RoleUnitView.MainBody.IfLying: true, Face: { } face }) yield return face - HalfBody * Vector2.UnitY;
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
