using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>The figures that can stand on a cake. Saves hold these numbers.</summary>
public enum Efigure
{
    Invalid = 0,
    Figure1 = 1,
    Figure2 = 2,
    Figure3 = 3,
}

/// <summary>Base of the two things that have a figure: the cake that shows one, and the topper that hands one out.</summary>
[Reads("figure", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(Efigure))]
public abstract class AbsFigureCake(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public static List<AbsFigureCake> AllFigureCake => Living<AbsFigureCake>.All;

    public virtual Efigure FigureState { get; set; }

    /// <summary>The tin of the same unit; null on a topper.</summary>
    public AbsCakeLiquid? Cake => Sibling<AbsCakeLiquid>();

    public override void InitBehaviour()
    {
        AtEnd(Living<AbsFigureCake>.Add(this));
        OnMine(Events.TRY_TO_CHANGE_CAKE, TryToChangeFigureHandle);
        OnMine(Events.TRY_TO_EMPTY_CAKE, _ => TryToEmpty());
        InitLiquidState();
    }

    protected virtual void InitLiquidState()
    {
        FigureState = (Efigure)(State<FigureCakeBaseCustomDirty>().figureState ?? Row.relatedIntVal);
        TryToChangeFigure(FigureState);
    }

    public virtual bool CanbeChange(Efigure figure) => true;

    public abstract void TryToChangeFigure(Efigure figure);

    protected virtual void TryToChangeFigureHandle(Efigure figure)
    {
        if (Cake == null) return;
        if (Cake.liquidState == ECakeState.Cooked) TryToChangeFigure(figure);
        SaveFigure();
    }

    protected virtual void TryToEmpty()
    {
        TryToChangeFigure(Efigure.Invalid);
        SaveFigure();
    }

    void SaveFigure()
    {
        State<FigureCakeBaseCustomDirty>().figureState = (int)FigureState;
        Save();
    }
}

/// <summary>The place for a figure on a baked cake. The children of "allfigure" are named by the figures' numbers.</summary>
[Needs(ALLFIGURE_NAME)]
[NeedsBefore(typeof(CakeContainer))]    // or a tin that starts empty would be heard losing its figure
[Reads("sound", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public sealed class FigureCake_CB(ITazuUnit inner, int behaviourId) : AbsFigureCake(inner, behaviourId)
{
    public const string ALLFIGURE_NAME = "allfigure";

    /// <summary>True after the first change, which restores the saved figure and is silent.</summary>
    bool isfirst;

    public override void TryToChangeFigure(Efigure figure)
    {
        if (isfirst) Extensions.PlaySound(Row.relatedIntVals.FirstOrDefault(), playType: EAudioPlayType.Unique);
        isfirst = true;
        FigureState = figure;
        foreach (var picture in Find(ALLFIGURE_NAME).Children) picture.Active = picture.Name == $"{(int)figure}";
    }
}

/// <summary>A topper. It keeps its figure, which its dragger copies onto cakes.</summary>
public sealed class FigureTrigger_CB(ITazuUnit inner, int behaviourId) : AbsFigureCake(inner, behaviourId)
{
    public override void TryToChangeFigure(Efigure figure) { }
}

/// <summary>Which figure stands on a cake.</summary>
public class FigureCakeBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? figureState;
}

public class FigureCakeCustomDirty(int behaviourID) : FigureCakeBaseCustomDirty(behaviourID);
