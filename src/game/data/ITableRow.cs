namespace QuorrinWorld.Data;

/// <summary>A row of a table, found by its number. Rows are shared and never change.</summary>
public interface ITableRow
{
    int id { get; }
}
