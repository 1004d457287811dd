namespace QuorrinWorld.Interact;

/// <summary>The three groups of a behaviour id: 2005041 is kind 2 (holder), sub-type 005, number 041.</summary>
public readonly record struct BehaviourId(int Number)
{
    public ETazuBehaviourType Kind => (ETazuBehaviourType)(1u << Number / GameConfig.BehaviourTypeExp / GameConfig.TazuInsNumExp);

    /// <summary>A value of the kind's sub-type enum, such as <see cref="EHolderType"/>.</summary>
    public int SubType => Number / GameConfig.TazuInsNumExp % GameConfig.BehaviourTypeExp;

    public EDirtyType DirtyType => (EDirtyType)(Number / GameConfig.TazuInsNumExp);
}
