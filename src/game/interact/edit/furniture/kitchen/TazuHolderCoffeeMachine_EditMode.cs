using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A coffee machine: it takes nothing but cups that are marked for it.</summary>
public abstract class TazuHolderCoffeeMachine(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        Sibling<TazuDraggerDecorator>()?.CanBeSelected(hit, hits) == true;

    protected override bool Wants(TazuPlacerDecoratorBase placer) => CommonTag_CB.IsOn(placer, CommonTag_CB.ETagType.CoffeeBottle);
}

/// <summary>A coffee machine that is furniture.</summary>
public sealed class TazuHolderCoffeeMachine_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderCoffeeMachine(inner, behaviourId), ITazuEdit;
