/*
 * Turns the entries below a unit into behaviour rows and gathers them for the tables. Read checks
 * an entry's kind, sub-type and optional number, packs the three into one id and keeps the row in
 * a dictionary that later calls share. AddTo then hands the gathered rows over, so it belongs
 * after the last Read. A row whose id still has number 0 was written without one, and AddTo looks
 * for a free number for it.
 */
using System.Numerics;
using System.Reflection;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>
/// Reads the behaviours of units and gives each its id: kind, sub-type, number. Saves know behaviours by their ids, so
/// those that remember something have their number written down; others get one here.
/// </summary>
sealed class Behaviours(Faults faults)
{
    const int NumbersOfAType = GameConfig.TazuInsNumExp;

    readonly Dictionary<WrittenEntry, WrittenRow> read = [];

    /// <summary>"holder Normal 3 area=top": null, with a fault told, when it isn't one.</summary>
    /// <param name="readSettings">Called once for each.</param>
    public WrittenRow? Read(WrittenEntry line, Action<WrittenRow, WrittenEntry> readSettings)
    {
        if (read.TryGetValue(line, out var known)) return known;    // a preset, followed by several units
        if (SubTypes(line.Kind) is not { } kind)
        {
            faults.Add(line.Place, $"a unit has behaviours below it, each beginning with one of: is, {string.Join(", ", Kinds)}; not with {line.Kind}");
            return null;
        }
        // Enum.TryParse also takes digits, so IsDefined is needed to turn away a value that the
        // enum doesn't have.
        if (line.Words.Count is 0 or > 2 || !Enum.TryParse(kind.SubTypes, line.Words[0], out var subType) || !Enum.IsDefined(kind.SubTypes, subType))
        {
            var meant = line.Words.Count == 0 ? [] : Enum.GetNames(kind.SubTypes).Where(name => ClassOf(kind.SubTypes, name) == line.Words[0]).ToList();
            faults.Add(line.Place, $"{line.Kind} is followed by a name of {kind.SubTypes.Name}, not by \"{string.Join(' ', line.Words)}\""
                + (meant.Count > 0 ? $"; that class is called {string.Join(" or ", meant)} there" : ""));
            return null;
        }
        var number = 0;
        // 0 is kept for "none written", and NumbersOfAType itself would run into the ids of the
        // next sub-type.
        if (line.Words.Count == 2 && (!int.TryParse(line.Words[1], out number) || number is <= 0 or >= NumbersOfAType))
        {
            faults.Add(line.Place, $"the number of a behaviour is one from 1 to {NumbersOfAType - 1}, not {line.Words[1]}");
            return null;
        }
        var id = (kind.Number * GameConfig.BehaviourTypeExp + (int)subType) * NumbersOfAType + number;
        var row = read[line] = new WrittenRow(RowKind.All[line.Kind], id, $"{subType}", line.Place);
        readSettings(row, line);
        return row;
    }

    static string? ClassOf(Type subTypes, string name) => subTypes.GetField(name)?.GetCustomAttribute<TazuDescriptionAttribute>()?.ClassName;

    static IEnumerable<string> Kinds => Enum.GetNames<ETazuBehaviourType>().Select(name => name.ToLowerInvariant()).Where(kind => SubTypes(kind) != null);

    static (int Number, Type SubTypes)? SubTypes(string word)
    {
        if (!Enum.TryParse<ETazuBehaviourType>(word, ignoreCase: true, out var kind) || word != word.ToLowerInvariant()) return null;
        var subTypes = typeof(ETazuBehaviourType).GetField($"{kind}")?.GetCustomAttribute<TazuBehaviourAttribute>()?.SubTypes;
        // Log2 gives the position of the kind's highest bit: a kind of value 8 has number 3.
        return subTypes == null ? null : (BitOperations.Log2((uint)kind), subTypes);
    }

    /// <summary>Adds all of them to the others; equal ones without a number become one row.</summary>
    public void AddTo(WrittenRows rows)
    {
        // Rows with written numbers go first, so that the search for free ones below passes over
        // them.
        foreach (var row in read.Values.Where(HasNumber)) rows.Add(row);
        var numbered = new Dictionary<string, int>();
        foreach (var row in read.Values.Where(row => !HasNumber(row)))
        {
            var free = row.Id + 1;
            while (rows.Find(row.Kind, free) != null) free++;
            // A saved behaviour gets no number here: it is refused and left out of the rows.
            if (RecordClasses.Of(row.Id) != null)
            {
                faults.Add(row.Place, $"this {row.Kind.Word} is saved, so it needs a number that never changes; {free % NumbersOfAType} is free");
                continue;
            }
            // The file is part of the key because a name in a setting may mean something else in
            // another file. Sorting makes the order of writing irrelevant.
            var text = $"{row.Id} {row.Place.File} {string.Join(' ', row.Settings.OrderBy(setting => setting.Word).Select(setting => $"{setting.Word}={setting.Value}"))}";
            // For a second equal row TryAdd changes nothing, so it takes the first one's id and
            // its own free number goes unused.
            var isNew = numbered.TryAdd(text, free);
            row.Id = numbered[text];
            if (isNew) rows.Add(row);
        }
    }

    static bool HasNumber(WrittenRow row) => row.Id % NumbersOfAType != 0;
}
