using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>What is to be seen on one node. Equal ones make one picture.</summary>
/// <param name="Markup">The node's own shapes with the definitions that they use, and nothing else.</param>
/// <param name="Frame">Where the drawing's edge cuts them, seen from the node.</param>
sealed record Shapes(string Markup, SKRect? Frame);

/// <summary>The shapes of a drawing that others refer to by id.</summary>
sealed partial class Definitions
{
    readonly List<(XElement Element, string Text)> all = [];
    readonly Dictionary<string, int> byId = [];

    public Definitions(XElement root)
    {
        foreach (var element in root.Descendants().Where(each => each.Name.LocalName == "defs").Elements())
        {
            foreach (var id in element.DescendantsAndSelf().Attributes("id")) byId.TryAdd(id.Value, all.Count);
            all.Add((element, element.ToString(SaveOptions.DisableFormatting)));
        }
    }

    /// <summary>The text of some shapes, with all that they refer to in front.</summary>
    public string With(IEnumerable<XElement> shapes)
    {
        var text = string.Concat(shapes.Select(shape => shape.ToString(SaveOptions.DisableFormatting)));
        var needed = new SortedSet<int>();
        Follow(text, needed);
        if (needed.Count == 0) return text;
        return new StringBuilder("<defs>").AppendJoin("", needed.Select(index => all[index].Text)).Append("</defs>").Append(text).ToString();
    }

    void Follow(string text, SortedSet<int> needed)
    {
        foreach (Match reference in Reference().Matches(text))
            if (byId.TryGetValue(reference.Groups["id"].Value, out var index) && needed.Add(index)) Follow(all[index].Text, needed);
    }

    [GeneratedRegex("""(href="#|url\(#)(?<id>[^")]+)""")]
    private static partial Regex Reference();
}
