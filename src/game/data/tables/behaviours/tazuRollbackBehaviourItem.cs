namespace QuorrinWorld.Data;

/// <summary>How a unit finds its way home.</summary>
public sealed class tazuRollbackBehaviourItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>Parameter of the rollback behaviour.</summary>
    public int relatedIntVal { get; init; }
}
