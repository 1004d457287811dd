namespace QuorrinWorld.Data;

/// <summary>Settings of a rollback behaviour, which resets a unit to its default place.</summary>
public sealed class tazuRollbackBehaviourItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>Parameter of the rollback behaviour.</summary>
    public int relatedIntVal { get; init; }
}
