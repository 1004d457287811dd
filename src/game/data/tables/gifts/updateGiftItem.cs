namespace QuorrinWorld.Data;

/// <summary>The gift of a release.</summary>
public sealed class updateGiftItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>Unit config ids in the gift.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int[] tazuunitIds { get; init; } = [];
}
