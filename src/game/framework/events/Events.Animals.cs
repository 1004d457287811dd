using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

// The farm's chains and the x-ray. A number in a payload is a unit row unless it says otherwise.
public static partial class Events
{
    /// <summary>The bed that is to be emptied. Heard by <see cref="AbsGrowPlant"/>.</summary>
    public static readonly GameEvent<TazuIndex> CLEAR_PLANT = new(ZRGameEvent.CLEAR_PLANT);

    /// <summary>A bed, and what is sown in it. Heard by <see cref="AbsGrowPlant"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, EPlantName>> SEED_PLANT = new(ZRGameEvent.SEED_PLANT);

    /// <summary>The bed that is watered or fed, and 0. Heard by <see cref="AbsGrowPlant"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, int>> GROW_PLANT = new(ZRGameEvent.GROW_PLANT);

    /// <summary>The bed that is to be harvested. Heard by <see cref="AbsGrowPlant"/>.</summary>
    public static readonly GameEvent<TazuIndex> TAKE_PLANT = new(ZRGameEvent.TAKE_PLANT);

    /// <summary>The trough that is filled, and 0. Heard by <see cref="Catch_Water_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, int>> ADD_SOME_WATER = new(ZRGameEvent.ADD_SOME_WATER);

    /// <summary>The trough that is drunk from, and 0. Heard by <see cref="Catch_Water_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, int>> REMOVE_SOME_WATER = new(ZRGameEvent.REMOVE_SOME_WATER);

    /// <summary>The rack that is filled, and 0. Heard by <see cref="Grass_Catch_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, int>> ADD_SOME_GRASS = new(ZRGameEvent.ADD_SOME_GRASS);

    /// <summary>The rack that is eaten from, and 0. Heard by <see cref="Grass_Catch_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, int>> REMOVE_SOME_GRASS = new(ZRGameEvent.REMOVE_SOME_GRASS);

    /// <summary>Is there water? The trough, false, and the pen that asks. Heard by <see cref="Catch_Water_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, bool, int>> CHECK_WATER = new(ZRGameEvent.CHECK_WATER);

    /// <summary>Is there hay? The rack, false, and the pen that asks. Heard by <see cref="Grass_Catch_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, bool, int>> CHECK_GRASS = new(ZRGameEvent.CHECK_GRASS);

    /// <summary>The answer yes: the pen, and whether it is water. Heard by <see cref="TazuHolderBigAnimal"/>.</summary>
    public static readonly GameEvent<DKValue<int, bool>> GO_WATER_OR_GRASS = new(ZRGameEvent.GO_WATER_OR_GRASS);

    /// <summary>An animal, its next clip, and whether it walks. Heard by <see cref="Big_Animal_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, string, bool>> ANIMAL_CHANGE_ANI = new(ZRGameEvent.ANIMAL_CHANGE_ANI);

    /// <summary>From one milking stand: the other one, and the jug or 0. Heard by <see cref="MilkingStand"/>.</summary>
    public static readonly GameEvent<DKValue<int, int>> CHECK_MILK = new(ZRGameEvent.CHECK_MILK);

    /// <summary>The jug that is filled, and 0. Heard by <see cref="AbsMilkLiquidd"/>.</summary>
    public static readonly GameEvent<DKValue<int, int>> TRY_TO_FULL_MILK = new(ZRGameEvent.TRY_TO_FULL_MILK);

    /// <summary>The jug that is poured out, and false. Heard by <see cref="AbsMilkLiquidd"/>.</summary>
    public static readonly GameEvent<DKValue<int, bool>> TRY_TO_EMPTY_MILK = new(ZRGameEvent.TRY_TO_EMPTY_MILK);

    /// <summary>To the dairy: the jug that was poured in, and false. Heard by <see cref="MakeMilkProduct_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, bool>> CREAT_PRODUCT = new(ZRGameEvent.CREAT_PRODUCT);

    /// <summary>To the dairy: what it makes from now on, and 0. Heard by <see cref="MakeMilkProduct_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, int>> CHANGE_MILK_CLASS = new(ZRGameEvent.CHANGE_MILK_CLASS);

    /// <summary>The sign board, and whether its button is down. Heard by <see cref="TazuHolderMakeMilkSign"/>.</summary>
    public static readonly GameEvent<DKValue<int, bool>> CHECK_PRESS_BUTTON = new(ZRGameEvent.CHECK_PRESS_BUTTON);

    /// <summary>The bird that is put on a nest, the nest's row, and the nest. Heard by <see cref="Create_Egg_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, int, TazuIndex>> CREAT_EGG_ANI = new(ZRGameEvent.CREAT_EGG_ANI);

    /// <summary>The bird that leaves its nest. Heard by <see cref="Create_Egg_CB"/>.</summary>
    public static readonly GameEvent<TazuIndex> CREAT_EGG_UP_ANI = new(ZRGameEvent.CREAT_EGG_UP_ANI);

    /// <summary>The bird's answer: its row, and the nest. Heard by <see cref="TazuHolderCreatEgg"/>.</summary>
    public static readonly GameEvent<DKValue<int, TazuIndex>> CREAT_EGG = new(ZRGameEvent.CREAT_EGG);

    /// <summary>The egg that cracks, and true. Heard by <see cref="Egg_To_Animal_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, bool>> EGG_BREAK = new(ZRGameEvent.EGG_BREAK);

    /// <summary>The egg that hatches, and true. Heard by <see cref="Egg_To_Animal_CB"/>.</summary>
    public static readonly GameEvent<DKValue<TazuIndex, bool>> EGG_CREAT = new(ZRGameEvent.EGG_CREAT);

    /// <summary>
    /// From the spinning wheel: the shearing stand that it asks for wool, and true. Heard by
    /// <see cref="TazuHolderCreateLine"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, bool>> CHECK_LINE_ANI = new(ZRGameEvent.CHECK_LINE_ANI);

    /// <summary>An animal, and whether it has its fleece. Heard by <see cref="Big_Animal_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, bool>> REMOVE_FUR_ANI = new(ZRGameEvent.REMOVE_FUR_ANI);

    /// <summary>To the spinning wheel: the kind of wool, from 0 to 2, and the yarn. Heard by <see cref="Line_Ball_CB"/>.</summary>
    public static readonly GameEvent<DKValue<int, int>> LINE_BALL_ANI = new(ZRGameEvent.LINE_BALL_ANI);

    /// <summary>Is there a pattern? The slot that is asked, and true. Heard by <see cref="TazuHolderLinePaper"/>.</summary>
    public static readonly GameEvent<DKValue<int, bool>> CHECK_PAPER_HOLDER = new(ZRGameEvent.CHECK_PAPER_HOLDER);

    /// <summary>Is there yarn? The peg that is asked, and what is to be knitted. Heard by <see cref="TazuHolderLinePut"/>.</summary>
    public static readonly GameEvent<DKValue<int, int>> CHECK_LINE_HOLDER = new(ZRGameEvent.CHECK_LINE_HOLDER);

    /// <summary>
    /// The knitting machine, and what it knits. Heard by <see cref="TazuHolderLinePut"/> and <see cref="Line_Handle_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<int, int>> CREAT_LINE_PRODUCT = new(ZRGameEvent.CREAT_LINE_PRODUCT);

    /// <summary>A fruit tree, and the hits of the touch. Heard by <see cref="TazuHolderClickDrop"/>.</summary>
    public static readonly GameEvent<DKValue<int, List<DKValue<TazuIndex, RayHit>>>> FRUIT_CLICK_DROP = new(ZRGameEvent.FRUIT_CLICK_DROP);

    /// <summary>A patient lies on the x-ray bed. Heard by <see cref="AnimalStateCheckReceiver"/>.</summary>
    public static readonly GameEvent SET_ANIMAL_ON_MACHINE = new(ZRGameEvent.SET_ANIMAL_ON_MACHINE);

    /// <summary>The patient has left it. Heard by <see cref="AnimalStateCheckReceiver"/>.</summary>
    public static readonly GameEvent PICKUP_ANIMAL_FROM_MACHINE = new(ZRGameEvent.PICKUP_ANIMAL_FROM_MACHINE);

    /// <summary>A scan of a patient is over. Heard by <see cref="AnimalStateCheckReceiver"/>.</summary>
    public static readonly GameEvent SHOW_ANIMAL_CT_IMAGE = new(ZRGameEvent.SHOW_ANIMAL_CT_IMAGE);
}
