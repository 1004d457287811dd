namespace QuorrinWorld.Interact;

/// <summary>A juicer's jug that is always full. It changes from one juice to another, and fills the cup under its tap.</summary>
public sealed class MixerLiquidContainer_Supermarket_CB(ITazuUnit inner, int behaviourId) : ImgViewLiquidContainer_CB(inner, behaviourId)
{
    public TazuHolderDecorator? HolderIns => field ??= Sibling<TazuHolderDecorator>();

    public override void TryToFullfillContainer(ELiquidType liquid)
    {
        base.TryToFullfillContainer(liquid);
        if (HolderIns?.ContainedUnits is { Count: > 0 } cups)
            Send(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, new(cups.GetAt(0).Key, liquid, true));
    }

    public override bool ContainerCanBeFullfilled(ELiquidType liquid) => liquidState == ELiquidState.Full && liquid != curLiquidType;
}
