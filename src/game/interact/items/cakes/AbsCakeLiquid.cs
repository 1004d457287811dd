using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>How far a cake has got. Saves hold these numbers.</summary>
public enum ECakeState
{
    Invalid = 0,
    Empty = 1,

    /// <summary>Raw batter.</summary>
    Full = 2,
    Cooked = 3,
}

/// <summary>Something that holds batter or a cake.</summary>
public interface ICakeLiquid
{
    ECakeState liquidState { get; set; }

    void TryToFullfillContainer(ECakeState state);

    void TryToEmptyContainer();

    void TryToCooked();

    bool ContainerCanBeFullfilled(ECakeState state);
}

/// <summary>Base of the cake tin and the batter bowl. Events fill, bake and empty them.</summary>
[Reads("state", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(ECakeState))]
[Reads("baked", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public abstract class AbsCakeLiquid(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId), ICakeLiquid
{
    [Sound] const int BatterSound = 2009;

    public static List<AbsCakeLiquid> AllCakeLiquid => Living<AbsCakeLiquid>.All;

    public virtual ECakeState liquidState { get; set; }

    public override void InitBehaviour()
    {
        AtEnd(Living<AbsCakeLiquid>.Add(this));
        OnMine(Events.TRY_TO_FULLFILL_CAKE_CONTAINER, TryToFullfillHandle);
        OnMine(Events.TRY_TO_EMPTY_CAKE_CONTIANER, _ => TryToEmptyHandle());
        OnMine(Events.TRY_TO_COOKED_CAKE_CONTIANER, _ => TryToCookedHandle());
        InitLiquidState();
    }

    protected virtual void InitLiquidState()
    {
        liquidState = (ECakeState)(State<CakeLiquidBaseCustomDirty>().liquidState ?? Row.relatedIntVals.FirstOrDefault());
        if (liquidState == ECakeState.Empty) TryToEmptyContainer();
        else if (liquidState == ECakeState.Full) TryToFullfillContainer(liquidState);
        else if (liquidState == ECakeState.Cooked) TryToCooked();
    }

    public virtual bool ContainerCanBeFullfilled(ECakeState state) => liquidState == ECakeState.Empty;

    public abstract void TryToEmptyContainer();

    public abstract void TryToFullfillContainer(ECakeState state);

    public abstract void TryToCooked();

    protected virtual void TryToFullfillHandle(ECakeState poured)
    {
        if (liquidState == ECakeState.Empty) TryToFullfillContainer(poured);
        Extensions.PlaySound(BatterSound, playType: EAudioPlayType.Unique);
        SaveCake();
    }

    protected virtual void TryToEmptyHandle()
    {
        TryToEmptyContainer();
        SaveCake();
    }

    protected virtual void TryToCookedHandle()
    {
        if (liquidState == ECakeState.Full)
        {
            TryToCooked();
            PlaySound(Row.relatedIntVal);
        }
        SaveCake();
    }

    void SaveCake()
    {
        State<CakeLiquidBaseCustomDirty>().liquidState = (int)liquidState;
        Save();
    }
}

/// <summary>How far a cake has got.</summary>
public class CakeLiquidBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? liquidState;
}
