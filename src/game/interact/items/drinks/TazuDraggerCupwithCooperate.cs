using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>What floats on a coffee: sugar, cream and the like. Saves hold these numbers.</summary>
public enum ECoffeeCooperate
{
    Default = 0,
    one = 1,
    two = 2,
    three = 3,
}

/// <summary>A coffee cup that takes one additive, shown by a child of "Cooperate". Drinking clears it with the coffee.</summary>
[Needs(VALIDATE_NODE, CooperateNode)]
[Reads("additive", nameof(tazuDraggerBehaviourItem.relatedIntVals), typeof(ECoffeeCooperate))]
public sealed class TazuDraggerCupwithCooperate(ITazuUnit inner, int behaviourId) : TazuDraggerPeopleDrinkContainer(inner, behaviourId)
{
    const string CooperateNode = "Cooperate";

    public static List<TazuDraggerCupwithCooperate> AllcupwithCooperate_CB => Living<TazuDraggerCupwithCooperate>.All;

    public ECoffeeCooperate eCoffee { get; private set; }

    public ELiquidState Eliquid => liquidContainer.liquidState;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        AtEnd(Living<TazuDraggerCupwithCooperate>.Add(this));
        OnMine(Events.ADD_COFFEE_COOPERATE, AddCoffee);
        InitLiquidState();
    }

    void InitLiquidState() =>
        Show(State<CupWithCooperateDirty>().sugarState ?? (ECoffeeCooperate)Row.relatedIntVals.FirstOrDefault());

    void AddCoffee(ECoffeeCooperate additive)
    {
        Show(additive);
        State<CupWithCooperateDirty>().sugarState = additive;
        Save();
    }

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (DraggingCheckHandle(gesture) && eCoffee != ECoffeeCooperate.Default) AddCoffee(ECoffeeCooperate.Default);
    }

    void Show(ECoffeeCooperate additive)
    {
        if (additive == ECoffeeCooperate.Default && eCoffee == ECoffeeCooperate.Default) return;    // the cup stays as it is drawn
        eCoffee = additive;
        var pictures = Find(CooperateNode).Children;
        for (var i = 0; i < pictures.Count; i++) pictures[i].Active = i + 1 == (int)additive;
    }
}

/// <summary>The additive that a cup shows.</summary>
public class CupWithCooperateDirty(int behaviourID) : AbsDraggerDirty(behaviourID)
{
    public ECoffeeCooperate? sugarState;
}
