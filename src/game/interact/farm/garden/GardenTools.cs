using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A seed bag: it sows one of its row's crops in an empty bed.</summary>
[Reads("sows", nameof(tazuDraggerBehaviourItem.relatedIntVals), typeof(EPlantName))]
public sealed class TazuDraggerSeedDrag(ITazuUnit inner, int behaviourId) : PouringTool(inner, behaviourId)
{
    /// <summary>The row's list has crops here, and no sounds.</summary>
    protected override void TouchStartExtraHandle(TazuGesture gesture) { }

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Under(AbsGrowPlant.AllPlantLiquid, bed => bed.plantname == EPlantName.Invalid) is not { } empty) return;
        Puff(ray.Position);
        Send(Events.SEED_PLANT, new(empty.UnitIndex, (EPlantName)Chance.OneOf(Row.relatedIntVals)));
    }
}

/// <summary>
/// The watering can, which makes a seedling grow. A half-grown plant wants fertiliser instead, and a ripe one can be watered on and on.
/// </summary>
public sealed class TazuDraggerShuihu(ITazuUnit inner, int behaviourId) : PouringTool(inner, behaviourId)
{
    [Sound] const int Watering = 3202;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Under(AbsGrowPlant.AllPlantLiquid, TakesWater) is not { } bed) return;
        Extensions.PlaySound(Watering, playType: EAudioPlayType.Unique);
        Send(Events.GROW_PLANT, new(bed.UnitIndex, 0));
    }

    static bool TakesWater(AbsGrowPlant bed) => bed.plantname != EPlantName.Invalid && bed.plantstate != EPlantState.Middle;
}

/// <summary>The fertiliser, which ripens a half-grown plant.</summary>
public sealed class TazuDraggerFertilizer(ITazuUnit inner, int behaviourId) : PouringTool(inner, behaviourId)
{
    [Sound] const int Feeding = 3210;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Under(AbsGrowPlant.AllPlantLiquid, IsHungry) is not { } hungry) return;
        Puff(ray.Position);
        PlaySound(Feeding);
        Send(Events.GROW_PLANT, new(hungry.UnitIndex, 0));
    }

    /// <summary>Whether a half-grown plant can take fertiliser: not right after it was watered.</summary>
    static bool IsHungry(AbsGrowPlant bed) => bed is { plantstate: EPlantState.Middle, canchangestate: true };
}
