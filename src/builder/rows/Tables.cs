using QuorrinWorld.Data;

namespace QuorrinWorld.Builder;

/// <summary>A row in the game's form, together with its written form.</summary>
readonly record struct MadeRow<T>(T Row, WrittenRow Written) where T : ITableRow
{
    /// <summary>Where a field was written, or else the row.</summary>
    public SourceLine SourceOf(string word) => Written[word]?.Source ?? Written.Source;
}

/// <summary>The finished rows of all tables.</summary>
sealed class Tables
{
    readonly Dictionary<Type, OrderedDictionary<int, (ITableRow Row, WrittenRow Written)>> byType = [];

    /// <summary>Of several rows with one id, such as equal behaviours, the first is kept.</summary>
    public void Add(ITableRow row, WrittenRow written)
    {
        if (!byType.TryGetValue(row.GetType(), out var rows)) byType[row.GetType()] = rows = [];
        rows.TryAdd(row.id, (row, written));
    }

    public IEnumerable<MadeRow<T>> All<T>() where T : ITableRow =>
        byType.TryGetValue(typeof(T), out var rows) ? rows.Values.Select(each => new MadeRow<T>((T)each.Row, each.Written)) : [];

    public ITableRow[] Of(Type rowType) => byType.TryGetValue(rowType, out var rows) ? [.. rows.Values.Select(each => each.Row)] : [];

    public ITableRow? Find(Type rowType, int id) =>
        byType.TryGetValue(rowType, out var rows) && rows.TryGetValue(id, out var found) ? found.Row : null;

    public MadeRow<T>? Find<T>(int id) where T : ITableRow =>
        byType.TryGetValue(typeof(T), out var rows) && rows.TryGetValue(id, out var found) ? new((T)found.Row, found.Written) : null;
}
