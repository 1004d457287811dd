using System.Reflection;
using QuorrinWorld.Data;

namespace QuorrinWorld.Builder;

/// <summary>Something that can be said about a row.</summary>
sealed record RowField(PropertyInfo Property)
{
    readonly WrittenAsAttribute? written = Property.GetCustomAttribute<WrittenAsAttribute>();

    public string Word => written?.Word ?? Property.Name;

    public Form Form => written?.Form ?? Form.Plain;

    /// <summary>What the value names; null when it is only a value.</summary>
    public Type? RefersTo { get; } = Property.GetCustomAttribute<RefersToAttribute>()?.What;
}

/// <summary>A table, with the word that begins its rows.</summary>
sealed class RowKind
{
    /// <summary>By their words.</summary>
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

    /// <summary>Its rows are the settings of behaviours.</summary>
    public bool IsBehaviour => Table.EndsWith("Behaviour");

    /// <summary>The field that says what a row is.</summary>
    public string Label { get; }

    public IEnumerable<RowField> Fields => fields.Values;

    /// <summary>What can be said about a row, besides its number and its name.</summary>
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
