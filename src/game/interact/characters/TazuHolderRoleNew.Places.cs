using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;

namespace QuorrinWorld.Interact;

/// <remarks>The slots of a character: two hands, the top of the head, and one for each type of garment.</remarks>
public partial class TazuHolderRoleNew
{
    // The keys of a placer row's hand parameters. Scale is reserved and has no effect.
    public const string POS_PREFIX = "p", ROT_PREFIX = "r", SCALE_PREFIX = "s";
    public const char SPLIT_SEP = '|';

    /// <summary>From the character's feet to where a garment lands that was taken off.</summary>
    static readonly Vector3 WearDropOffset = new(0, -0.3f, 0);

    public TazuPlacerRoleRelated? LefthandItem { get; private set; }

    public TazuPlacerRoleRelated? RighthandItem { get; private set; }

    /// <summary>The thing on top of the head.</summary>
    public TazuPlacerRoleRelated? HeadItem { get; protected set; }

    /// <summary>The worn garments, one of each type.</summary>
    public OrderedDictionary<ERoleWearType, TazuPlacerRoleRelated_RoleWear> RoleWears { get; } = [];

    /// <summary>The slot of each carried thing, by instance number.</summary>
    public OrderedDictionary<int, EPlacerHandleType> RolePlacerDict { get; } = [];

    /// <summary>The types of garments that fit this character.</summary>
    public virtual ERoleWearType ValidWearTypes { get; set; }

    /// <summary>A new list of all that the character wears and carries.</summary>
    protected List<TazuPlacerRoleRelated> Possessions =>
        [.. RoleWears.Values, .. new[] { LefthandItem, RighthandItem, HeadItem }.OfType<TazuPlacerRoleRelated>()];

    // Hands

    protected virtual void RolePlaceHandUnitHandle(TazuPlacerRoleRelated item, bool ifleft, bool ifDrop)
    {
        TazuInteractManager.Instance.ClearUnitTween(item.UnitIndex, ifFinish: true);
        DropHandPlacer(ifleft, ifDrop);
        SetPlacerAtHand(ifleft, item);
        item.LoadPlacerAtRoleHandSpecificPos(ifleft);
    }

    protected virtual void SetPlacerAtHand(bool ifleft, TazuPlacerRoleRelated item)
    {
        if ((ifleft ? LefthandItem : RighthandItem) != null) return;
        Body?.SetPlacerAtHand(item, ifleft);
        LoadHandExtraParams(item, ifleft);
        if (ifleft) LefthandItem = item;
        else RighthandItem = item;
        Attach(item, HandOf(ifleft));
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

    protected virtual void DropHandPlacer(bool ifleft, bool ifDrop)
    {
        if ((ifleft ? LefthandItem : RighthandItem) is not { } item) return;
        Detach(item);
        Send(Events.REMOVE_FROM_HAND, new(UnitIndex, item.UnitIndex, ifleft));
        if (ifleft) LefthandItem = null;
        else RighthandItem = null;
        Release(item, HandOf(ifleft), ifDrop);
    }

    static EPlacerHandleType HandOf(bool ifleft) => ifleft ? EPlacerHandleType.LeftHand : EPlacerHandleType.RightHand;

    // Head

    protected virtual void SetAtRoleHeadtopHandle(TazuPlacerRoleRelated item, bool ifDrop)
    {
        TakeOffWear(ERoleWearType.Head, ifDrop);
        DropHeadPlacer(ifDrop);
        SetPlacerAtHead(item);
    }

    protected virtual void SetPlacerAtHead(TazuPlacerRoleRelated item)
    {
        if (HeadItem != null) return;
        Body?.SetPlacerAtHead(item);
        HeadItem = item;
        Attach(item, EPlacerHandleType.Head);
        Send(Events.PLACE_AT_HEAD, new(UnitIndex, item.UnitIndex));
    }

    protected virtual void DropHeadPlacer(bool ifDrop)
    {
        if (ClearHead() is { } item) Release(item, EPlacerHandleType.Head, ifDrop);
    }

    /// <summary>Empties the top of the head without saving that, and returns what was there.</summary>
    protected TazuPlacerRoleRelated? ClearHead()
    {
        if (HeadItem is not { } item) return null;
        Detach(item);
        Send(Events.REMOVE_FROM_HEAD, new(UnitIndex, item.UnitIndex));
        HeadItem = null;
        return item;
    }

    // Body

    protected virtual void RoleWearUnitHandle(TazuPlacerRoleRelated item, RolePlaceData data)
    {
        if (item is not TazuPlacerRoleRelated_RoleWear { WearData: { } garment } wear || !CanPutOnWear(wear)) return;
        if (garment.WearType == ERoleWearType.Head) DropHeadPlacer(data.ifDrop);
        TakeOffWear(garment.WearType, data.ifDrop);
        PutOnWear(wear, data);
    }

    protected virtual bool CanPutOnWear(TazuPlacerRoleRelated_RoleWear wear) => (wear.WearData!.WearType & ~ValidWearTypes) == 0;

    protected virtual void PutOnWear(TazuPlacerRoleRelated_RoleWear wear, RolePlaceData args)
    {
        if (!RoleWears.TryAdd(wear.WearData!.WearType, wear)) return;
        RoleUnitView?.SetRoleWear(wear, args.ifImmediately);
        FitWearsTogether();
        Attach(wear, EPlacerHandleType.Wear);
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

    protected virtual void TakeOffWear(ERoleWearType wear, bool ifDrop)
    {
        if (Undress(wear) is not { } item) return;
        SaveRemoval(item, EPlacerHandleType.Wear);
        if (ifDrop) LayAtFeet(item);
    }

    /// <summary>Takes off the garment of a type without saving that, and returns it.</summary>
    protected TazuPlacerRoleRelated_RoleWear? Undress(ERoleWearType wear)
    {
        if (!RoleWears.TryGetValue(wear, out var item)) return null;
        RoleUnitView?.RemoveRoleWear(item);
        RoleWears.Remove(wear);
        FitWearsTogether();
        Detach(item);
        item.SetHolder(null);
        item.CurHoldedId = HoldId.Point;
        item.Outermost.LoadDefUnitRotAndScaleData();
        Send(Events.TAKE_OFF_ROLE_WEAR, new(UnitIndex.InsId, item.UnitIndex.InsId));
        return item;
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

    /// <summary>Puts a garment down on the surface where the character stands; from a seat, the garment is dropped on the hits.</summary>
    protected virtual void TakeOffWearFinalHandle(TazuPlacerRoleRelated_RoleWear headwear, RayHit[] reslist)
    {
        Send(Events.START_MOVE_DRAGGER, headwear.UnitIndex);
        var ground = Sibling<TazuPlacerDecoratorBase>() is { CurHoldedId: HoldId.Polygon } standing ? standing.PlacerHolder : null;
        if (ground == null || ground.HolderBehaviourCfg.containedNum == 1)
        {
            Send(Events.PASS_RAYCAST_RES_PLACE_OR_DROP_CHECK, new(headwear.UnitIndex, reslist));
            return;
        }
        var foot = TrsDropRoot.Position + WearDropOffset;
        Send(Events.ROLE_RELATED_PLACER_SET_AS_ROLE_FOOT, new(headwear.UnitIndex, this, ground, HoldId.Polygon, foot));
    }

    // Common to all slots

    /// <summary>Makes the character a thing's holder, and saves that.</summary>
    void Attach(TazuPlacerRoleRelated item, EPlacerHandleType place)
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

    /// <summary>Parents a thing to the scene and removes it from the containment graph.</summary>
    protected void Detach(TazuPlacerRoleRelated item)
    {
        if (TazuInteractManager.Instance.CurScene is { } scene) item.UnitView.TrsTazu.SetParent(scene.TazuScene);
        RolePlacerDict.Remove(item.UnitIndex.InsId);
        RemovePath(UnitIndex.InsId, item.UnitIndex.InsId);
    }

    /// <summary>Stops being a thing's holder, saves that, and lets the thing fall if asked.</summary>
    protected void Release(TazuPlacerRoleRelated item, EPlacerHandleType place, bool ifDrop)
    {
        item.SetHolder(null);
        if (ifDrop)
        {
            Send(Events.START_MOVE_DRAGGER, item.UnitIndex);
            Send(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, item.UnitIndex);
        }
        SaveRemoval(item, place);
    }

    protected void SaveRemoval(TazuPlacerRoleRelated item, EPlacerHandleType place)
    {
        if (!ifDirtyValid) return;
        (BehaviourDirty as RoleHolderDirty)?.SetRemovedDirty(this, item, place);
        Save();
    }

    /// <summary>A carried thing that somebody takes leaves its slot without falling.</summary>
    public override void RemovePlacer(TazuPlacerDecoratorBase placer)
    {
        if (ifDisposed) return;
        switch (RolePlacerDict.GetValueOrDefault(placer.UnitIndex.InsId))
        {
            case EPlacerHandleType.LeftHand:
                DropHandPlacer(ifleft: true, ifDrop: false);
                break;
            case EPlacerHandleType.RightHand:
                DropHandPlacer(ifleft: false, ifDrop: false);
                break;
            case EPlacerHandleType.Head:
                DropHeadPlacer(ifDrop: false);
                break;
            case EPlacerHandleType.Wear:
                TakeOffWear(RoleWears.First(worn => worn.Value == placer).Key, ifDrop: false);
                break;
        }
    }
}
