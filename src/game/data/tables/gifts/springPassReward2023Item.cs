namespace QuorrinWorld.Data;

/// <summary>A reward of the daily pass.</summary>
public sealed class springPassReward2023Item : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>CommonGift row handed out.</summary>
    [RefersTo(typeof(commonGiftItem))]
    public int relatedGiftId { get; init; }

    /// <summary>1 ordinary, 2 main reward.</summary>
    public int rewardPriorType { get; init; }

    /// <summary>Day index of the reward.</summary>
    public int rewardMillstoneIndex { get; init; }
    public string rewardIconPath { get; init; } = "";
    public string mainIconPath { get; init; } = "";
}
