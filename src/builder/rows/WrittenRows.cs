using QuorrinWorld.Data;

namespace QuorrinWorld.Builder;

/// <summary>The rows of all files, found by number and by name.</summary>
sealed class WrittenRows(ContentFolder content, Faults faults)
{
    readonly Dictionary<(RowKind, int), WrittenRow> byId = [];
    readonly Dictionary<RowKind, Names<WrittenRow>> byName = [];

    /// <summary>In the order in which they were read.</summary>
    public List<WrittenRow> All { get; } = [];

    public Names<WrittenEntry> Presets { get; } = new("preset", content, faults);

    /// <summary>Of two rows with one id the first is found; <see cref="NumberCheck"/> refuses the second.</summary>
    public void Add(WrittenRow row)
    {
        All.Add(row);
        if (row.HasNumber) byId.TryAdd((row.Kind, row.Id), row);
        if (row.Name.Length == 0 || row.Kind.IsBehaviour) return;
        if (!row.IsImplied) NamesOf(row.Kind).CheckCase(row.Name, row.Source);
        NamesOf(row.Kind).Add(row.Name, row.Source, row);
    }

    public WrittenRow? Find(RowKind kind, int id) => byId.GetValueOrDefault((kind, id));

    /// <summary>The row that a line means by a name or a number. Null, with a fault added, when there is none.</summary>
    public WrittenRow? Find(RowKind kind, string nameOrNumber, SourceLine asker)
    {
        if (!int.TryParse(nameOrNumber, out var id)) return NamesOf(kind).Find(nameOrNumber, asker);
        var row = Find(kind, id);
        if (row == null) faults.Add(asker, $"there is no {kind.Word} {id}");
        return row;
    }

    Names<WrittenRow> NamesOf(RowKind kind)
    {
        if (byName.TryGetValue(kind, out var names)) return names;
        return byName[kind] = new Names<WrittenRow>(kind.Word, content, faults, isGlobal: kind.RowType == typeof(tazuSceneItem));
    }
}
