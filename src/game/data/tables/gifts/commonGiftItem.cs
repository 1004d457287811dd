using QuorrinWorld.Interact;

namespace QuorrinWorld.Data;

/// <summary>A gift that is handed out on request.</summary>
public sealed class commonGiftItem : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>Selects the gift handler that hands the gift out.</summary>
    [RefersTo(typeof(ECommonGiftType))]
    public int giftType { get; init; }

    /// <summary>How often the gift may be received.</summary>
    [RefersTo(typeof(ECommonGiftReceiveType))]
    public int receiveType { get; init; }

    /// <summary>Parameter of the gift type.</summary>
    public int relatedIntVal { get; init; }

    /// <summary>The rewards in the gift, in the order in which they are handed out.</summary>
    [RefersTo(typeof(commonRewardItem))]
    public int[] relatedIntVals { get; init; } = [];
}
