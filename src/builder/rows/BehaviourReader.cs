using System.Numerics;
using System.Reflection;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>Reads the words that open a behaviour's line, "holder Normal 3", and turns them into a behaviour id.</summary>
static class BehaviourReader
{
    const int NumbersOfAKind = GameConfig.TazuInsNumExp;

    /// <summary>The enum of sub-types and the first digits of the id, by the word that opens a line.</summary>
    static readonly Dictionary<string, (Type SubTypes, int Exponent)> families = (
        from family in Enum.GetValues<ETazuBehaviourType>()
        let subTypes = typeof(ETazuBehaviourType).GetField($"{family}")!.GetCustomAttribute<TazuBehaviourAttribute>()?.SubTypes
        where subTypes != null
        select ($"{family}".ToLowerInvariant(), (subTypes, BitOperations.Log2((uint)family)))).ToDictionary();

    /// <summary>All that can be written after the word that opens a line.</summary>
    public static IEnumerable<(string Family, Enum SubType)> SubTypes =>
        families.SelectMany(family => Enum.GetValues(family.Value.SubTypes).Cast<Enum>().Select(subType => (family.Key, subType)));

    /// <summary>A row without settings, whose id ends in 000 unless a number is written. Null after a fault.</summary>
    public static WrittenRow? Read(WrittenEntry line, Faults faults)
    {
        if (!families.TryGetValue(line.Kind, out var family))
            return Refuse($"a behaviour begins with one of: is, {string.Join(", ", families.Keys)}; not with {line.Kind}");
        if (line.Words.Count is 0 or > 2 || !Enum.IsDefined(family.SubTypes, line.Words[0]))
            return Refuse(WhyUnknown(line, family.SubTypes));

        var number = 0;
        if (line.Words is [_, var written] && (!int.TryParse(written, out number) || number is <= 0 or >= NumbersOfAKind))
            return Refuse($"the number of a behaviour is one from 1 to {NumbersOfAKind - 1}, not {written}");

        var subType = Enum.Parse(family.SubTypes, line.Words[0]);
        var id = (family.Exponent * GameConfig.BehaviourTypeExp + (int)subType) * NumbersOfAKind + number;
        var row = new WrittenRow(RowKind.All[line.Kind], id, line.Words[0], line.Source);
        if (row.BehaviourClass == null) return Refuse($"nobody has written the class {NamedClasses.NameOf((Enum)subType)} of {row} yet");
        if (row.IsSaved && RecordClasses.Of(id) == null) return Refuse($"nobody has written the save record of {row} yet");
        return row;

        WrittenRow? Refuse(string why)
        {
            faults.Add(line.Source, why);
            return null;
        }
    }

    /// <summary>People often write the name of the class instead of the enum value.</summary>
    static string WhyUnknown(WrittenEntry line, Type subTypes)
    {
        var fault = $"{line.Kind} is followed by a name of {subTypes.Name}, not by \"{string.Join(' ', line.Words)}\"";
        var meant = Enum.GetValues(subTypes).Cast<Enum>().Where(subType => line.Words.Contains(NamedClasses.NameOf(subType))).ToList();
        return meant.Count == 0 ? fault : $"{fault}; that class is called {string.Join(" or ", meant)} there";
    }
}
