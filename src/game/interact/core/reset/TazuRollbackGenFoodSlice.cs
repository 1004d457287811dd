using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A piece of food. When it is reset, the whole food that it was cut from goes home.</summary>
[Needs(HIDE_NODE)]
public class TazuRollbackGenFoodSlice(ITazuUnit inner, int behaviourId) : TazuRollbackGenerated(inner, behaviourId)
{
    public const string HIDE_NODE = "hideRoot";

    protected override Node HideRoot => field ??= Find(HIDE_NODE);

    protected override IReadOnlyList<TazuIndex> Origins
    {
        get => OriginFood.InsId == 0 ? [] : [OriginFood];
        set => State<GenFoodSliceRollbackDirty>().OriginFood = value is [.., var last] ? last : default;
    }

    public TazuIndex OriginFood => State<GenFoodSliceRollbackDirty>().OriginFood;

    public override void InitBehaviour() => On(Events.RECORD_ORIGIN_FOOD, OnHideGenRootFoodUnitHandle);

    void OnHideGenRootFoodUnitHandle(DKValue<TazuIndex, TazuIndex> made)
    {
        if (made.key != UnitIndex) return;
        Hide(made.value);
        Origins = [.. Origins, made.value];
        Send(Events.ORIGIN_FOOD_WAS_HIDDEN, made);
        Save();
    }
}

/// <summary>The food that a piece was cut from.</summary>
public class GenFoodSliceRollbackDirty(int behaviourID) : AbsRollbackDirty(behaviourID)
{
    public TazuIndex OriginFood;

    internal override IEnumerable<TazuIndex> Others => [OriginFood];
}
