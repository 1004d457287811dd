using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Sugar or cream: held over a coffee that has none yet, it goes into the cup and back to its default place.</summary>
[Reads("additive", nameof(tazuDraggerBehaviourItem.relatedIntVals), typeof(ECoffeeCooperate))]
public sealed class TazuDraggerCoffeeCooperate(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    /// <summary>What this thing adds to a coffee.</summary>
    public ECoffeeCooperate sugarState
    {
        get => State<CoffeeCooperateDirty>().sugarState ?? (ECoffeeCooperate)Row.relatedIntVals.FirstOrDefault();
        set
        {
            State<CoffeeCooperateDirty>().sugarState = value;
            Save();
        }
    }

    /// <summary>Sugar stays sugar, also when an update gives this row another additive.</summary>
    public override void DirtyFirstCreatedHandle() => State<CoffeeCooperateDirty>().sugarState = sugarState;

    public override void InitBehaviour() => GenerateDirty();

    /// <summary>Empty, because this row's list holds the additive and no pick-up sounds.</summary>
    protected override void TouchStartExtraHandle(TazuGesture gesture) { }

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Under(TazuDraggerCupwithCooperate.AllcupwithCooperate_CB, TakesAdditive) is not { } cup) return;
        Send(Events.ADD_COFFEE_COOPERATE, new(cup.UnitIndex, sugarState));
        SendHome();
    }

    static bool TakesAdditive(TazuDraggerCupwithCooperate cup) =>
        cup.eCoffee == ECoffeeCooperate.Default && cup.Eliquid != ELiquidState.Empty;
}

/// <summary>The additive that a thing is.</summary>
public class CoffeeCooperateDirty(int behaviourID) : AbsDraggerDirty(behaviourID)
{
    public ECoffeeCooperate? sugarState;
}
