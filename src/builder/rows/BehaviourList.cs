using System.Text.RegularExpressions;
using System.Xml.Linq;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>Lists the behaviours that rows can give to a unit: their words, and what a child sees of them.</summary>
static partial class BehaviourList
{
    /// <param name="search">Only those in which this word stands; null for all.</param>
    public static IEnumerable<string> Lines(string? search = null)
    {
        var summaries = Summaries();
        foreach (var (family, subType) in BehaviourReader.SubTypes)
        {
            if (NamedClasses.Of(subType) is not { IsAbstract: false } type) continue;
            var words = WrittenRow.OwnWordsOf(type).Select(own => $" {own.Word}=").Distinct();
            var line = $"{family} {subType}{string.Concat(words)}\n    {summaries.GetValueOrDefault(type.FullName!)}";
            if (search == null || line.Contains(search, StringComparison.OrdinalIgnoreCase)) yield return line;
        }
    }

    /// <summary>The first sentences of the summaries, which the compiler writes beside the game's library.</summary>
    static Dictionary<string, string> Summaries() => (
        from member in XDocument.Load(Path.ChangeExtension(typeof(NamedClasses).Assembly.Location, "xml")).Descendants("member")
        let name = (string)member.Attribute("name")!
        where name.StartsWith("T:") && member.Element("summary") != null
        select (name[2..], FirstSentence().Match(TextOf(member.Element("summary")!)).Value)).ToDictionary();

    static string TextOf(XElement summary)
    {
        foreach (var reference in summary.Descendants("see").ToList())
            reference.ReplaceWith(((string)reference.Attribute("cref")!).Split('.')[^1]);
        return Spaces().Replace(summary.Value, " ").Trim();
    }

    [GeneratedRegex(@"^.*?[.!?](?= |$)|^.*")]
    private static partial Regex FirstSentence();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Spaces();
}
