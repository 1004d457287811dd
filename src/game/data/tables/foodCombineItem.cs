namespace QuorrinWorld.Data;

/// <summary>What becomes of foods that are put together.</summary>
public sealed class foodCombineItem : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>Food ids that combine.</summary>
    public int[] ingredients { get; init; } = [];

    /// <summary>Food id of the result.</summary>
    public int generateFood { get; init; }
}
