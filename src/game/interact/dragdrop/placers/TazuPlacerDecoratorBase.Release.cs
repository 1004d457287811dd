using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>Finding a holder for a released unit, or a floor.</remarks>
public abstract partial class TazuPlacerDecoratorBase
{
    /// <summary>A unit released nearer than this to where it was picked up has only been tapped.</summary>
    const float TapDistance = 0.001f;

    /// <summary>A holder that has moved further than this during a tap has been carried off, or has fallen.</summary>
    const float HolderSway = 0.2f;

    /// <param name="Place">The unit's world position.</param>
    /// <param name="HolderPlace">The holder's.</param>
    /// <param name="Numbering">The scene's numbering to which the orders belong; null if the unit that comes back needs others.</param>
    readonly record struct Origin(
        TazuHolderDecorator Holder, Vector3 Place, Vector3 HolderPlace, TazuRenderOrder Orders, int? Numbering)
    {
        public static Origin Of(TazuPlacerDecoratorBase placer, TazuHolderDecorator holder)
        {
            var isFrontmost = holder.ContainedUnits.Keys.LastOrDefault() == placer.UnitIndex;    // among contents at the same height
            return new(holder, placer.RestingPlace, holder.UnitView.TrsTazu.Position, placer.Outermost.RenderOrder,
                isFrontmost ? (TazuInteractManager.Instance.CurScene as AbsTazuScene)?.Numbering : null);
        }
    }

    /// <summary>The hits under the last release; slots from <see cref="num"/> on are empty.</summary>
    protected RayHit[] raycastRes { get; private set; } = [];

    protected int num { get; private set; }

    /// <summary>Whether the unit is released exactly where a finger picked it up. A tap must not hand it to another holder.</summary>
    internal bool IsWhereItWasTaken => takenFrom is { } from && Vector3.Distance(from.Place, View.Position) < TapDistance;

    /// <summary>Whether a tap leaves the unit with its holder. False for creatures that walk from one to another by themselves.</summary>
    protected virtual bool StaysAfterTap => true;

    /// <summary>This unit replaces one that a finger has only tapped, so its next release prefers that unit's holder.</summary>
    protected void TakePlaceOf(TazuPlacerDecoratorBase tapped) =>
        takenFrom = tapped is { IsWhereItWasTaken: true, takenFrom: { } place }
            ? place with { Place = View.Position, Numbering = null }
            : null;

    /// <summary>The unit is released over a world point.</summary>
    protected virtual void OnUnitDragEndHandle(Vector3 place)
    {
        raycastRes = new RayHit[GameConfig.RAYCAST_MAX_NUMBER];
        var isAsked = HolderBeforeTap(out _) == null;    // otherwise the unit goes back, whatever else lies there
        num = isAsked ? World.Current.TouchShapes.At(place.AsVector2(), raycastRes) : 0;
        PlacerOrDropCheck(raycastRes);
        takenFrom = null;
    }

    /// <summary>Places the unit as if it had been released over hits that another behaviour has collected.</summary>
    protected virtual void GetRaycastresPlaceOrDropCheckHandle(RayHit[] hits)
    {
        Outermost.LoadDefUnitRotAndScaleData();
        PlaceByItself(() => PlacerOrDropCheck(hits));
    }

    /// <summary>Places the unit in a holder among the hits, or lets it fall.</summary>
    protected virtual void PlacerOrDropCheck(RayHit[] hits)
    {
        if (PlacerSetUpCheck(hits, out _)) return;
        PlacerSetUpNull();
        Send(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, UnitIndex);
    }

    /// <summary>No holder has accepted the unit.</summary>
    protected virtual void PlacerSetUpNull()
    {
        SetHolder(null);
        CurHoldedId = HoldId.Point;
    }

    /// <summary>Offers the unit to the units that were hit.</summary>
    protected virtual bool PlacerSetUpCheck(RayHit[] hits, out Node? holdRoot) => CheckInputCollider(UnitsAmong(hits), out holdRoot);

    /// <summary>The units that were hit, front first, without the unit itself and its contents.</summary>
    protected List<DKValue<TazuIndex, RayHit>> UnitsAmong(RayHit[] hits)
    {
        var entries = new List<DKValue<TazuIndex, RayHit>>();
        foreach (var hit in hits)
            if (TazuInteractManager.Instance.UnitOf(hit.Shape) is { } unit && !Carries(unit)) entries.Add(new(unit.UnitIndex, hit));
        return [.. entries.OrderByDescending(GetRaycastOrder).OrderBy(entry => HolderOrders.Of(entry.key), HolderOrders.FrontFirst)];
    }

    /// <summary>Breaks the tie between hits whose holder chains are equal: the higher value comes first.</summary>
    protected virtual float GetRaycastOrder(DKValue<TazuIndex, RayHit> hit) =>
        TazuInteractManager.Instance.AllUnitDict[hit.key].RenderOrder.OrderMin;

    internal bool Carries(ITazuUnit other) =>
        TazuInteractUtils.Instance.TraversePlacerNodes(UnitIndex.InsId, insId => insId == other.UnitIndex.InsId);

    /// <summary>Gives the unit to the first holder that accepts it. False means that the unit falls.</summary>
    /// <param name="holdRoot">The unit's new parent; null when no holder placed the unit.</param>
    protected virtual bool CheckInputCollider(List<DKValue<TazuIndex, RayHit>> hits, out Node? holdRoot)
    {
        if (PutInFirstHolder(hits, out holdRoot) is not { } holder) return false;
        var placed = new DKValue<TazuIndex, TazuIndex>(UnitIndex, holder.UnitIndex);
        Send(Events.COMMON_PLACER_SET_AT_HOLDER, placed);
        Send(Events.COMMON_PLACER_SET_AT_HOLDER, placed);    // listeners that count placements expect two for each
        return true;
    }

    /// <summary>Places the unit in the first holder that accepts it and renumbers the draw order. Null when none accepts.</summary>
    protected TazuHolderDecorator? PutInFirstHolder(List<DKValue<TazuIndex, RayHit>> hits, out Node? holdRoot)
    {
        holdRoot = null;
        if (ChooseHolder(hits, out var holdId) is not { } holder) return null;
        holdRoot = holder.SetPlacerOnHolder(this, holdId, View.Position, ifOrder: true, ifImmediately: false);
        if (holdRoot == null && PlacerHolder == null && !ifDisposed) return null;    // accepted but not placed: don't hang in the air
        if (TazuInteractManager.Instance.CurScene is AbsTazuScene scene) NumberAmong(holder, scene);
        return holder;
    }

    /// <summary>Gives the unit its draw orders. After a mere tap these are the old ones, unless something may have taken them.</summary>
    void NumberAmong(TazuHolderDecorator holder, AbsTazuScene scene)
    {
        if (takenFrom is not { } from || from.Holder != holder || !IsWhereItWasTaken)
        {
            scene.ReorderFromBegin();
            return;
        }
        var isLifted = holder.RenderOrder.OrderMin > from.Orders.OrderMin;    // another finger carries the holder
        var areFree = from.Numbering == scene.Numbering && !isLifted;
        if (areFree) Outermost.ReOrder(from.Orders.OrderMin - 1, ifSaveOrder: true);
        if (!areFree || Outermost.RenderOrder != from.Orders) scene.ReorderWithin(holder.Outermost);
    }

    /// <summary>The first holder that accepts the unit.</summary>
    TazuHolderDecorator? ChooseHolder(List<DKValue<TazuIndex, RayHit>> hits, out int holdId)
    {
        if (HolderBeforeTap(out holdId) is { } previous) return previous;
        foreach (var hit in hits)
            if (GetHolderFilterCondition(this, hit, out var holder) && holder.CanPlacerPutOnThisHolder(this, out holdId))
                return IsLostBehind(hits.TakeWhile(other => other != hit), holder, holdId) ? null : holder;
        return null;
    }

    /// <summary>The holder to which a unit goes back that was only tapped. Null if it was carried, or if the holder has changed.</summary>
    TazuHolderDecorator? HolderBeforeTap(out int holdId)
    {
        holdId = HoldId.None;
        var previous = StaysAfterTap && IsWhereItWasTaken ? takenFrom?.Holder : null;
        var canReturn = previous is { ifDisposed: false } && HasStayed(previous) && previous.CanPlacerPutOnThisHolder(this, out holdId);
        return canReturn ? previous : null;
    }

    bool HasStayed(TazuHolderDecorator holder) =>
        takenFrom is { } from && Vector3.Distance(from.HolderPlace, holder.UnitView.TrsTazu.Position) < HolderSway;

    /// <summary>Finds the holder that a hit stands for: the oldest one that <see cref="CanGoTo"/> admits.</summary>
    protected virtual bool GetHolderFilterCondition(
        TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> hit, [NotNullWhen(true)] out TazuHolderDecorator? holder)
    {
        holder = TazuHolderDecorator.AllHolders.Find(candidate => CanGoTo(candidate, hit));
        return holder != null;
    }

    /// <summary>Whether a hit under the released unit stands for this holder, and the unit may go there.</summary>
    protected virtual bool CanGoTo(TazuHolderDecorator holder, DKValue<TazuIndex, RayHit> hit) =>
        holder.GetHolderFilterCondition(this, hit);

    internal static bool IsFurniture(TazuIndex unit) =>
        TazuInteractManager.Instance.AllUnitDict[unit].GetTargetBehaviourDecorator<EditValidParts_CB>() != null;

    /// <summary>
    /// Whether furniture keeps the unit from a holder behind it, and the unit falls in front: when it would be out of sight there, as in an
    /// armchair behind a shut fridge. From the floor behind, an apple is always kept; a vase, which is furniture itself, may stand there if
    /// it is seen. Large pieces stay where they are let go.
    /// </summary>
    bool IsLostBehind(IEnumerable<DKValue<TazuIndex, RayHit>> hits, TazuHolderDecorator holder, int holdId)
    {
        if (UnitInScene is not EditTazuScene || this is TazuPlacerCommon_EditMode) return false;
        if (holder.IsFurnishedFloor && !IsFurniture(UnitIndex)) return hits.Any(hit => IsFurniture(hit.key));
        return holder.WouldBeCovered(this, holdId);
    }

    /// <summary>Whether the unit can be given to a character now.</summary>
    protected virtual bool PlaceValid() => true;

    /// <summary>Lets the unit fall. In a scene without a floor the unit stays where it is.</summary>
    protected virtual void UnitPlaceFailedTryToDropHandle()
    {
        if (CanFindAValidDropperCatcher(out var catcher, UnitIndex)) catcher.SetDropperOnCatcher(this);
    }

    /// <summary>Whether there is a floor for the unit where it is now.</summary>
    internal bool HasFloor() => CanFindAValidDropperCatcher(out _, UnitIndex);

    /// <summary>Finds the floor for the unit; in a room that can be furnished, that is always the room's first floor.</summary>
    /// <param name="index">The unit that the floors are asked about.</param>
    protected virtual bool CanFindAValidDropperCatcher([NotNullWhen(true)] out TazuHolderDropperCatcherBase? catcher, TazuIndex index)
    {
        var floors = TazuHolderDropperCatcherBase.AllDropperCathcer.Values.Where(floor => !Carries(floor)).ToList();
        var unit = TazuInteractManager.Instance.AllUnitDict.GetValueOrDefault(index, Outermost);
        catcher = floors.Find(floor => floor.IsFurnishedFloor) ?? NearestFloor(floors.Where(floor => floor.CanBeSearched(unit)));
        return catcher != null;
    }

    /// <summary>The floor with the nearest landing point.</summary>
    TazuHolderDropperCatcherBase? NearestFloor(IEnumerable<TazuHolderDropperCatcherBase> floors)
    {
        var here = View.Position.AsVector2();
        return floors.MinBy(floor => Vector2.DistanceSquared(here, floor.GetTheLatestPointByDropper(this, here)));
    }
}
