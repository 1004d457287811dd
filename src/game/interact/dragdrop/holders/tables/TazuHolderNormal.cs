using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A table, a shelf, a seat. A character that is put on a seat sits down.</summary>
[TakesNoTouch]
public class TazuHolderNormal(ITazuUnit inner, int behaviourId) : TazuHolderDecorator(inner, behaviourId)
{
    public override EHolderType HolderType => EHolderType.Normal;

    /// <summary>Touches pass through to the units behind.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (placer.CurHoldedId == HoldId.Point) SetRoleExtraHandle(placer);
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        RemovePlacerExtraHandle(placer.UnitIndex);
    }

    /// <summary>A unit was placed on the point: a character sits down.</summary>
    protected virtual void SetRoleExtraHandle(TazuPlacerDecoratorBase placer) =>
        Send(Events.TRY_SET_ROLE_AS_SEATED_STATE, placer.UnitIndex);

    /// <summary>A unit was picked up from here: a character stands up.</summary>
    protected virtual void RemovePlacerExtraHandle(TazuIndex index) => Send(Events.TRY_SET_ROLE_STAND_FROM_SEATED_STATE, index);
}

/// <summary>The ordinary holder record. Each entry has the held unit's row, its hold id and its position in that hold root.</summary>
public class NormalHolderDirty(int behaviourID) : AbsCommonHolderDirty<KValue<int, int, Vector3>>(behaviourID)
{
    public override void LoadFromDirty(ITazuUnit layer)
    {
        DefaultLoadFromDirty(layer);
        base.LoadFromDirty(layer);
    }

    protected sealed override KValue<int, int, Vector3> Pack(Content content) => new(content.UnitId, content.HoldId, content.Place);

    protected sealed override Content Unpack(KValue<int, int, Vector3> entry) => new(entry.key, entry.value1, entry.value2);
}
