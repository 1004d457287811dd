using System.Globalization;
using System.Text;
using System.Xml;
using System.Xml.Linq;
using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>
/// Reads the drawn alphabet: a node for each sign, named after it, with its strokes and the node "next". The game
/// paints the signs at run time, so that text is sharp at every size.
/// </summary>
static class AlphabetFile
{
    public static bool Is(ContentFile file) => file.Address == Letters.Address;

    /// <summary>The brush's width, then a line for each sign: its name, its width, its strokes.</summary>
    public static byte[] Read(ContentFolder content, ContentFile file, Faults faults)
    {
        try
        {
            return Encoding.UTF8.GetBytes(Read(XDocument.Load(content.FullPath(file), LoadOptions.SetLineInfo).Root!, Complain));
        }
        catch (XmlException fault)
        {
            faults.Add(file.Path, fault.LineNumber, "the alphabet is damaged: " + fault.Message);
            return [];
        }

        void Complain(XElement where, string what) => faults.Add(file.Path, ((IXmlLineInfo)where).LineNumber, what);
    }

    static string Read(XElement root, Action<XElement, string> complain)
    {
        var brush = (string?)root.Attribute("stroke-width");
        var alphabet = new StringBuilder();
        alphabet.Append($"{brush}\n");
        if (!IsNumber(brush)) complain(root, "an alphabet has one stroke-width, at its head");
        foreach (var sign in root.Elements().Where(element => NameOf(element) != null))
        {
            var name = NameOf(sign)!;
            var strokes = string.Join(' ', sign.Elements().Attributes("d").Select(path => path.Value));
            var next = sign.Elements().FirstOrDefault(element => NameOf(element) == "next")?.Attribute("transform")?.Value;
            var width = next?.Split('(', ' ', ',', ')') is ["translate", var x, ..] ? x : null;
            if (!IsNumber(width)) complain(sign, $"{name} needs a node \"next\" where the following sign begins");
            if (SKPath.ParseSvgPathData(strokes) is not { IsEmpty: false })
                complain(sign, $"{name} has no strokes, or some that can't be read");
            alphabet.Append($"{name} {width} {strokes}\n");
        }
        return alphabet.ToString();
    }

    static string? NameOf(XElement element) => (string?)element.Attribute(DrawingFile.Label);

    static bool IsNumber(string? text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _);
}
