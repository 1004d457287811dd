using System.Reflection;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>One row as the files have it: settings still as text, names not yet resolved.</summary>
sealed class WrittenRow(RowKind kind, int id, string name, SourceLine source)
{
    readonly Dictionary<string, Setting> settings = [];
    readonly Dictionary<string, List<Setting>> items = [];

    public RowKind Kind => kind;

    /// <summary>For a behaviour the whole id, which ends in 000 as long as the row has no number.</summary>
    public int Id { get; private set; } = id;

    /// <summary>What people write: the id, or for a behaviour its last three digits.</summary>
    public int Number => kind.IsBehaviour ? Id % GameConfig.TazuInsNumExp : Id;

    /// <summary>False for a behaviour whose line has no number, even after the builder has given it one.</summary>
    public bool HasNumber { get; } = !kind.IsBehaviour || id % GameConfig.TazuInsNumExp != 0;

    /// <summary>The row is a behaviour with a save record, which saves find by this row's id.</summary>
    public bool IsSaved => kind.IsBehaviour && Enum.IsDefined(new BehaviourId(Id).DirtyType);

    /// <summary>The row has no line of its own: it is the asset row of a unit.</summary>
    public bool IsImplied { get; init; }

    /// <summary>The scene below whose line the row is written.</summary>
    public int? Scene { get; set; }

    /// <summary>The preset in which a behaviour is written.</summary>
    public WrittenEntry? Preset { get; set; }

    /// <summary>All behaviours that differ from this one at most in their number, this one included. They share the list.</summary>
    public IReadOnlyList<WrittenRow> EqualRows { get; set; } = [];

    public string Name => name;

    public SourceLine Source => source;

    /// <summary>A unit's behaviours, innermost first.</summary>
    public List<WrittenRow> Behaviours { get; } = [];

    /// <summary>The class that reads a behaviour's row; null for the rows of other tables.</summary>
    public Type? BehaviourClass => kind.IsBehaviour ? field ??= NamedClasses.OfBehaviour(Id) : null;

    public Setting? this[string word] => settings.TryGetValue(word, out var setting) ? setting : null;

    /// <summary>The words that a behaviour's class gives to the free fields of its row.</summary>
    public IEnumerable<ReadsAttribute> OwnWords => field ??= [.. BehaviourClass == null ? [] : OwnWordsOf(BehaviourClass)];

    public static IEnumerable<ReadsAttribute> OwnWordsOf(Type behaviour) => behaviour.GetCustomAttributes<ReadsAttribute>();

    /// <summary>The settings that this row can have.</summary>
    public IEnumerable<string> Words => OwnWords.Select(own => own.Word).Concat(kind.Words);

    public void GiveId(int given) => Id = given;

    /// <summary>False when the row has no such field.</summary>
    public bool TrySet(Setting setting)
    {
        var word = OwnWords.FirstOrDefault(own => own.Word == setting.Word)?.Field ?? setting.Word;
        if (kind.Field(word) == null) return false;
        settings[word] = setting;
        return true;
    }

    /// <summary>Appends an item to the list field that the setting names.</summary>
    public void Add(Setting item)
    {
        if (!items.TryGetValue(item.Word, out var list)) items[item.Word] = list = [];
        list.Add(item);
    }

    /// <summary>The items of a list field: those written with commas, then those appended.</summary>
    public IEnumerable<Setting> Items(string word) =>
        (this[word] is { } list ? Split(list) : []).Concat(items.GetValueOrDefault(word, []));

    /// <summary>An empty item keeps its place in the list; commas at the end add none.</summary>
    static IEnumerable<Setting> Split(Setting list) =>
        list.Value.TrimEnd(',') is not "" and var items ? items.Split(',').Select(value => list with { Value = value }) : [];

    public override string ToString() => name.Length > 0 ? $"{kind.Word} {name}" : $"{kind.Word} {Id}";
}
