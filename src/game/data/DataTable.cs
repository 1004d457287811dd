namespace QuorrinWorld.Data;

/// <summary>The rows of one table by their ids, in the order in which they were written down.</summary>
public sealed class DataTable<T> where T : class, ITableRow
{
    public DataTable(IEnumerable<T> rows)
    {
        foreach (var row in rows) Dict[row.id] = row;
    }

    public OrderedDictionary<int, T> Dict { get; } = [];
}
