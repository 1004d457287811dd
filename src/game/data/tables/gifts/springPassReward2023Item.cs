using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Data;

/// <summary>A present on the page of a pass.</summary>
public sealed class springPassReward2023Item : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>The gift that is handed out.</summary>
    [RefersTo(typeof(commonGiftItem))]
    public int relatedGiftId { get; init; }

    /// <summary>Which of the two presents of its day it is: a <see cref="UISpringPass.ERewardPriorType"/>.</summary>
    public int rewardPriorType { get; init; }

    /// <summary>Its day: 0 to 13 in the spring pass, 14 to 20 in the Christmas pass.</summary>
    public int rewardMillstoneIndex { get; init; }

    /// <summary>The drawing that shows the present when it is received; by default that of <see cref="mainIconPath"/>.</summary>
    [RefersTo(typeof(Node))]
    public string rewardIconPath { get => field == "" ? mainIconPath : field; init; } = "";

    /// <summary>The drawing that shows the present on the page of its pass. The builder makes small pictures of it.</summary>
    [RefersTo(typeof(Node))]
    public string mainIconPath { get; init; } = "";
}
