namespace QuorrinWorld.Interact;

/// <summary>A dish. A reset returns its ingredients to their default places and deletes the dish.</summary>
public sealed class TazuRollbackGenFoodCombine(ITazuUnit inner, int behaviourId) : TazuRollbackGenFoodSlice(inner, behaviourId)
{
    /// <summary>The ingredients, in the order in which they were added.</summary>
    public IReadOnlyList<TazuIndex> OriginFoods => Origins;

    protected override IReadOnlyList<TazuIndex> Origins
    {
        get => State<GenFoodCombineRollbackDirty>().OriginFoods;
        set => State<GenFoodCombineRollbackDirty>().OriginFoods = [.. value];
    }
}

/// <summary>The foods that went into a dish.</summary>
public class GenFoodCombineRollbackDirty(int behaviourID) : AbsRollbackDirty(behaviourID)
{
    public List<TazuIndex> OriginFoods = [];

    internal override IEnumerable<TazuIndex> Contents => OriginFoods;
}
