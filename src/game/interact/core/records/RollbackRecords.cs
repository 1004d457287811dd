namespace QuorrinWorld.Interact;

/// <summary>The food that a piece was cut from.</summary>
public class GenFoodSliceRollbackDirty(int behaviourID) : AbsRollbackDirty(behaviourID)
{
    public TazuIndex OriginFood;

    internal override IEnumerable<TazuIndex> Others => [OriginFood];
}

/// <summary>The foods that went into a dish.</summary>
public class GenFoodCombineRollbackDirty(int behaviourID) : AbsRollbackDirty(behaviourID)
{
    public List<TazuIndex> OriginFoods = [];

    internal override IEnumerable<TazuIndex> Others => OriginFoods;
}

/// <summary>What is in a gift box.</summary>
public class GenGiftRollbackDirty(int behaviourID) : AbsRollbackDirty(behaviourID)
{
    public TazuIndex OriginItem;

    internal override IEnumerable<TazuIndex> Others => [OriginItem];
}
