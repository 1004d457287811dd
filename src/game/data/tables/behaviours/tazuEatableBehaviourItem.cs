/*
 * Holds one eating setting per row, as plain numbers that TableFile fills by property name.
 */
namespace QuorrinWorld.Data;

/// <summary>How a unit is eaten.</summary>
public sealed class tazuEatableBehaviourItem : ITableRow
{
    public int id { get; init; }
    public string behaviourDesc { get; init; } = "";
    public int eatTypeId { get; init; }
    public int relatedIntVal { get; init; }
}
