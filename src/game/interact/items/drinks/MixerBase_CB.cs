namespace QuorrinWorld.Interact;

/// <summary>A juicer: a fruit that is held over it becomes the juice in its jug.</summary>
public sealed class MixerBase_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>The juice of each food row that makes one.</summary>
    public static readonly IReadOnlyDictionary<int, ELiquidType> FoodLiquidDict = new Dictionary<int, ELiquidType>
    {
        [1101] = ELiquidType.apple,
        [1117] = ELiquidType.grape,
        [1105] = ELiquidType.orange,
        [1109] = ELiquidType.peach,
        [1119] = ELiquidType.pineapple,
        [1103] = ELiquidType.strawberry,
    };

    public static List<MixerBase_CB> AllMixers => Living<MixerBase_CB>.All;

    /// <summary>The jug: another behaviour of the same unit.</summary>
    public AbsLiquidContainer? Container => field ??= Sibling<AbsLiquidContainer>();

    public override void InitBehaviour()
    {
        AtEnd(Living<MixerBase_CB>.Add(this));
        OnMine(Events.MIXER_INGREDIENT_TRIGGER_MIXER, IngredientTriggerMixerHandle);
    }

    void IngredientTriggerMixerHandle(ELiquidType juice) => Send(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, new(UnitIndex, juice, true));
}
