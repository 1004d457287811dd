using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A slice of food. A reset returns the whole food to its default place and deletes the slice.</summary>
[Needs(HIDE_NODE)]
public class TazuRollbackGenFoodSlice(ITazuUnit inner, int behaviourId) : TazuRollbackGenerated(inner, behaviourId)
{
    public const string HIDE_NODE = "hideRoot";

    protected override Node hideRoot => field ??= Find(HIDE_NODE);

    protected override IReadOnlyList<TazuIndex> Origins
    {
        get => State<GenFoodSliceRollbackDirty>().OriginFood is { InsId: not 0 } food ? [food] : [];
        set => State<GenFoodSliceRollbackDirty>().OriginFood = value is [.., var last] ? last : default;
    }

    /// <summary>The food that this piece was cut from. No unit when there is none, and on a dish, which has several.</summary>
    public TazuIndex OriginFood => (State<ITazuDirty>() as GenFoodSliceRollbackDirty)?.OriginFood ?? default;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMine(Events.RECORD_ORIGIN_FOOD, OnHideGenRootFoodUnitHandle);
    }

    /// <param name="made">The new unit, and the food that it was made of.</param>
    protected virtual void OnHideGenRootFoodUnitHandle(TazuIndex origin)
    {
        if (!TazuInteractManager.Instance.AllUnitDict.TryGetValue(origin, out var food)) return;
        Hide(food);
        Origins = [.. Origins, origin];
        Send(Events.ORIGIN_FOOD_WAS_HIDDEN, new(UnitIndex, origin));
        Save();
    }
}

/// <summary>The food that a piece was cut from.</summary>
public class GenFoodSliceRollbackDirty(int behaviourID) : AbsRollbackDirty(behaviourID)
{
    public TazuIndex OriginFood;

    internal override IEnumerable<TazuIndex> Contents => OriginFood.InsId == 0 ? [] : [OriginFood];
}
