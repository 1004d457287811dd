using System.Diagnostics.CodeAnalysis;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <summary>
/// Something to wear: a hat, glasses, a mask, a scarf, a dress. Released over a character's body it is put on. Its
/// pictures come from its row of the wear table, and not from the unit's drawing.
/// </summary>
[Needs("sortpoint")]
[NeedsBefore(typeof(TazuDraggerDecorator))]
[Reads("wear", nameof(tazuPlacerBehaviourItem.relatedIntVal), typeof(tazuWearItem))]
public partial class TazuPlacerRoleRelated_RoleWear : TazuPlacerRoleRelated
{
    public TazuPlacerRoleRelated_RoleWear(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        On(Events.PUT_ON_ROLE_WEAR, RolePutOnWearHandle);
        On(Events.TAKE_OFF_ROLE_WEAR, RoleTakeOffWearHandle);
        InitWearData();
        AllRenderers = [.. View.GetAllBelow<Renderer>(inactiveToo: true)];
    }

    /// <summary>The garment's type and its two looks; null once the unit is deleted.</summary>
    public AbsRoleWear? WearData { get; private set; }

    /// <summary>The holder by which other clothes are piled on this garment, if it has one.</summary>
    public TazuHolderPileClothes? HolderIns => field ??= Sibling<TazuHolderPileClothes>();

    public TazuDraggerDecorator? DraggerIns => field ??= Sibling<TazuDraggerDecorator>();

    protected virtual void InitWearData()
    {
        var classes = WearObjAttribute.Of(WearTypeOfRow(Row.relatedIntVal));
        WearData = NamedClasses.New(classes!.wearInsType, this) as AbsRoleWear;
    }

    /// <summary>
    /// Clothes are folded on a heap and wherever friends can stand: on a floor, and on some tables. Whole, they would hide the friend who
    /// has just taken them off. They hang or are carried whole.
    /// </summary>
    protected override void OnHolderChanged()
    {
        if (ifDisposed || WearData?.UnitWearView is not WearView_Clothes clothes) return;
        clothes.Fold(PlacerHolder is TazuHolderDropperCatcherBase or TazuHolderPileClothes
            or TazuHolderNormal { HolderBehaviourCfg.holdAreaType: HoldId.Polygon }    // the floor along the wall in some rooms
            or { HolderType: EHolderType.AreaDropperHolder, HolderBehaviourCfg.isRoleValid: 0 });
    }

    // Onto a character

    /// <summary>The frontmost character with a use for the garment decides. Wearing wins over a hand, a hand over the head.</summary>
    protected override bool PutOnRoleCheck(
        List<DKValue<TazuIndex, RayHit>> hits, [NotNullWhen(true)] out TazuHolderRoleNew? role, out EPlacerHandleType handleType)
    {
        if (!base.PutOnRoleCheck(hits, out role, out handleType)) return false;
        var liesUnderOthers = HolderIns is { ContainedUnits.Count: > 0 };
        if (handleType == EPlacerHandleType.Wear && liesUnderOthers) return false;
        return role.ValidWearTypes.HasFlag(WearData!.WearType);
    }

    protected override EPlacerHandleType UseOf(AbsRoleBody body, TouchShape shape) => body.ColliderTypeDict.GetValueOrDefault(shape) switch
    {
        (EBodyColliderType.Mouse or EBodyColliderType.Eye or EBodyColliderType.WholeBody) and var part =>
            WearData!.CheckRoleWearingCondition(part) ? EPlacerHandleType.Wear : EPlacerHandleType.Invalid,
        _ => base.UseOf(body, shape),
    };

    /// <summary>
    /// A worn garment takes no touches: they reach the character, whose dragger gives it up. A baby is carried like a thing
    /// and gives nothing up, so there the garment stays touchable.
    /// </summary>
    /// <param name="worn">The instance numbers of the character and of the garment.</param>
    protected virtual void RolePutOnWearHandle(int role, int wear)
    {
        if (wear != UnitIndex.InsId) return;
        DraggerIns?.DragCollider?.Node.Active = PlacerHolder is TazuHolderRoleNew { DraggerIns: not TazuDraggerRole };
    }

    protected virtual void RoleTakeOffWearHandle(int role, int wear)
    {
        if (wear == UnitIndex.InsId) DraggerIns?.DragCollider?.Node.Active = true;
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> current, IReadOnlyList<DKValue<TazuIndex, RayHit>> triggers) =>
        DraggerIns != null && current.value.Shape == DraggerIns.DragCollider;

    /// <summary>Numbers the garment's sprites, and above them the clothes that are piled on it.</summary>
    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        if (WearData?.UnitWearView is not { } look) return;
        var last = look.ReorderWear(baseOrder + 1);
        if (look is WearView_PileClothes && HolderIns is { } pile)
        {
            pile.ReOrder(last, ifSaveOrder);
            last = pile.RenderOrder.OrderMax;
        }
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, last);
    }

    public override void Dispose()
    {
        base.Dispose();
        WearData?.UnitWearView?.ReleaseWearView();
        WearData?.Dispose();
        WearData = null;
    }
}
