namespace QuorrinWorld.Data;

/// <summary>Where a hat sits.</summary>
public sealed class tazuHeadwearOffsetItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";
    public string offset { get; init; } = "";
}
