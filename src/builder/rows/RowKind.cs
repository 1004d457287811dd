using System.Reflection;
using QuorrinWorld.Data;

namespace QuorrinWorld.Builder;

/// <summary>A column of a table, with the word by which row files set it.</summary>
sealed record RowField(PropertyInfo Property)
{
    readonly WrittenAsAttribute? written = Property.GetCustomAttribute<WrittenAsAttribute>();

    public string Word => written?.Word ?? Property.Name;

    public Form Form => written?.Form ?? Form.Plain;

    /// <summary>The table, enum or kind of asset that the value names; null for a plain value.</summary>
    public Type? RefersTo { get; } = Property.GetCustomAttribute<RefersToAttribute>()?.What;
}

/// <summary>A table, with the word that begins its rows.</summary>
sealed class RowKind
{
    /// <summary>All tables, by their words.</summary>
    public static readonly IReadOnlyDictionary<string, RowKind> All = typeof(ITableRow).Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(ITableRow))).OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => new RowKind(type)).ToDictionary(kind => kind.Word);

    static readonly Dictionary<Type, RowKind> byRow = All.Values.ToDictionary(kind => kind.RowType);

    readonly OrderedDictionary<string, RowField> fields = [];

    RowKind(Type rowType)
    {
        RowType = rowType;
        Table = TableFile.NameOf(rowType);
        Word = ShortName(Table);
        var properties = rowType.GetProperties();
        Label = properties[1].Name;
        foreach (var field in properties.Select(field => new RowField(field))) fields.Add(field.Word, field);
    }

    public Type RowType { get; }

    public string Table { get; }

    public string Word { get; }

    /// <summary>The table's rows are the settings of behaviours.</summary>
    public bool IsBehaviour => Table.EndsWith("Behaviour");

    /// <summary>The field that takes a row's name.</summary>
    public string Label { get; }

    public IEnumerable<RowField> Fields => fields.Values;

    /// <summary>The settings that a row can have, besides its number and its name.</summary>
    public IEnumerable<string> Words => fields.Keys.Where(word => word != Label && word != nameof(ITableRow.id));

    public RowField? Field(string word) => word == nameof(ITableRow.id) ? null : fields.GetValueOrDefault(word);

    public static RowKind Of(Type rowType) => byRow[rowType];

    /// <summary>"tazuHolderBehaviour" is a "holder".</summary>
    static string ShortName(string table)
    {
        var name = table.Replace("tazu", "");
        if (name != "Behaviour") name = name.Replace("Behaviour", "");
        return char.ToLowerInvariant(name[0]) + name[1..];
    }
}
