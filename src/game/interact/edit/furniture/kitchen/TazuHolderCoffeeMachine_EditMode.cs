using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A coffee machine: it takes nothing but cups that are marked for it.</summary>
public abstract class TazuHolderCoffeeMachine(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        Sibling<TazuDraggerDecorator>()?.CanBeSelected(hit, hits) == true;

    protected override bool Wants(TazuPlacerDecoratorBase placer) => CommonTag_CB.IsOn(placer, CommonTag_CB.ETagType.CoffeeBottle);
}

/// <summary>A coffee machine that is furniture. An empty cup that is put into it is filled.</summary>
public sealed class TazuHolderCoffeeMachine_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderCoffeeMachine(inner, behaviourId), ITazuEdit
{
    protected override void DropOverHandle(TazuPlacerDecoratorBase placer)
    {
        base.DropOverHandle(placer);
        if (placer.Outermost.GetTargetBehaviourDecorator<AbsLiquidContainer>() is not { liquidState: ELiquidState.Empty }) return;
        Puff(placer.UnitView.TrsTazu.Position);
        Send(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, new(placer.UnitIndex, ELiquidType.coffee, true));
    }
}
