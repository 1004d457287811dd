namespace QuorrinWorld.Interact;

/// <summary>A dish. When it is reset, everything that went into it goes home.</summary>
public sealed class TazuRollbackGenFoodCombine(ITazuUnit inner, int behaviourId) : TazuRollbackGenFoodSlice(inner, behaviourId)
{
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

    internal override IEnumerable<TazuIndex> Others => OriginFoods;
}
