using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A gift box with its own surprise or with what a child has packed. When opened, the box drops the item and vanishes.</summary>
[Needs(HIDE_NODE)]
[Reads("surprise", nameof(tazuRollbackBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class TazuRollbackGenGift(ITazuUnit inner, int behaviourId) : TazuRollbackGenerated(inner, behaviourId)
{
    public const string HIDE_NODE = "hideroot";

    [Sound] const int OpeningSound = 3003;

    bool isNew;

    protected override Node hideRoot => field ??= Find(HIDE_NODE);

    protected override IReadOnlyList<TazuIndex> Origins
    {
        get => OriginItem.InsId == 0 ? [] : [OriginItem];
        set => State<GenGiftRollbackDirty>().OriginItem = value is [var item, ..] ? item : default;
    }

    public TazuIndex OriginItem => State<GenGiftRollbackDirty>().OriginItem;

    /// <summary>Only a new box gets its surprise. One that was emptied stays empty.</summary>
    public override void DirtyFirstCreatedHandle() => isNew = true;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMine(Events.RECORD_ORIGIN_ITEM, OnHideGenRootUnitHandle);
        OnMine(Events.TAKE_THE_ITEM_FROM_THE_GIFT_CASE, TakeTheItemHandle);
        var packed = OriginItem;    // a new box gets its record here
        var item = packed.InsId != 0 ? BringBack(packed) : isNew ? NewSurprise() : null;
        if (item != null) Pack(item);
    }

    /// <summary><see cref="InitBehaviour"/> has rebuilt the item already.</summary>
    protected internal override void RestoreState() { }

    ITazuUnit? NewSurprise()
    {
        if (Row.relatedIntVal == 0) return null;
        var item = TazuInteractUtils.Instance.GenerateNewUnit(Row.relatedIntVal, UnitInScene, null, ifSceneUnit: true);
        item?.LoadDefUnitRotAndScaleData();
        return item;
    }

    void Pack(ITazuUnit item)
    {
        Hide(item);
        item.UnitView.TrsTazu.LocalPosition = Vector3.Zero;
        Origins = [item.UnitIndex];
        Save();
    }

    void OnHideGenRootUnitHandle(TazuIndex origin)
    {
        if (!TazuInteractManager.Instance.AllUnitDict.TryGetValue(origin, out var item)) return;
        Pack(item);
        Send(Events.ORIGIN_ITEM_WAS_HIDDEN, new(UnitIndex, origin));
    }

    void TakeTheItemHandle()
    {
        if (!TazuInteractManager.Instance.AllUnitDict.TryGetValue(OriginItem, out var item)) return;
        Extensions.PlaySound(OpeningSound);
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_COMMON_SMOKE, View.Position);

        // The item is released where the box was, as at the end of a drag.
        RemovePath(UnitIndex.InsId, item.UnitIndex.InsId);
        item.UnitView.TrsTazu.SetParent(UnitInScene?.TazuScene);
        Send(Events.START_MOVE_DRAGGER, item.UnitIndex);
        Send(Events.DRAGGER_MOVE_END, new(item.UnitIndex, item.GetDragEndValidatePos()));
        Send(Events.ROLLBACK_TARGET_UNIT, new(UnitIndex.InsId, null));
    }
}

/// <summary>The item in a gift box.</summary>
public class GenGiftRollbackDirty(int behaviourID) : AbsRollbackDirty(behaviourID)
{
    public TazuIndex OriginItem;

    internal override IEnumerable<TazuIndex> Contents => OriginItem.InsId == 0 ? [] : [OriginItem];
}
