namespace QuorrinWorld.Interact;

/// <summary>A bowl of batter. Its state changes nothing in its drawing, and it can't be baked.</summary>
public sealed class CakeLiquidContainer(ITazuUnit inner, int behaviourId) : AbsCakeLiquid(inner, behaviourId)
{
    public override void TryToEmptyContainer() => liquidState = ECakeState.Empty;

    public override void TryToFullfillContainer(ECakeState state) => liquidState = ECakeState.Full;

    public override void TryToCooked() { }
}

public class CakeLiquidContainerDirt(int behaviourID) : CakeLiquidBaseCustomDirty(behaviourID);
