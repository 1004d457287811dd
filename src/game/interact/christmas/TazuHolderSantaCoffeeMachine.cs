using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cocoa machine: it pours as soon as an empty cup is put into it, and takes nothing but these cups.</summary>
[Needs<Animator>("/")]
public sealed class TazuHolderSantaCoffeeMachine(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    const string Idle = "idle", Pour = "fullfill";

    Animator animator => View.Get<Animator>()!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        animator.SetTrigger(Idle);
    }

    protected override bool Wants(TazuPlacerDecoratorBase placer) => CupOf(placer) != null;

    static TazuHolderSantaMilktea? CupOf(TazuPlacerDecoratorBase placer) =>
        placer.Outermost.GetTargetBehaviourDecorator<TazuHolderSantaMilktea>();

    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately) =>
        base.SetPointTypeHolderPlacerPos(placer, holdRoot, ifImmediately: true);

    protected override void SetPlacerFinalHandle(TazuPlacerDecoratorBase placer)
    {
        base.SetPlacerFinalHandle(placer);
        if (!IsSceneReady || CupOf(placer) is not { IfCreamed: false, LiquidContainer.liquidState: ELiquidState.Empty }) return;
        Stars(placer.UnitView.TrsTazu.Position);
        animator.SetTrigger(Pour);
        Send(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, new(placer.UnitIndex, ELiquidType.coffee, true));
        Analytics.Xmas_OrderCoffeeTimes();
    }
}
