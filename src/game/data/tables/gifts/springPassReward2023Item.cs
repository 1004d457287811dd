using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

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

    /// <summary>The drawing that shows the present when it is received; by default that of <see cref="mainIconPath"/>.</summary>
    [RefersTo(typeof(Node))]
    public string rewardIconPath { get => field == "" ? mainIconPath : field; init; } = "";

    /// <summary>The drawing that shows the present on the page of its pass. The builder makes small pictures of it.</summary>
    [RefersTo(typeof(Node))]
    public string mainIconPath { get; init; } = "";
}
