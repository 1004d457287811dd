namespace QuorrinWorld.Data;

/// <summary>The look that a child's own character begins with.</summary>
public sealed class createdRoleDataItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>The creator's selections, one for each body or clothing banner. Rows 1001 and 1002 are the creator's defaults.</summary>
    public string[] defCreatedData { get; init; } = [];
}
