using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Food, drinks, cakes and the machines that make them.
public static partial class Events
{
    /// <summary>From the dragger of a whole food that was tapped, to its placer. Heard by <see cref="TazuPlacerTazuFood"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRIGGER_TAZUFOOD_CLICK_CHANGE = new(EGameEvent.TRIGGER_TAZUFOOD_CLICK_CHANGE);

    /// <summary>From a fruit that is held over a mixer: the mixer and the fruit's juice. Heard by <see cref="MixerBase_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, ELiquidType>> MIXER_INGREDIENT_TRIGGER_MIXER =
        new(EGameEvent.MIXER_INGREDIENT_TRIGGER_MIXER);

    /// <summary>
    /// From whatever pours: the vessel, the liquid, and whether the pouring is heard. Heard by
    /// <see cref="AbsLiquidContainer"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, ELiquidType, bool>> TRY_TO_FULLFILL_LIQUID_CONTAINER =
        new(EGameEvent.TRY_TO_FULLFILL_LIQUID_CONTAINER);

    /// <summary>From a cup that somebody has drunk: itself. Heard by <see cref="AbsLiquidContainer"/>.</summary>
    public static readonly GameEvent<TazuIndex> TRY_TO_EMPTY_LIQUID_CONTIANER = new(EGameEvent.TRY_TO_EMPTY_LIQUID_CONTIANER);

    /// <summary>
    /// From sugar or cream that is held over a cup: the cup and what it gets. Heard by
    /// <see cref="TazuDraggerCupwithCooperate"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, ECoffeeCooperate>> ADD_COFFEE_COOPERATE = new(ZRGameEvent.ADD_COFFEE_COOPERATE);

    /// <summary>From a bowl of batter: the tin and the bowl's own state. Heard by <see cref="AbsCakeLiquid"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, ECakeState>> TRY_TO_FULLFILL_CAKE_CONTAINER =
        new(ZRGameEvent.TRY_TO_FULLFILL_CAKE_CONTAINER);

    /// <summary>From a tin whose cake somebody has eaten: itself and its state. Heard by <see cref="AbsCakeLiquid"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, ECakeState>> TRY_TO_EMPTY_CAKE_CONTIANER =
        new(ZRGameEvent.TRY_TO_EMPTY_CAKE_CONTIANER);

    /// <summary>From an oven: the unit in it, and 0. Heard by <see cref="AbsCakeLiquid"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, int>> TRY_TO_COOKED_CAKE_CONTIANER = new(ZRGameEvent.TRY_TO_COOKED_CAKE_CONTIANER);

    /// <summary>From a topper: the cake and the figure that it gets. Heard by <see cref="AbsFigureCake"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, Efigure>> TRY_TO_CHANGE_CAKE = new(ZRGameEvent.TRY_TO_CHANGE_CAKE);

    /// <summary>From a tin that has been emptied, to its own figure: itself, and 0. Heard by <see cref="AbsFigureCake"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, int>> TRY_TO_EMPTY_CAKE = new(ZRGameEvent.TRY_TO_EMPTY_CAKE);

    /// <summary>
    /// From a cake stand on which something is put, to every covered cake: the stand, and 0. Heard by
    /// <see cref="TazuDraggerCakeWithCover"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, int>> PUT_DOWN_CAKE_COVER = new(ZRGameEvent.PUT_DOWN_CAKE_COVER);

    /// <summary>
    /// From a cake stand from which something is lifted, to every covered cake: the stand, and 0. Heard by
    /// <see cref="TazuDraggerCakeWithCover"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, int>> PUT_UP_CAKE_COVER = new(ZRGameEvent.PUT_UP_CAKE_COVER);

    /// <summary>From a dish rack, to the plate that it takes or gives up. Heard by <see cref="AbsColliderPlate_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, Ecollider>> TRY_TO_HIDDEN_COLLIDER = new(ZRGameEvent.TRY_TO_HIDDEN_COLLIDER);

    /// <summary>
    /// From a stove that is lit or put out: its unit id and whether it burns. Heard by
    /// <see cref="StoveFireSuperMarketReceiver_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, bool>> SUPERMARKET_STOVE_FIRE_STATE = new(ZRGameEvent.SUPERMARKET_STOVE_FIRE_STATE);

    /// <summary>
    /// The same with the stove's identity. Also sent after something is put on, and with false when it is taken off. Heard by
    /// <see cref="StoveFireEventChineseRestaurant_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, bool>> SUPERMARKET_STOVE_FIRE_STATE_WITH_TAZUINDEX =
        new(ZRGameEvent.SUPERMARKET_STOVE_FIRE_STATE_WITH_TAZUINDEX);

    /// <summary>
    /// From a hob or griddle on which something lies, to its knob: 0 and the knob's unit id. Heard by <see cref="Smoke_Sound_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, int>> TRY_TO_SMOKE = new(ZRGameEvent.TRY_TO_SMOKE);

    /// <summary>The same, when nothing lies there any more.</summary>
    public static readonly GameEvent<DKValue<int, int>> TRY_TO_STOP_SMOKE = new(ZRGameEvent.TRY_TO_STOP_SMOKE);

    /// <summary>
    /// From a knob that is turned on, to its plate: 0 and the plate's unit id. Heard by <see cref="TazuHolderDiancilu"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, int>> TRY_TO_OPEN_FIRE = new(ZRGameEvent.TRY_TO_OPEN_FIRE);

    /// <summary>The same, when the knob is turned off.</summary>
    public static readonly GameEvent<DKValue<int, int>> TRY_TO_CLOSE_FIRE = new(ZRGameEvent.TRY_TO_CLOSE_FIRE);

    /// <summary>
    /// From the pane of a vending machine: the machine's unit id and all hits of the tap. Heard by
    /// <see cref="TazuHolderVendingMachine_SuperMarket"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, List<DKValue<TazuIndex, RayHit>>>> SUPERMARKET_VENDINGMACHINE_CLICK =
        new(ZRGameEvent.SUPERMARKET_VENDINGMACHINE_CLICK);

    /// <summary>From a cup of cocoa, to the cream that is put on it. Heard by <see cref="TazuDraggerSantaCream"/>.</summary>
    public static readonly GameEvent<TazuIndex> ADD_SANTA_CREAM = new(ZRGameEvent.ADD_SANTA_CREAM);
}
