using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the behaviours that decide where a unit comes to rest when it is let go: in the frontmost holder under it
/// that takes it, or else on the nearest floor.
/// </summary>
public abstract class TazuPlacerDecoratorBase : TazuBehaviourDecoratorBase, ITazuPlacer
{
    public const string PLACER_ROOT_NAME = "placeRoot";
    public const string POINT_ROOT_NAME = "point";
    public const string POLYGON_ROOT_NAME = "polygon";

    /// <summary>More than will ever lie over each other.</summary>
    const int MostHits = 100;

    /// <summary>Nearer than this to where it was taken, it has only been tapped.</summary>
    const float Untouched = 0.001f;

    Vector3 rollbackTarPos;

    /// <summary>Who had it before it was picked up, and where it lay there.</summary>
    (TazuHolderDecorator Holder, Vector3 Place)? takenFrom;

    protected TazuPlacerDecoratorBase(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        PlacerBehaviourCfg = DataManager.Instance.GetTazuPlacerBehaviourItemByID(behaviourId) ?? new();
        OnMine(Events.START_MOVE_DRAGGER, OnStartMoveDraggerHandle);
        OnMine(Events.DRAGGER_MOVING, DraggerMovingHandle);
        OnMine(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, UnitPlaceFailedTryToDropHandle);
        OnMine(Events.DRAGGER_MOVE_END, OnUnitDragEndHandle);
        OnMine(Events.PASS_RAYCAST_RES_PLACE_OR_DROP_CHECK, GetRaycastresPlaceOrDropCheckHandle);
        On(Events.UPDATE_PLACER_ROLLBACK_STATE, way =>
        {
            if (way.key == UnitIndex) HeadFor(way.value1 ? way.value2 : null);
        });
        On(Events.RESET_UNIT_STATE_PREPARE_ROLLBACK, insId =>
        {
            if (insId == UnitIndex.InsId) ResetStatePrepareRollbackHandle();
        });
    }

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Placer;

    public virtual EPlacerType PlacerType => (EPlacerType)new BehaviourId(BehaviourId).SubType;

    public tazuPlacerBehaviourItem PlacerBehaviourCfg { get; }

    public TazuHolderDecorator? PlacerHolder { get; private set; }

    public int CurHoldedId { get; set; } = HoldId.None;

    public bool ifRollbacking { get; private set; }

    /// <summary>The point of it that comes to rest on a spot, from its own middle.</summary>
    public virtual Vector2 RestOffset => DropNodeOffset;

    /// <summary>What it takes up of a floor; null for what is no furniture.</summary>
    public virtual Box? Footprint => null;

    public override void InitBehaviour() { }

    /// <summary>The points of its drawing that must all lie over a holder, by the way in which it would lie there.</summary>
    public IReadOnlyList<Node> FootOn(int holdId) =>
        View.Find($"{PLACER_ROOT_NAME}/{(holdId == HoldId.Point ? POINT_ROOT_NAME : POLYGON_ROOT_NAME)}")?.Children ?? [];

    // Who holds it

    /// <summary>Changes hands; the holder so far forgets it.</summary>
    public void SetHolder(TazuHolderDecorator? holder)
    {
        if (holder == PlacerHolder) return;
        PlacerHolder?.RemovePlacer(this);
        PlacerHolder = holder;
    }

    /// <summary>It is on its way to a place in the world, and counts as standing there already; null when it has arrived.</summary>
    public void HeadFor(Vector3? place) => (ifRollbacking, rollbackTarPos) = (place != null, place ?? default);

    /// <summary>Where it lies, or will lie when it has arrived.</summary>
    internal Vector3 RestingPlace => ifRollbacking ? View.Position + rollbackTarPos - TrsSortRoot.Position : View.Position;

    /// <summary>It has to go from where it is, and falls to the floor.</summary>
    public void FallOff()
    {
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        Send(Events.TRY_SET_ROLE_AS_IDLE_STATE, UnitIndex);
        Send(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, UnitIndex);
    }

    /// <summary>It touches what it is put on, or falls to.</summary>
    public void Land() => PlaySound(PlacerBehaviourCfg.landAudioId);

    public virtual float GetInHolderSortCondition() => ifRollbacking ? RollbackSortCondition() : TrsSortRoot.Position.Y;

    protected virtual float RollbackSortCondition() => rollbackTarPos.Y;

    /// <summary>It is picked up: nobody holds it any more.</summary>
    protected virtual void OnStartMoveDraggerHandle()
    {
        takenFrom = null;
        if (PlacerHolder is not { } holder) return;
        if (holder is not TazuHolderRoleNew) takenFrom = (holder, RestingPlace);
        HeadFor(null);
        Send(Events.START_MOVE_PLACER_FROM_HOLDER, new(UnitIndex, holder.UnitIndex));
        PlacerHolder = null;
        CurHoldedId = HoldId.None;
        if (TazuInteractManager.Instance.CurScene is { } scene) View.SetParent(scene.TazuScene);
        Outermost.LoadDefUnitRotAndScaleData();
    }

    protected virtual void DraggerMovingHandle() { }

    /// <summary>It is about to be reset, and leaves its holder for that.</summary>
    protected virtual void ResetStatePrepareRollbackHandle()
    {
        if (PlacerHolder != null) Send(Events.START_MOVE_DRAGGER, UnitIndex);
    }

    // Where it comes to rest

    /// <summary>It is let go over a point of the world.</summary>
    protected virtual void OnUnitDragEndHandle(Vector3 place) => PlacerOrDropCheck(HitsAt(place.AsVector2()));

    static RayHit[] HitsAt(Vector2 place)
    {
        var hits = new RayHit[MostHits];
        World.Current.TouchShapes.At(place, hits);
        return hits;
    }

    /// <summary>Somebody else has looked what is under it.</summary>
    void GetRaycastresPlaceOrDropCheckHandle(RayHit[] hits)
    {
        Outermost.LoadDefUnitRotAndScaleData();
        PlacerOrDropCheck(hits);
    }

    /// <summary>Finds a place for it among what was hit, or lets it fall.</summary>
    protected virtual void PlacerOrDropCheck(RayHit[] hits)
    {
        if (PlacerSetUpCheck(hits)) return;
        PlacerSetUpNull();
        Send(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, UnitIndex);
    }

    protected virtual void PlacerSetUpNull()
    {
        SetHolder(null);
        CurHoldedId = HoldId.Point;
    }

    protected virtual bool PlacerSetUpCheck(RayHit[] hits) => CheckInputCollider(UnitsIn(hits));

    /// <summary>The units at a point of the world, the frontmost first.</summary>
    protected List<DKValue<TazuIndex, RayHit>> UnitsAt(Vector2 place) => UnitsIn(HitsAt(place));

    /// <summary>The units that were hit, the frontmost first, but not itself and what it carries.</summary>
    List<DKValue<TazuIndex, RayHit>> UnitsIn(RayHit[] hits)
    {
        var found = new List<DKValue<TazuIndex, RayHit>>();
        foreach (var hit in hits)
            if (TazuInteractManager.Instance.UnitOf(hit.Shape) is { } unit && !Carries(unit)) found.Add(new(unit.UnitIndex, hit));
        return [.. found.OrderByDescending(GetRaycastOrder).OrderBy(hit => HolderOrders.Of(hit.key), HolderOrders.FrontFirst)];
    }

    /// <summary>What decides between two hits that lie equally far in front.</summary>
    protected virtual float GetRaycastOrder(DKValue<TazuIndex, RayHit> hit) => TazuInteractManager.Instance.AllUnitDict[hit.key].RenderOrder.OrderMin;

    bool Carries(ITazuUnit other) => TazuInteractUtils.Instance.TraversePlacerNodes(UnitIndex.InsId, insId => insId == other.UnitIndex.InsId);

    /// <summary>Gives it to the first that takes it. False when nobody does.</summary>
    protected virtual bool CheckInputCollider(List<DKValue<TazuIndex, RayHit>> hits)
    {
        if (PutInFirstHolder(hits) is not { } holder) return false;
        var placed = new DKValue<TazuIndex, TazuIndex>(UnitIndex, holder.UnitIndex);
        Send(Events.COMMON_PLACER_SET_AT_HOLDER, placed);
        Send(Events.COMMON_PLACER_SET_AT_HOLDER, placed);    // those who count placements count two for each
        return true;
    }

    /// <summary>Whether it is let go right where it was picked up: then nobody else gets it, however near he is.</summary>
    protected bool IsWhereItWasTaken => takenFrom is { } from && Vector3.Distance(from.Place, View.Position) < Untouched;

    protected TazuHolderDecorator? PutInFirstHolder(List<DKValue<TazuIndex, RayHit>> hits)
    {
        if (IsWhereItWasTaken && takenFrom!.Value.Holder is var before && before.CanPlacerPutOnThisHolder(this, out var beforeId)
            && before.SetPlacerOnHolder(this, beforeId, View.Position, ifOrder: true, ifImmediately: false) != null) return before;
        foreach (var hit in hits)
        {
            if (!GetHolderFilterCondition(hit, out var holder) || !holder.CanPlacerPutOnThisHolder(this, out var holdId)) continue;
            if (holder.IsFurnishedFloor && !IsFurniture(UnitIndex) && hits.Exists(other => IsFurniture(other.key))) return null;    // not through a sofa
            if (holder.SetPlacerOnHolder(this, holdId, View.Position, ifOrder: true, ifImmediately: false) != null) return holder;
        }
        return null;
    }

    /// <summary>The holder that stands for a hit.</summary>
    protected virtual bool GetHolderFilterCondition(DKValue<TazuIndex, RayHit> hit, [NotNullWhen(true)] out TazuHolderDecorator? holder)
    {
        holder = TazuHolderDecorator.AllHolders.Find(one => one.GetHolderFilterCondition(this, hit));
        return holder != null;
    }

    static bool IsFurniture(TazuIndex unit) => TazuInteractManager.Instance.AllUnitDict[unit].TazuUnitCfg.behaviourID
        .Any(id => new BehaviourId(id) is { Kind: ETazuBehaviourType.Custom, SubType: (int)ECustomType.EditValidParts });

    /// <summary>Whether it can be given to a character now.</summary>
    protected virtual bool PlaceValid() => true;

    /// <summary>Nobody takes it: it falls.</summary>
    protected virtual void UnitPlaceFailedTryToDropHandle()
    {
        if (CanFindAValidDropperCatcher(out var catcher)) catcher.SetDropperOnCatcher(this);
    }

    /// <summary>The floor to which it falls: the nearest, or in a room that can be furnished that room's first.</summary>
    protected virtual bool CanFindAValidDropperCatcher([NotNullWhen(true)] out TazuHolderDropperCatcherBase? catcher)
    {
        var floors = TazuHolderDropperCatcherBase.AllDropperCathcer.Values.Where(floor => !Carries(floor)).ToList();
        var here = View.Position.AsVector2();
        catcher = floors.Find(floor => floor.IsFurnishedFloor)
            ?? floors.Where(floor => floor.CanBeSearched(Outermost)).MinBy(floor => Vector2.DistanceSquared(here, floor.GetTheLatestPointByDropper(this, here)));
        return catcher != null;
    }

    public override void Dispose()
    {
        base.Dispose();
        SetHolder(null);
    }
}
