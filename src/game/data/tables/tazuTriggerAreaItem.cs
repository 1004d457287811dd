namespace QuorrinWorld.Data;

/// <summary>A named touch shape that serves as a holding area.</summary>
public sealed class tazuTriggerAreaItem : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>Name of the child node whose 2D collider is the area.</summary>
    public string triggerarea { get; init; } = "";
}
