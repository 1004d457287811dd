using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The floor of a room that a child can furnish. A piece that is let go glides to the nearest spot where its feet overlap no other
/// piece's, and what falls lands in front of the furniture.
/// </summary>
[TakesNoTouch, ShrinksArea]
public class TazuHolderDropperCatcherBase_EditMode : TazuHolderDropperCatcherBase, ITazuEdit
{
    const float ANIM_SEQ_DURATION = 0.3f;

    /// <summary>Things without a footprint of their own stand on a strip as wide as they are, and this high.</summary>
    const float FAKE_BOUNDS_HEIGHT = 0.01f;

    /// <summary>What falls sinks this far into its spot.</summary>
    const float Sink = 0.03f;

    /// <summary>Where furniture stands up to the front edge, things look for a place beside it in steps of this length.</summary>
    const float StepAside = 0.3f;

    const int MostSteps = 15;

    public TazuHolderDropperCatcherBase_EditMode(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        AtEnd(Living<TazuHolderDropperCatcherBase_EditMode>.Add(this));

    /// <summary>The edit floors of the room, oldest first. Whatever falls comes to the first.</summary>
    public static List<TazuHolderDropperCatcherBase_EditMode> AllEditFloors => Living<TazuHolderDropperCatcherBase_EditMode>.All;

    SurfaceOutline Outline => field ??= new(TriggerInfo.TriggerCollider);

    /// <summary>While the room is being edited, furniture asks for a spot first, and everything else falls.</summary>
    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.Polygon;
        return !InEditState && base.CanPlacerPutOnThisHolder(placer, out validHoldId);
    }

    /// <summary>Where the middle of a piece's footprint may be so that the whole footprint stays on the floor.</summary>
    public virtual Vector2[] GetCurPlacerInnerPolygon(TazuPlacerDecoratorBase placer, Box checkBounds, float sizeFactor = 1) =>
        Outline.InnerFor(checkBounds, sizeFactor);

    // Furniture

    /// <summary>A piece is let go: it glides to its spot. A reset brings it home without asking what stands there.</summary>
    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
    {
        var isLetGo = InEditState && !ifLoadDirtyState;
        if (!isLetGo || !TryFindSpot(placer, out var spot))
        {
            base.SetPolygonTypeHolderPlacerPos(placer, holdRoot, worldpos, ifImmediately);
            return;
        }
        var place = new Vector3(holdRoot.PointToLocal(spot.AsVector2()), 0);
        Settle(placer, place, ifImmediately: false, view => view.MoveLocal(place, ANIM_SEQ_DURATION).SetEase(Ease.InQuad));
        ReorderScene();
    }

    /// <summary>Finds the spot to which a piece of furniture would glide from where it is now.</summary>
    /// <param name="spot">The world position for the piece's view.</param>
    public bool TryFindSpot(TazuPlacerDecoratorBase placer, out Vector3 spot)
    {
        spot = default;
        if (placer.Footprint is not { } footprint || !TryFindSpot(placer, footprint, out var place)) return false;
        spot = new Vector3(place, 0);
        return true;
    }

    bool TryFindSpot(TazuPlacerDecoratorBase placer, Box footprint, out Vector2 spot)
    {
        var inner = GetCurPlacerInnerPolygon(placer, footprint);
        var isFound = TryFindPlaceAtEditFloor(ECheckPolicy.Default, inner, placer, footprint, out var place);
        spot = place.AsVector2();
        return isFound;
    }

    // What falls

    /// <summary>A free spot below the drop that no furniture hides; on a crowded floor, the outline as on any other floor.</summary>
    public override Vector2 GetTheLatestPointByDropper(TazuPlacerDecoratorBase dropper, Vector2 start)
    {
        var footprint = dropper.Footprint ?? StripUnder(dropper);
        var aside = new Vector2(start.X - dropper.UnitView.TrsTazu.Position.X, 0);
        var landing = dropper.Footprint ?? InSight(Moved(footprint, aside), GetCurPlacerInnerPolygon(dropper, footprint));
        if (!TryFindSpot(dropper, landing, out var spot)) return base.GetTheLatestPointByDropper(dropper, start);
        var foot = dropper.TrsDropRoot.Position.Y - dropper.UnitView.TrsTazu.Position.Y;
        return spot + landing.Center - footprint.Center + new Vector2(0, foot - Sink);
    }

    /// <summary>The spot on the floor in front of the furniture; where that leaves no room, the nearest one beside it.</summary>
    Box InSight(Box footprint, Vector2[] inner)
    {
        var below = InFrontOfFurniture(OnFloor(footprint, inner));
        return Enumerable.Range(1, MostSteps).SelectMany(steps => new[] { steps, -steps })
            .Select(steps => InFrontOfFurniture(OnFloor(Moved(footprint, new Vector2(steps * StepAside, 0)), inner)))
            .Prepend(below)
            .FirstOrDefault(spot => CheckPointFitInPolygon(spot.Center, inner), below);
    }

    Box OnFloor(Box footprint, Vector2[] inner) => CheckPointFitInPolygon(footprint.Center, inner)
        ? footprint
        : Box.Around(Point2PolygonLatestPos(inner, footprint.Center), footprint.Size);

    static Box StripUnder(TazuPlacerDecoratorBase placer)
    {
        var parts = placer.UnitView.TrsTazu.GetAllBelow<Renderer>().Select(part => part.Bounds).Where(part => part.Size != Vector2.Zero);
        var all = parts.DefaultIfEmpty().Aggregate((one, other) => one.Union(other));
        var foot = placer.TrsDropRoot.Position.Y + FAKE_BOUNDS_HEIGHT / 2;
        return Box.Around(new Vector2(all.Center.X, foot), new Vector2(all.Size.X, FAKE_BOUNDS_HEIGHT));
    }

    /// <summary>Moves a footprint towards the viewer until no furniture hides any of it.</summary>
    Box InFrontOfFurniture(Box footprint)
    {
        var pieces = HeldUnits.Where(unit => unit.GetTargetBehaviourDecorator<TazuPlacerFloorBased_EditMode>() != null).ToList();
        while (pieces.Find(piece => Hides(piece, footprint)) is { } piece)
        {
            pieces.Remove(piece);
            var front = piece.GetTargetBehaviourDecorator<TazuPlacerFloorBased_EditMode>()!.Footprint!.Value.Min.Y - PLACE_POLICY_OFFSET;
            footprint = Moved(footprint, new Vector2(0, Math.Min(0, front - footprint.Max.Y)));
        }
        return footprint;
    }

    static Box Moved(Box box, Vector2 way) => new(box.Min + way, box.Max + way);

    static bool Hides(ITazuUnit piece, Box footprint) =>
        piece.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider?.Bounds.Overlaps(footprint) == true;
}
