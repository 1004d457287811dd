using QuorrinWorld.Interact;

namespace QuorrinWorld.Data;

/// <summary>A reward.</summary>
public sealed class commonRewardItem : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>Selects the reward handler.</summary>
    [RefersTo(typeof(ECommonRewardType))]
    public int rewardType { get; init; }

    /// <summary>The toy, if the reward is one.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int relatedIntVal { get; init; }

    /// <summary>Parameters of the reward type.</summary>
    public string relatedStrVal { get; init; } = "";
}
