using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

public enum EMilkState
{
    Empty = 0,
    Full = 1,
}

/// <summary>A vessel for milk.</summary>
public interface IMilkLiquid
{
    EMilkState milkState { get; set; }

    void TryToFullfillContainer();

    void TryToEmptyContainer();

    bool ContainerCanBeFullfilled();
}

/// <summary>Base of the milk jugs. It keeps and saves the state. Requests name a unit row, so jugs of one row act together.</summary>
[Reads("begins", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(EMilkState))]
public abstract class AbsMilkLiquidd(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId), IMilkLiquid
{
    [Sound] const int Milking = 3201, Pouring = 3221;

    public static List<AbsMilkLiquidd> AllMilkLiquid => Living<AbsMilkLiquidd>.All;

    public EMilkState milkState { get; set; }

    public override void InitBehaviour()
    {
        AtEnd(Living<AbsMilkLiquidd>.Add(this));
        InitLiquidState();
        InitView();
        OnMyRow(Events.TRY_TO_FULL_MILK, TryToFullfillHandle);
        OnMyRow(Events.TRY_TO_EMPTY_MILK, TryToEmptyHandle);
    }

    protected virtual void InitLiquidState() => milkState = (EMilkState)(State<MilkLiquidBaseCustomDirty>().milkstate ?? Row.relatedIntVal);

    /// <summary>Finds the nodes of the drawing, and shows the restored state at once.</summary>
    protected virtual void InitView() { }

    public abstract bool ContainerCanBeFullfilled();

    public abstract void TryToEmptyContainer();

    public abstract void TryToFullfillContainer();

    protected virtual void TryToFullfillHandle()
    {
        if (ContainerCanBeFullfilled())
        {
            TryToFullfillContainer();
            if (IsSceneReady) PlaySound(Milking);
        }
        SaveState();
    }

    protected virtual void TryToEmptyHandle()
    {
        if (!ContainerCanBeFullfilled())
        {
            PlaySound(Pouring);
            TryToEmptyContainer();
        }
        SaveState();
    }

    void SaveState()
    {
        State<MilkLiquidBaseCustomDirty>().milkstate = (int)milkState;
        Save();
    }
}

/// <summary>Whether a jug is full, as an <see cref="EMilkState"/>.</summary>
public class MilkLiquidBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? milkstate;
}
