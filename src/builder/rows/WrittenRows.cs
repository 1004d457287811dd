namespace QuorrinWorld.Builder;

/// <summary>The rows of all files, found by number and by name.</summary>
sealed class WrittenRows(Faults faults)
{
    readonly Dictionary<(RowKind, int), WrittenRow> byId = [];
    readonly Dictionary<(RowKind, string), List<WrittenRow>> byName = [];

    /// <summary>In the order in which they were written.</summary>
    public List<WrittenRow> All { get; } = [];

    public void Add(WrittenRow row)
    {
        All.Add(row);
        if (row.Id != 0 || row.Kind.Word == "scene") TakeNumber(row);
        if (row.Name.Length == 0) return;
        if (!byName.TryGetValue((row.Kind, row.Name), out var same)) byName[(row.Kind, row.Name)] = same = [];
        same.Add(row);
    }

    void TakeNumber(WrittenRow row)
    {
        if (byId.TryAdd((row.Kind, row.Id), row)) return;
        var free = row.Id;
        while (byId.ContainsKey((row.Kind, free))) free++;
        faults.Add(row.Place, $"{row.Kind.Word} {row.Id} is taken by {byId[(row.Kind, row.Id)].Place}; {free} is free");
    }

    public WrittenRow? Find(RowKind kind, int id) => byId.GetValueOrDefault((kind, id));

    /// <summary>The row that somebody means who writes a name or a number: in his own file first, then in any.</summary>
    public WrittenRow? Find(RowKind kind, string nameOrNumber, Place asker)
    {
        if (int.TryParse(nameOrNumber, out var id))
        {
            if (Find(kind, id) is { } numbered) return numbered;
            faults.Add(asker, $"there is no {kind.Word} {id}");
            return null;
        }
        var named = byName.GetValueOrDefault((kind, nameOrNumber), []);
        var near = named.Where(row => row.Place.File == asker.File).ToList();
        if (near.Count > 0) named = near;
        if (named.Count == 1) return named[0];
        faults.Add(asker, named.Count == 0
            ? $"there is no {kind.Word} called {nameOrNumber}"
            : $"several are called {nameOrNumber}; write the number of the one you mean: {string.Join(", ", named.Select(row => $"{row.Id} ({row.Place})"))}");
        return null;
    }
}
