using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The drinks. Saves hold these numbers, and each name is that of a picture.</summary>
public enum ELiquidType
{
    Invlaid = 0,
    apple = 1,
    coffee = 2,
    grape = 3,
    orange = 4,
    peach = 5,
    pineapple = 6,
    strawberry = 7,
    water = 8,
    milk = 9,
}

public enum ELiquidState
{
    Invalid = 0,
    Full = 1,
    Empty = 2,
}

/// <summary>The shapes of vessels. Each name is that of the drawing with the shape's liquids.</summary>
public enum EContainerType
{
    Invalid = 0,
    glass = 1,
    teacup = 2,
    mixer = 3,
    juicebottle = 4,
    edit_glass2 = 5,
    juiceglass = 6,
}

/// <summary>Something that holds one drink.</summary>
public interface ILiquidContainer
{
    ELiquidState liquidState { get; set; }

    EContainerType containerType { get; }

    /// <summary>The drink that it holds, or held last.</summary>
    ELiquidType curLiquidType { get; }

    void TryToFullfillContainer(ELiquidType liquid);

    void TryToEmptyContainer();

    bool ContainerCanBeFullfilled(ELiquidType liquid);
}

/// <summary>Base of the glasses, cups and jugs. They are filled and emptied by events, and refuse none that names them.</summary>
[ReadsEach("holds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(EContainerType), typeof(ELiquidState), typeof(ELiquidType))]
public abstract class AbsLiquidContainer(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId), ILiquidContainer
{
    public const string LIQUID_IMG_LOAD_PATH = "images/tazuscene/food/watercontainer/";

    [Sound] const int PourSound = 5001;

    public static List<AbsLiquidContainer> AllLiquidContainers => Living<AbsLiquidContainer>.All;

    public virtual ELiquidState liquidState { get; set; }

    public virtual EContainerType containerType { get; protected set; }

    public ELiquidType curLiquidType { get; protected set; }

    /// <summary>The colour of a drink's drops; transparent for none.</summary>
    public static Color GetLiquidColor(ELiquidType type) => Color.TryParse(HtmlColorOf(type), out var color) ? color : Color.Clear;

    static string HtmlColorOf(ELiquidType type) => type switch
    {
        ELiquidType.apple => "#A4D040",
        ELiquidType.coffee => "#C34C33",
        ELiquidType.grape => "#9D5BE2",
        ELiquidType.orange => "#FF9C61",
        ELiquidType.peach => "#FBDB64",
        ELiquidType.pineapple => "#F4C64F",
        ELiquidType.strawberry => "#F96781",
        ELiquidType.water => "#61DEFF",
        ELiquidType.milk => "#FFFFFF",
        _ => "",
    };

    public override void InitBehaviour()
    {
        AtEnd(Living<AbsLiquidContainer>.Add(this));
        OnMine(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, TryToFullfillHandle);
        OnMine(Events.TRY_TO_EMPTY_LIQUID_CONTIANER, TryToEmptyHandle);
        InitView();
        InitLiquidState();
    }

    protected virtual void InitView() { }

    protected virtual void InitLiquidState()
    {
        var saved = State<LiquidContainerBaseCustomDirty>();
        var start = saved.liquidState is { } state ? [saved.containerType ?? 0, state, saved.curLiquidType ?? 0] : Row.relatedIntVals;
        containerType = (EContainerType)start.ElementAtOrDefault(0);
        liquidState = (ELiquidState)start.ElementAtOrDefault(1);
        curLiquidType = (ELiquidType)start.ElementAtOrDefault(2);

        if (liquidState == ELiquidState.Empty) TryToEmptyContainer();
        if (liquidState == ELiquidState.Full) TryToFullfillContainer(curLiquidType);
    }

    public abstract void TryToFullfillContainer(ELiquidType liquid);

    public abstract void TryToEmptyContainer();

    public abstract bool ContainerCanBeFullfilled(ELiquidType liquid);

    /// <summary>
    /// Lets the character whose mouth is at a world point drink this vessel empty. Returns whether there is one. The caller asks first
    /// whether there is something to drink.
    /// </summary>
    public bool DrinkAt(Vector3 point)
    {
        if (HoverProbe.MouthAt(point, UnitInScene) is not { } head) return false;
        PlaySound(GameConfig.DRINK_AUDIO_ID);
        SmallPuff(View.Position);
        head.StartDrinkHandle(default);
        Send(Events.TRY_TO_EMPTY_LIQUID_CONTIANER, UnitIndex);
        return true;
    }

    /// <summary>Fills another vessel at a world point, unless it is full, with this one's drink. This one keeps its own.</summary>
    public void PourAt(Vector3 point)
    {
        if (HoverProbe.UnitAt(point, AllLiquidContainers, IsThirsty) is not { } vessel) return;
        Puff(point);
        Send(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, new(vessel.UnitIndex, curLiquidType, true));
    }

    bool IsThirsty(AbsLiquidContainer vessel) => vessel.UnitIndex != UnitIndex && vessel.liquidState != ELiquidState.Full;

    protected virtual void TryToFullfillHandle(ELiquidType liquid, bool isHeard)
    {
        TryToFullfillContainer(liquid);
        if (isHeard) PlaySound(PourSound);
        SaveLiquid();
    }

    protected virtual void TryToEmptyHandle()
    {
        TryToEmptyContainer();
        SaveLiquid();
    }

    void SaveLiquid()
    {
        var record = State<LiquidContainerBaseCustomDirty>();
        (record.containerType, record.liquidState, record.curLiquidType) = ((int)containerType, (int)liquidState, (int)curLiquidType);
        Save();
    }
}

/// <summary>What is in a vessel, and whether it is full.</summary>
public class LiquidContainerBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? curLiquidType, liquidState, containerType;
}
