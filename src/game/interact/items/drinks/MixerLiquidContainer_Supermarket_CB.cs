using System.Collections;

namespace QuorrinWorld.Interact;

/// <summary>
/// A juicer's jug that is always full. It changes from one juice to another and fills the cup under its tap. An empty cup is also filled
/// when it is put there, and by a tap on the juicer.
/// </summary>
public sealed class MixerLiquidContainer_Supermarket_CB(ITazuUnit inner, int behaviourId) : ImgViewLiquidContainer_CB(inner, behaviourId)
{
    public TazuHolderDecorator? HolderIns => field ??= Sibling<TazuHolderDecorator>();

    AbsLiquidContainer? Cup => HolderIns?.HeldUnits.FirstOrDefault()?.GetTargetBehaviourDecorator<AbsLiquidContainer>();

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(FillEmptyCup);
        On(Events.DRAGGER_MOVE_END, (thing, _) => Run(FillNewCup(thing)));
    }

    public override void TryToFullfillContainer(ELiquidType liquid)
    {
        base.TryToFullfillContainer(liquid);
        FillCup();
    }

    public override bool ContainerCanBeFullfilled(ELiquidType liquid) => liquidState == ELiquidState.Full && liquid != curLiquidType;

    /// <summary>What a finger lets go gets its place in the same tick.</summary>
    IEnumerator FillNewCup(TazuIndex thing)
    {
        yield return null;
        if (HolderIns?.ContainedUnits.ContainsKey(thing) == true) FillEmptyCup();
    }

    void FillEmptyCup()
    {
        if (liquidState == ELiquidState.Full && Cup?.liquidState == ELiquidState.Empty) FillCup();
    }

    void FillCup()
    {
        if (Cup is { } cup) Send(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, new(cup.UnitIndex, curLiquidType, true));
    }
}
