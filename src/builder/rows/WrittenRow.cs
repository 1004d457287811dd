using System.Reflection;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>What the files say about one row, as it was written.</summary>
sealed class WrittenRow(RowKind kind, int id, string name, Place place)
{
    readonly Dictionary<string, Setting> settings = [];
    readonly Dictionary<string, List<Setting>> items = [];

    public RowKind Kind => kind;

    public int Id { get; set; } = id;

    public string Name => name;

    public Place Place => place;

    /// <summary>Those of a unit, innermost first.</summary>
    public List<WrittenRow> Behaviours { get; } = [];

    /// <summary>The class that a behaviour's row is for; null when there is none, or nobody has written it yet.</summary>
    public Type? BehaviourClass => kind.IsBehaviour ? NamedClasses.OfBehaviour(Id) : null;

    public IEnumerable<Setting> Settings => settings.Values;

    public Setting? this[string word] => settings.TryGetValue(word, out var setting) ? setting : null;

    /// <summary>What the class of a behaviour calls its free fields.</summary>
    public IEnumerable<ReadsAttribute> OwnWords => BehaviourClass?.GetCustomAttributes<ReadsAttribute>() ?? [];

    /// <summary>What can be said about it.</summary>
    public IEnumerable<string> Words => OwnWords.Select(own => own.Word).Concat(kind.Words);

    /// <summary>False when it has no such field.</summary>
    public bool TrySet(Setting setting)
    {
        var word = OwnWords.FirstOrDefault(own => own.Word == setting.Word)?.Field ?? setting.Word;
        if (kind.Field(word) == null) return false;
        settings[word] = setting;
        return true;
    }

    /// <summary>One more in a list.</summary>
    public void Add(Setting item)
    {
        if (!items.TryGetValue(item.Word, out var list)) items[item.Word] = list = [];
        list.Add(item);
    }

    /// <summary>What a list holds.</summary>
    public IEnumerable<Setting> Items(string word) =>
        (this[word] is { } all ? all.Value.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(value => all with { Value = value }) : [])
        .Concat(items.GetValueOrDefault(word, []));

    public override string ToString() => name.Length > 0 ? $"{kind.Word} {name}" : $"{kind.Word} {Id}";
}
