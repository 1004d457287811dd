namespace QuorrinWorld.Data;

/// <summary>A label for a kind of behaviour.</summary>
public sealed class tazuBehaviourItem : ITableRow
{
    public int id { get; init; }
    public string behaviourName { get; init; } = "";
    public int behaviourType { get; init; }
    public int extensionType { get; init; }
}
