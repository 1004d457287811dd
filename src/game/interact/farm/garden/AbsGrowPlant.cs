using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Nothing, pumpkin, tomato, maize.</summary>
public enum EPlantName
{
    Invalid = 0,
    nangua = 1,
    xihongshi = 2,
    yumi = 3,
}

public enum EPlantState
{
    Small = 0,
    Middle = 1,
    Big = 2,
}

/// <summary>A bed in which one crop is sown, grows and is harvested.</summary>
public interface IGrowPlant
{
    EPlantState plantstate { get; set; }

    EPlantName plantname { get; set; }

    void TryToSeed(EPlantName name);

    void TryToClear();

    void TryToTake();

    /// <summary>Shows the present crop at its present stage.</summary>
    void TryToAddWater();

    bool ContainerCanBeFullfilled(int value);
}

/// <summary>Base of the beds. It keeps and saves crop and stage; a derived class shows them. The row's list begins with both.</summary>
public abstract class AbsGrowPlant(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId), IGrowPlant
{
    const float SecondsLocked = 2;

    public static List<AbsGrowPlant> AllPlantLiquid => Living<AbsGrowPlant>.All;

    /// <summary>False for a while after the crop has grown.</summary>
    public bool canchangestate { get; private set; } = true;

    public EPlantState plantstate { get; set; }

    public EPlantName plantname { get; set; }

    public override void InitBehaviour()
    {
        AtEnd(Living<AbsGrowPlant>.Add(this));
        InitView();
        InitLiquidState();
        OnMine(Events.SEED_PLANT, TryToSeedHandle);
        OnMine(Events.CLEAR_PLANT, TryToClearHandle);
        OnMine(Events.GROW_PLANT, _ => TryToAddWaterHandle());
        OnMine(Events.TAKE_PLANT, TryToTakeHandle);
    }

    /// <summary>Hook for finding the nodes of the drawing.</summary>
    protected virtual void InitView() { }

    protected virtual void InitLiquidState()
    {
        var saved = State<GrowPlantBaseCustomDirty>();
        plantstate = (EPlantState)(saved.plantstate ?? Row.relatedIntVals[0]);
        plantname = (EPlantName)(saved.plantname ?? Row.relatedIntVals[1]);
        if (plantname == EPlantName.Invalid) TryToClear();
        else if (plantstate == EPlantState.Small) TryToSeed(plantname);
        else TryToAddWater();
    }

    protected virtual void TryToSeedHandle(EPlantName name)
    {
        if (plantname == EPlantName.Invalid)
        {
            TryToSeed(name);
            (plantname, plantstate) = (name, EPlantState.Small);
        }
        SaveCrop();
    }

    protected virtual void TryToClearHandle()
    {
        if (plantname != EPlantName.Invalid) TryToClear();
        SaveCrop();
    }

    protected virtual void TryToAddWaterHandle()
    {
        if (!canchangestate) return;
        if (plantname != EPlantName.Invalid && plantstate != EPlantState.Big) Run(Grow());
        SaveCrop();
    }

    IEnumerator Grow()
    {
        canchangestate = false;
        plantstate++;
        Puff(View.Position);
        TryToAddWater();
        yield return Wait.Seconds(SecondsLocked);
        canchangestate = true;
    }

    protected virtual void TryToTakeHandle()
    {
        if (plantstate == EPlantState.Big) TryToTake();
        SaveCrop();
    }

    protected void SaveCrop()
    {
        var saved = State<GrowPlantBaseCustomDirty>();
        (saved.plantstate, saved.plantname) = ((int)plantstate, (int)plantname);
        Save();
    }

    public virtual bool ContainerCanBeFullfilled(int value) => false;

    public abstract void TryToSeed(EPlantName name);

    public abstract void TryToClear();

    public abstract void TryToTake();

    public abstract void TryToAddWater();
}

/// <summary>What grows in a bed, and how far it has grown.</summary>
public class GrowPlantBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? plantstate, plantname;
}
