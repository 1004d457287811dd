/*
 * Turns one SVG file into a flat list of nodes that refer to their parents by index. Read loads
 * the XML and hands its root to the constructor, which collects the shared definitions and the
 * viewBox, then walks the labelled groups recursively with AddNode. Each step adds one node with
 * its pose, touch shapes and markup, and passes its accumulated transform down to its children.
 * Mistakes in the content are reported to the shared Faults with a line number, and reading goes
 * on, so one run can report several.
 */
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>One node of a drawing. Lengths are pixels, y grows downwards, angles are clockwise, as in the file.</summary>
sealed record DrawnNode(string Name, int Parent, int Line)
{
    public Vector2 Place { get; init; }
    public float Turn { get; init; }
    public bool IsOn { get; init; } = true;
    /// <summary>
    /// Null when the element holds nothing but child nodes, definitions and touch shapes.
    /// </summary>
    public Shapes? Shapes { get; init; }
    public List<Vector2[]> TouchPaths { get; init; } = [];
}

/// <summary>Reads a drawing: labelled groups are nodes, what else is in them is their picture and their touch shapes.</summary>
sealed partial class DrawingFile
{
    public static readonly XName Label = XName.Get("label", "http://www.inkscape.org/namespaces/inkscape");

    static readonly XNamespace svg = "http://www.w3.org/2000/svg";

    readonly string path;
    readonly Faults faults;
    readonly Definitions definitions;
    readonly SKRect viewBox;

    DrawingFile(string path, XElement root, Faults faults)
    {
        (this.path, this.faults) = (path, faults);
        // Definitions and viewBox have to be set before AddNode runs, because each node's markup
        // and frame are made from them.
        definitions = new Definitions(root);
        var box = Numbers((string?)root.Attribute("viewBox") ?? "");
        if (box.Length == 4 && box[2] > 0 && box[3] > 0) viewBox = SKRect.Create(box[0], box[1], box[2], box[3]);
        else Complain(root, "a drawing needs a viewBox of four numbers");
        AddNode(root, -1, Matrix3x2.Identity);
        // Added at the end, so the parent indices already stored in the other nodes stay right.
        if (FoldedClothes.For(path, Nodes) is { } folded) Nodes.Add(folded);
    }

    /// <summary>The nodes, parents before children; the first is the drawing's root.</summary>
    public List<DrawnNode> Nodes { get; } = [];

    /// <summary>Null, with a fault added, when the file is no drawing at all.</summary>
    public static DrawingFile? Read(ContentFolder content, ContentFile file, Faults faults)
    {
        try
        {
            var root = XDocument.Load(content.FullPath(file), LoadOptions.SetLineInfo).Root!;
            // Markup is taken from the elements as text, so a comment left in would become part of
            // it, and of the search for ids.
            root.DescendantNodes().OfType<XComment>().Remove();
            if (root.Name == svg + "svg") return new DrawingFile(file.Path, root, faults);
            faults.Add(file.Path, 0, "this is no drawing");
        }
        catch (XmlException fault)
        {
            faults.Add(file.Path, fault.LineNumber, "the drawing is damaged: " + fault.Message);
        }
        return null;
    }

    /// <summary>
    /// Only direct children are tested, so a labelled group inside an unlabelled one is part of the
    /// picture, not a node.
    /// </summary>
    static bool IsNode(XElement element) => element.Name == svg + "g" && element.Attribute(Label) != null;

    void AddNode(XElement element, int parent, Matrix3x2 toParent)
    {
        var name = (string?)element.Attribute(Label) ?? Path.GetFileNameWithoutExtension(path);
        var (place, turn) = ReadPose(element);
        // Vectors multiply from the left: turn first, then move, then apply the parent. A child at
        // (10, 0) in a parent at (100, 50) turned by 90 degrees lands at about (100, 60).
        var toDrawing = Matrix3x2.CreateRotation(float.DegreesToRadians(turn)) * Matrix3x2.CreateTranslation(place) * toParent;

        var own = element.Elements().Where(each => !IsNode(each) && each.Name != svg + "defs").ToLookup(IsTouchShape);
        Nodes.Add(new DrawnNode(name, parent, ((IXmlLineInfo)element).LineNumber)
        {
            Place = place,
            Turn = turn,
            IsOn = (string?)element.Attribute("display") != "none",
            TouchPaths = own[true].Select(ReadPath).ToList(),
            Shapes = own[false].Any() ? new Shapes(definitions.With(own[false], Missing), FrameOf(toDrawing)) : null,
        });

        void Missing(string id) => Complain(element, $"nothing in this drawing has the id {id}");

        // Taken before the recursion, which appends further nodes.
        var index = Nodes.Count - 1;
        foreach (var child in element.Elements().Where(IsNode)) AddNode(child, index, toDrawing);
    }

    static bool IsTouchShape(XElement element) => (string?)element.Attribute("class") == "collider";

    /// <summary>The viewBox relative to a node, which crops the node's picture. Null for a turned node, which isn't cropped.</summary>
    SKRect? FrameOf(Matrix3x2 toDrawing) =>
        toDrawing.M12 != 0 ? null : SKRect.Create(viewBox.Left - toDrawing.M31, viewBox.Top - toDrawing.M32, viewBox.Width, viewBox.Height);

    (Vector2 Place, float Turn) ReadPose(XElement element)
    {
        if ((string?)element.Attribute("transform") is not { } transform) return default;
        if (element.Parent == null || PoseText().Match(transform) is not { Success: true } pose)
        {
            Complain(element, $"a node is placed with translate(x y) rotate(angle), not with {transform}");
            return default;
        }
        var place = Numbers(pose.Groups["place"].Value);
        var turn = Numbers(pose.Groups["turn"].Value);
        // With one number y is 0: translate(12) gives (12, 0).
        return (place.Length == 0 ? Vector2.Zero : new Vector2(place[0], place.ElementAtOrDefault(1)), turn.FirstOrDefault());
    }

    /// <summary>
    /// Both parts are optional but keep this order, and rotate takes a single number, so a turn
    /// about another centre is refused.
    /// </summary>
    [GeneratedRegex(@"^\s*(translate\((?<place>[^()]+)\))?\s*(rotate\((?<turn>[^() ,]+)\))?\s*$")]
    private static partial Regex PoseText();

    Vector2[] ReadPath(XElement polygon)
    {
        var numbers = Numbers((string?)polygon.Attribute("points") ?? "");
        if (polygon.Name != svg + "polygon" || numbers.Length < 6 || numbers.Length % 2 != 0)
            Complain(polygon, "a touch shape is a polygon of three corners or more");
        // An odd count leaves a last chunk of one number, which pair[^1] uses twice instead of
        // failing.
        return numbers.Chunk(2).Select(pair => new Vector2(pair[0], pair[^1])).ToArray();
    }

    /// <summary>
    /// One unreadable word empties the whole result, so callers check the length.
    /// </summary>
    static float[] Numbers(string text)
    {
        var words = text.Split([' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) return [];
        return numbers;
    }

    void Complain(XElement element, string what) => faults.Add(path, ((IXmlLineInfo)element).LineNumber, what);
}
