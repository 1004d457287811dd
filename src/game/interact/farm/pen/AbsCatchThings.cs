using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public enum ECatchThings
{
    empty = 0,
    full = 1,
}

/// <summary>A trough or a rack, which is empty or full.</summary>
public interface ICatchThings
{
    ECatchThings catchenum { get; set; }

    void TryToEmpty();

    void TryToFull();
}

/// <summary>Base of the troughs. What they hold fades in and out, and meanwhile they take no request. The state is saved.</summary>
/// <remarks>Requests name a unit row, so troughs of one row fill and empty together.</remarks>
[Reads("begins", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(ECatchThings))]
public abstract class AbsCatchThings(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId), ICatchThings
{
    const float SecondsOfFade = 2;

    Sprite[] fodder = [];
    Tween? tweener;

    public static List<AbsCatchThings> allCatch => Living<AbsCatchThings>.All;

    public abstract bool iswater { get; }

    public ECatchThings catchenum { get; set; }

    /// <summary>False while a fade runs.</summary>
    public bool cantweener => tweener is not { IsOver: false };

    float Alpha => catchenum == ECatchThings.full ? 1 : 0;

    public override void InitBehaviour()
    {
        AtEnd(Living<AbsCatchThings>.Add(this));
        fodder = InitView();
        InitLiquidState();
    }

    /// <summary>Finds the pictures that fade.</summary>
    protected abstract Sprite[] InitView();

    protected virtual void InitLiquidState()
    {
        catchenum = (ECatchThings)(State<CatchTingsBaseCustomDirty>().catchEnum ?? Row.relatedIntVal);
        foreach (var picture in fodder) picture.Alpha = Alpha;
    }

    public virtual void TryToFull() => FadeTo(ECatchThings.full);

    public virtual void TryToEmpty() => FadeTo(ECatchThings.empty);

    protected Tween FadeTo(ECatchThings state)
    {
        catchenum = state;
        tweener?.Kill();
        var fade = new Sequence(View);
        foreach (var picture in fodder) fade.Insert(0, picture.FadeTo(Alpha, SecondsOfFade).SetEase(Ease.Linear));
        return tweener = fade;
    }

    protected virtual void TryToFullHandle()
    {
        if (!cantweener) return;
        if (catchenum == ECatchThings.empty) TryToFull();
        SaveState();
    }

    protected virtual void TryToEmptyHandle()
    {
        if (!cantweener) return;
        if (catchenum == ECatchThings.full) TryToEmpty();
        SaveState();
    }

    /// <summary>Answers a pen's question, but only when there is something.</summary>
    protected virtual void Check(bool _, int pen)
    {
        if (catchenum == ECatchThings.full) Send(Events.GO_WATER_OR_GRASS, new(pen, iswater));
    }

    void SaveState()
    {
        State<CatchTingsBaseCustomDirty>().catchEnum = (int)catchenum;
        Save();
    }
}

/// <summary>Whether a trough is full, as an <see cref="ECatchThings"/>.</summary>
public class CatchTingsBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? catchEnum;
}
