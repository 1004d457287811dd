using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;

namespace QuorrinWorld.Interact;

/// <remarks>
/// What a character holds and wears: two hands, the top of the head, and one garment of each type. A thing comes and whatever is
/// in its place makes room, the character takes the thing, and one day the thing goes.
/// </remarks>
public partial class TazuHolderRoleNew
{
    // The keys of a placer row's hand parameters. Scale is reserved and has no effect.
    public const string POS_PREFIX = "p", ROT_PREFIX = "r", SCALE_PREFIX = "s";
    public const char SPLIT_SEP = '|';

    /// <summary>From the character's feet to where a garment lands that was taken off.</summary>
    static readonly Vector3 WearDropOffset = new(0, -0.3f, 0);

    /// <summary>From a sitter's feet to where it lands: towards the middle of the screen, where the seat doesn't hide it.</summary>
    const float BesideSeat = 1.2f;

    /// <summary>What is in the hands and on top of the head.</summary>
    readonly Dictionary<EPlacerHandleType, TazuPlacerRoleRelated> carried = [];

    public TazuPlacerRoleRelated? LefthandItem => carried.GetValueOrDefault(EPlacerHandleType.LeftHand);

    public TazuPlacerRoleRelated? RighthandItem => carried.GetValueOrDefault(EPlacerHandleType.RightHand);

    public TazuPlacerRoleRelated? HeadItem => carried.GetValueOrDefault(EPlacerHandleType.Head);

    /// <summary>The worn garments, one of each type.</summary>
    public OrderedDictionary<ERoleWearType, TazuPlacerRoleRelated_RoleWear> RoleWears { get; } = [];

    /// <summary>The place of each thing, by instance number.</summary>
    public OrderedDictionary<int, EPlacerHandleType> RolePlacerDict { get; } = [];

    /// <summary>The types of garments that fit this character.</summary>
    public virtual ERoleWearType ValidWearTypes { get; set; }

    /// <summary>A new list of all that the character wears and carries.</summary>
    protected List<TazuPlacerRoleRelated> Possessions => [.. RoleWears.Values, .. carried.Values];

    static EPlacerHandleType HandOf(bool ifleft) => ifleft ? EPlacerHandleType.LeftHand : EPlacerHandleType.RightHand;

    // A thing comes, and whatever is in its place makes room

    protected virtual void RolePlaceHandUnitHandle(TazuPlacerRoleRelated item, bool ifleft, bool ifDrop)
    {
        TazuInteractManager.Instance.ClearUnitTween(item.UnitIndex, ifFinish: true);
        DropHandPlacer(ifleft, ifDrop);
        SetPlacerAtHand(ifleft, item);
        item.LoadPlacerAtRoleHandSpecificPos(ifleft);
    }

    /// <summary>A hat and a thing on top of the head share one place.</summary>
    protected virtual void SetAtRoleHeadtopHandle(TazuPlacerRoleRelated item, bool ifDrop)
    {
        TakeOffWear(ERoleWearType.Head, ifDrop);
        DropHeadPlacer(ifDrop);
        SetPlacerAtHead(item);
    }

    protected virtual void RoleWearUnitHandle(TazuPlacerRoleRelated item, RolePlaceData data)
    {
        if (item is not TazuPlacerRoleRelated_RoleWear { WearData: { } garment } wear || !CanPutOnWear(wear)) return;
        if (garment.WearType == ERoleWearType.Head) DropHeadPlacer(data.ifDrop);
        TakeOffWear(garment.WearType, data.ifDrop);
        PutOnWear(wear, data);
    }

    protected virtual bool CanPutOnWear(TazuPlacerRoleRelated_RoleWear wear) => (wear.WearData!.WearType & ~ValidWearTypes) == 0;

    // The character takes it

    protected virtual void SetPlacerAtHand(bool ifleft, TazuPlacerRoleRelated item)
    {
        if (!carried.TryAdd(HandOf(ifleft), item)) return;
        item.SetHolder(null);
        Body?.SetPlacerAtHand(item, ifleft);
        LoadHandExtraParams(item, ifleft);
        Own(item, HandOf(ifleft));
        Send(Events.PLACE_AT_HAND, new(UnitIndex, item.UnitIndex, ifleft));
    }

    /// <summary>Applies the pose that a thing's row gives it in a hand: "p|x;y;z" is its position, "r|x;y;z" its rotation.</summary>
    static void LoadHandExtraParams(TazuPlacerRoleRelated item, bool ifleft)
    {
        var view = item.UnitView.TrsTazu;
        var pose = ifleft ? item.PlacerBehaviourCfg.lhandSpParams : item.PlacerBehaviourCfg.rhandSpParams;
        if (pose.Length == 0) item.Outermost.LoadDefUnitRotAndScaleData();
        else view.LocalScale = item.Outermost.DefaultScale;    // in a child's hand it is smaller, as it will be when it is restored
        foreach (var entry in pose)
        {
            if (entry.Split(SPLIT_SEP) is not [var key, var value, ..]) continue;
            if (key == POS_PREFIX) view.LocalPosition = Extensions.String2Vec3(value);
            if (key == ROT_PREFIX) view.LocalAngle = Extensions.String2Vec3(value).Z;
        }
    }

    protected virtual void SetPlacerAtHead(TazuPlacerRoleRelated item)
    {
        if (!carried.TryAdd(EPlacerHandleType.Head, item)) return;
        item.SetHolder(null);
        Body?.SetPlacerAtHead(item);
        Own(item, EPlacerHandleType.Head);
        Send(Events.PLACE_AT_HEAD, new(UnitIndex, item.UnitIndex));
        Send(Events.ROLE_PUTON_HEADWEAR, new(UnitIndex, item.UnitIndex));
    }

    protected virtual void PutOnWear(TazuPlacerRoleRelated_RoleWear wear, RolePlaceData args)
    {
        if (!RoleWears.TryAdd(wear.WearData!.WearType, wear)) return;
        wear.SetHolder(null);
        RoleUnitView?.SetRoleWear(wear, args.ifImmediately);
        FitWearsTogether();
        Own(wear, EPlacerHandleType.Wear);
        Send(Events.PUT_ON_ROLE_WEAR, new(UnitIndex.InsId, wear.UnitIndex.InsId));
        PutOnWearFinishHandle(args.ifEffect);
    }

    /// <summary>Hook: a garment has been put on or taken off.</summary>
    protected virtual void FitWearsTogether() { }

    protected virtual void PutOnWearFinishHandle(bool ifEffect) => PlayWearEffect(ifEffect);

    protected virtual void PlayWearEffect(bool ifEff)
    {
        if (!ifEff) return;
        TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_WEARING, TrsSortRoot.Position);
        Extensions.PlaySound(GameConfig.CHANGE_CLOTHES_AUDIO_ID);
    }

    /// <summary>Makes the character the thing's holder, and saves that.</summary>
    void Own(TazuPlacerRoleRelated item, EPlacerHandleType place)
    {
        AddPath(UnitIndex.InsId, item.UnitIndex.InsId);
        RolePlacerDict[item.UnitIndex.InsId] = place;
        item.SetHolder(this);
        item.CurHoldedId = HoldId.Polygon;
        item.RenderOrder = TazuRenderOrder.RenderDefault;
        if (!ifDirtyValid) return;
        (BehaviourDirty as RoleHolderDirty)?.SetDirtyFromUnit(this, item, place);
        Save();
    }

    // The thing goes

    protected virtual void DropHandPlacer(bool ifleft, bool ifDrop) => LetGo(carried.GetValueOrDefault(HandOf(ifleft)), ifDrop);

    protected virtual void DropHeadPlacer(bool ifDrop) => LetGo(HeadItem, ifDrop);

    static void LetGo(TazuPlacerRoleRelated? item, bool ifDrop)
    {
        item?.SetHolder(null);
        if (item == null || !ifDrop) return;
        Send(Events.START_MOVE_DRAGGER, item.UnitIndex);
        LetFall(item);
    }

    protected virtual void TakeOffWear(ERoleWearType wear, bool ifDrop)
    {
        if (!RoleWears.TryGetValue(wear, out var item)) return;
        item.SetHolder(null);
        if (ifDrop) LayAtFeet(item);
    }

    /// <summary>
    /// Everything that goes comes by here: what makes room for another thing, and what a finger, a reset or another holder takes.
    /// </summary>
    public override void RemovePlacer(TazuPlacerDecoratorBase placer)
    {
        if (ifDisposed || !RolePlacerDict.Remove(placer.UnitIndex.InsId, out var place)) return;
        if (place == EPlacerHandleType.Wear) Undress((TazuPlacerRoleRelated_RoleWear)placer);
        else carried.Remove(place);

        if (TazuInteractManager.Instance.CurScene is { } scene) placer.UnitView.TrsTazu.SetParent(scene.TazuScene);
        placer.CurHoldedId = HoldId.Point;
        placer.Outermost.LoadDefUnitRotAndScaleData();
        RemovePath(UnitIndex.InsId, placer.UnitIndex.InsId);
        if (ifDirtyValid)
        {
            (BehaviourDirty as RoleHolderDirty)?.SetRemovedDirty(this, placer, place);
            Save();
        }

        if (place == EPlacerHandleType.Wear) Send(Events.TAKE_OFF_ROLE_WEAR, new(UnitIndex.InsId, placer.UnitIndex.InsId));
        else if (place == EPlacerHandleType.Head) Send(Events.REMOVE_FROM_HEAD, new(UnitIndex, placer.UnitIndex));
        else Send(Events.REMOVE_FROM_HAND, new(UnitIndex, placer.UnitIndex, place == EPlacerHandleType.LeftHand));
    }

    void Undress(TazuPlacerRoleRelated_RoleWear garment)
    {
        RoleUnitView?.RemoveRoleWear(garment);
        RoleWears.Remove(garment.WearData!.WearType);
        FitWearsTogether();
    }

    /// <summary>Puts a garment that was taken off down on whatever is under the character's feet, but on no other clothes.</summary>
    protected void LayAtFeet(TazuPlacerRoleRelated_RoleWear item)
    {
        TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: true);    // one who is falling lands first
        var hits = new RayHit[GameConfig.RAYCAST_MAX_NUMBER];
        var found = World.Current.TouchShapes.At(TrsDropRoot.Position.AsVector2(), hits);
        var piles = TazuHolderPileClothes.PileClothesDict.Values.Where(pile => pile.UnitIndex != item.UnitIndex);
        var skipped = piles.SelectMany(pile => pile.AllColliders).Concat(AllColliders).ToHashSet();
        TakeOffWearFinalHandle(item, [.. hits[..found].Where(hit => !skipped.Contains(hit.Shape!))]);
    }

    /// <summary>Puts a garment down at the feet, on the surface where the character stands. From a seat, it falls to a floor.</summary>
    /// <param name="reslist">What is under the feet. Only a mannequin drops its garment on that.</param>
    protected virtual void TakeOffWearFinalHandle(TazuPlacerRoleRelated_RoleWear headwear, RayHit[] reslist)
    {
        Send(Events.START_MOVE_DRAGGER, headwear.UnitIndex);
        var feet = TrsDropRoot.Position;
        var ground = Sibling<TazuPlacerDecoratorBase>() is { CurHoldedId: HoldId.Polygon } standing ? standing.PlacerHolder : null;
        if (ground != null && ground.HolderBehaviourCfg.containedNum != 1)
        {
            Send(Events.ROLE_RELATED_PLACER_SET_AS_ROLE_FOOT,
                new(headwear.UnitIndex, this, ground, HoldId.Polygon, feet + WearDropOffset));
            return;
        }
        var view = headwear.UnitView.TrsTazu;
        view.Position = view.Position with { X = feet.X + BesideSeat * TazuInteractManager.Instance.WayToMiddle(feet.X) };
        Send(Events.PASS_RAYCAST_RES_PLACE_OR_DROP_CHECK, new(headwear.UnitIndex, []));    // no holders: it falls to the floor
    }
}
