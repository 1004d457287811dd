namespace QuorrinWorld.Data;

/// <summary>A gift that is handed out on request.</summary>
public sealed class commonGiftItem : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>Selects the gift handler that hands the gift out.</summary>
    public int giftType { get; init; }

    /// <summary>How the gift is received; read by the gift code.</summary>
    public int receiveType { get; init; }

    /// <summary>Parameter of the gift type.</summary>
    public int relatedIntVal { get; init; }

    /// <summary>Parameters of the gift type.</summary>
    public int[] relatedIntVals { get; init; } = [];
}
