using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cup of cocoa: while it is full it takes a dollop of cream, which goes back to its bowl when the cup is drunk.</summary>
public sealed class TazuHolderSantaMilktea(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    TazuDraggerDecorator DraggerIns => field ??= Sibling<TazuDraggerDecorator>()!;

    public AbsLiquidContainer LiquidContainer => field ??= Sibling<AbsLiquidContainer>()!;

    public bool IfCreamed => ContainedUnits.Count > 0;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMine(Events.TRY_TO_EMPTY_LIQUID_CONTIANER, BottleEmptyHandle);
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        hit.value.Shape == DraggerIns.DragCollider;

    protected override bool Wants(TazuPlacerDecoratorBase placer) =>
        placer is TazuPlacerSantaCream && LiquidContainer.liquidState == ELiquidState.Full;

    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately)
    {
        base.SetPointTypeHolderPlacerPos(placer, holdRoot, ifImmediately: true);
        if (IsSceneReady) Stars(placer.UnitView.TrsTazu.Position);
        Send(Events.ADD_SANTA_CREAM, placer.UnitIndex);
    }

    void BottleEmptyHandle()
    {
        if (!IfCreamed) return;
        var cream = ContainedUnits.GetAt(0).Key;
        Send(Events.START_MOVE_DRAGGER, cream);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, cream);
    }
}

/// <summary>A reset doesn't put anything back into the cup.</summary>
public class SantaMilkteaBottleHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID)
{
    public override void AddDirtyByRollback(TazuIndex target, UnitRollbackData rollback) { }
}
