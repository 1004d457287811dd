namespace QuorrinWorld.Interact;

/// <summary>A behaviour id read from left to right: kind, sub-type within the kind, number within the sub-type.</summary>
public readonly record struct BehaviourId(int Number)
{
    public ETazuBehaviourType Kind => (ETazuBehaviourType)(1u << Number / GameConfig.BehaviourTypeExp / GameConfig.TazuInsNumExp);

    /// <summary>A value of the list that belongs to the kind.</summary>
    public int SubType => Number / GameConfig.TazuInsNumExp % GameConfig.BehaviourTypeExp;

    public EDirtyType DirtyType => (EDirtyType)(Number / GameConfig.TazuInsNumExp);
}
