namespace QuorrinWorld.Interact;

/// <summary>A cake tin: empty, full of batter, or replaced by the baked cake.</summary>
[Needs(BACK_NAME, RAW_NAME, COOKED_NAME)]
public sealed class CakeContainer(ITazuUnit inner, int behaviourId) : AbsCakeLiquid(inner, behaviourId)
{
    public const string BACK_NAME = "back", RAW_NAME = "raw", COOKED_NAME = "cooked", FRONT_NAME = "front";

    public override void TryToEmptyContainer()
    {
        Show(ECakeState.Empty);
        Send(Events.TRY_TO_EMPTY_CAKE, new(UnitIndex, 0));
    }

    public override void TryToFullfillContainer(ECakeState state) => Show(ECakeState.Full);

    public override void TryToCooked() => Show(ECakeState.Cooked);

    void Show(ECakeState state)
    {
        liquidState = state;
        var isBaked = state == ECakeState.Cooked;
        Find(BACK_NAME).Active = !isBaked;
        Find(RAW_NAME).Active = state == ECakeState.Full;
        Find(COOKED_NAME).Active = isBaked;
        View.Find(FRONT_NAME)?.Active = !isBaked;
    }
}

public class CakeContainerCustomDirty(int behaviourID) : CakeLiquidBaseCustomDirty(behaviourID);
