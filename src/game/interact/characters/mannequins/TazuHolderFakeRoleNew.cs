using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <summary>
/// A mannequin: it is dressed like a character, but holds nothing, eats nothing and shows no joy, and is saved with its
/// scene. A touch anywhere on it pulls off its outermost garment.
/// </summary>
[Needs("bodyRoot/head/unit", "bodyRoot/body/body/unit/clothes", "collider", "storedRoot")]
public class TazuHolderFakeRoleNew : TazuHolderRoleNew
{
    /// <summary>The pictures of the stand and the bare trunk, which lie behind all that is worn.</summary>
    readonly Sprite[] stand;

    public TazuHolderFakeRoleNew(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        stand = [.. AllRenderers.OfType<Sprite>().Where(sprite => sprite != Body!.Head?.BodyPartRenderer)];

    protected override void InitValidWearTypes() => ValidWearTypes = ERoleWearType.Neck | ERoleWearType.Clothes;

    /// <summary>Saving begins when the scene is loaded, as for any holder that stands in one.</summary>
    protected override void InitDirtyValidState() { }

    protected override void SaveSceneDirtyExtraHandle() => Def_SaveSceneDirtyExtraHandle();

    protected override void SetPlacerOnRoleHandle(RolePlaceData data)
    {
        if (data.handleType == EPlacerHandleType.Wear) base.SetPlacerOnRoleHandle(data);
        else if (data.roleInd == UnitIndex) TazuInteractManager.Instance.CurScene?.ReorderFromBegin();
    }

    protected override void PutOnWearFinishHandle(bool ifEffect) { }

    protected override void CheckHandheldApproachingHandle(TazuIndex item) { }

    protected override void TakeOffWearFinalHandle(TazuPlacerRoleRelated_RoleWear headwear, RayHit[] reslist) =>
        Send(Events.PASS_RAYCAST_RES_PLACE_OR_DROP_CHECK, new(headwear.UnitIndex, reslist));

    /// <summary>A garment of the first outfit is worn again at once, and pushes off the one that is in its place.</summary>
    protected override Tween? TakeBack(TazuPlacerDecoratorBase placer, UnitRollbackData place, bool withPuff)
    {
        SetPlacerOnRoleHandle(new RolePlaceData
        {
            roleInd = UnitIndex,
            unitInd = placer.UnitIndex,
            handleType = EPlacerHandleType.Wear,
            ifDrop = true,
        });
        if (withPuff) SmallPuff(placer.UnitView.TrsTazu.Position);
        return null;
    }

    /// <summary>Touches pass through a bare mannequin.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> current, IReadOnlyList<DKValue<TazuIndex, RayHit>> triggers) =>
        RoleWears.Count > 0;

    /// <summary>Of several garments, the one whose layer has the highest number is chosen.</summary>
    public override bool CanRemoveWearByGesture(IBody body, TazuGesture gesture, out ERoleWearType wearType)
    {
        var point = TazuInteractUtils.ScreenPosToScenePos(gesture.ScreenPos);
        (wearType, var highest) = (ERoleWearType.Invalid, -1);
        foreach (var (type, wear) in RoleWears)
        {
            if (wear.WearData?.RoleWearView is not { } worn || !worn.CanRemoveWearFromFakeRoleByPos(body, point, out var layer)) continue;
            if ((int)layer > highest) (wearType, highest) = (type, (int)layer);
        }
        return wearType != ERoleWearType.Invalid;
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        var order = baseOrder + 1;
        foreach (var sprite in stand) sprite.Order = ++order;
        base.ReOrder(order, ifSaveOrder);
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, RenderOrder.OrderMax);
    }
}

/// <summary>A stand for a necklace or a scarf.</summary>
[Needs("bodyRoot/body/body", "collider")]
public sealed class TazuHolderNeckFakeRole(ITazuUnit inner, int behaviourId) : TazuHolderFakeRoleNew(inner, behaviourId)
{
    protected override void InitValidWearTypes() => ValidWearTypes = ERoleWearType.Neck;

    protected override void InitRoleStaticSorters()
    {
        mainheadLayer = new NeckOnlyFakeRoleMainHeadLayer();
        fourlimbsLayer = new NeckOnlyFakeRoleFourLimbsLayer();
        mainbodyLayer = new NeckOnlyFakeRoleMainBodyLayer();
        emotionLayer = new NeckOnlyEmotionLayer(Body!.Head);
    }
}

/// <summary>A wooden head for a hat.</summary>
[Needs("bodyRoot/head/unit", "bodyRoot/head/clothes", "bodyRoot/head/eye", "collider")]
public sealed class TazuHolderNoBodyOnlyHeadFakeRole(ITazuUnit inner, int behaviourId) : TazuHolderFakeRoleNew(inner, behaviourId)
{
    protected override void InitValidWearTypes() => ValidWearTypes = ERoleWearType.Head;

    protected override void InitRoleStaticSorters()
    {
        mainheadLayer = new NoBodyEmptyHeadFakeRoleMainHeadLayer(Body!.Head);
        fourlimbsLayer = new NoBodyEmptyHeadFakeRoleFourLimbsLayer();
        mainbodyLayer = new NoBodyEmptyHeadFakeRoleMainBodyLayer();
        emotionLayer = new NoBodyEmptyHeadFakeRoleEmotionLayer(Body.Head);
    }
}

/// <summary>A dress form without a head.</summary>
[Needs("bodyRoot/body/body/unit/clothes", "collider", "storedRoot")]
public sealed class TazuHolderNoHeadEmptyBodyFakeRole(ITazuUnit inner, int behaviourId) : TazuHolderFakeRoleNew(inner, behaviourId)
{
    protected override void InitValidWearTypes() => ValidWearTypes = ERoleWearType.Clothes;

    protected override void InitRoleStaticSorters()
    {
        mainheadLayer = new NoHeadEmptyBodyFakeRoleMainHeadLayer();
        fourlimbsLayer = new NoHeadEmptyBodyFakeRoleFourLimbsLayer();
        mainbodyLayer = new NoHeadEmptyBodyFakeRoleMainBodyLayer();
        emotionLayer = new NoHeadEmptyBodyFakeRoleEmotionLayer(Body!.Head);
    }
}

// Mannequins save only what they wear. Each kind has its own class name in the save file.
public class NeckOnlyFakeRoleHolderDirty(int behaviourID) : RoleHolderDirty(behaviourID);
public class NoBodyEmptyHeadHolderDirty(int behaviourID) : RoleHolderDirty(behaviourID);
public class NoHeadEmptyBodyHolderDirty(int behaviourID) : RoleHolderDirty(behaviourID);
