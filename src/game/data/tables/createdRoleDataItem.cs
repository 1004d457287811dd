namespace QuorrinWorld.Data;

/// <summary>The look that a child's own character begins with.</summary>
public sealed class createdRoleDataItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>The creator's default selections, one entry per body or clothing banner; rows 1001 and 1002 are the creator's two defaults.</summary>
    public string[] defCreatedData { get; init; } = [];
}
