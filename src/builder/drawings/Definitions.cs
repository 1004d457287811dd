using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace QuorrinWorld.Builder;

/// <summary>What the nodes of a drawing share: the definitions that shapes refer to by id, and the default fill and stroke.</summary>
sealed partial class Definitions
{
    readonly List<string> texts = [];
    readonly Dictionary<string, int> byId = [];
    readonly string pen;

    public Definitions(XElement root)
    {
        pen = string.Join(' ', root.Attributes().Where(each => each.Name.LocalName is "fill" || each.Name.LocalName.StartsWith("stroke")));
        foreach (var element in root.Descendants().Where(each => each.Name.LocalName == "defs").Elements())
        {
            foreach (var id in element.DescendantsAndSelf().Attributes("id")) byId.TryAdd(id.Value, texts.Count);
            texts.Add(element.ToString(SaveOptions.DisableFormatting));
        }
    }

    /// <summary>The markup of some shapes, with the definitions that they refer to in front.</summary>
    /// <param name="missing">Called with each id that the drawing doesn't define.</param>
    public string With(IEnumerable<XElement> shapes, Action<string> missing)
    {
        var text = string.Concat(shapes.Select(shape => shape.ToString(SaveOptions.DisableFormatting)));
        var needed = new SortedSet<int>();
        Follow(text, needed, missing);
        if (needed.Count > 0) text = $"<defs>{string.Concat(needed.Select(index => texts[index]))}</defs>{text}";
        return pen.Length == 0 ? text : $"<g {pen}>{text}</g>";
    }

    void Follow(string text, SortedSet<int> needed, Action<string> missing)
    {
        foreach (Match reference in Reference().Matches(text))
        {
            var id = reference.Groups["id"].Value;
            if (!byId.TryGetValue(id, out var index)) missing(id);
            else if (needed.Add(index)) Follow(texts[index], needed, missing);
        }
    }

    [GeneratedRegex("""(href="#|url\(#)(?<id>[^")]+)""")]
    private static partial Regex Reference();
}
