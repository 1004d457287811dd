/*
 * Grows a tree of nodes from the indented lines of one file, on top of a drawing if there is one.
 * Grow keeps a stack of the open nodes to find each line's parent, takes a drawn node or makes a
 * new one, and lets Read sort the line's words into pose, components and a drawing to take in.
 * Parents are finished before their children, which inherit units and layer from them. Mistakes
 * become faults at their line, and reading goes on.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>
/// Reads a tree: each line is a node with its components, and deeper lines are its children. A tree beside a drawing of the
/// same name adds components and nodes to that drawing.
/// </summary>
sealed class TreeFile
{
    /// <summary>Words that belong to the node itself, and the components that mean something else by them.</summary>
    static readonly Dictionary<string, string[]> nodeWords = new()
    {
        ["at"] = [],
        ["scale"] = [],
        ["off"] = [],
        ["layer"] = [],
        ["turn"] = ["particles"],
        ["draw"] = ["particles"],
        ["world"] = ["line"],
    };

    readonly ContentFile file;
    readonly Trees trees;
    readonly Faults faults;
    readonly HashSet<TreeNode> written = [];    // a second line with the same name makes a second node

    TreeFile(ContentFile file, Trees trees, Faults faults) => (this.file, this.trees, this.faults) = (file, trees, faults);

    /// <param name="drawing">The drawing beside the tree.</param>
    public static TreeNode? Read(ContentFile file, List<WrittenLine> lines, TreeNode? drawing, Trees trees, Faults faults) =>
        new TreeFile(file, trees, faults).Grow(lines, drawing);

    TreeNode? Grow(IEnumerable<WrittenLine> lines, TreeNode? root)
    {
        var open = new Stack<(int Depth, TreeNode Node)>();
        // Depth -1 keeps the drawing's root below all lines on the stack, so even lines that
        // aren't indented become its children.
        if (root != null) open.Push((-1, root));
        foreach (var line in lines)
        {
            while (open.TryPeek(out var above) && above.Depth >= line.Depth) open.Pop();
            var parent = open.TryPeek(out var owner) ? owner.Node : null;
            // Without a drawing the first line is the root. A second line at its depth empties the
            // stack and is not pushed, so the lines deeper than it are refused too.
            if (parent == null && root != null)
            {
                Complain(line, "a tree has one root, and everything else stands deeper");
                continue;
            }
            // A node from a drawing can be met by several lines, but one made by a line is never
            // reused, so equal names in a list stay separate nodes.
            var node = parent?.Find(line.Words[0]) is { } drawn && !written.Contains(drawn) ? drawn : Add(line, parent);
            Read(line, node, parent);
            root ??= node;
            open.Push((line.Depth, node));
        }
        if (root == null) faults.Add(file.Path, 0, "there is no node in this tree");
        return root;
    }

    TreeNode Add(WrittenLine line, TreeNode? parent)
    {
        // A path can only point to an existing part. The node is made all the same, so that the
        // rest of the line and its children are still checked.
        if (line.Words[0].Contains('/')) Complain(line, $"{parent?.Name} has no part {line.Words[0]}");
        // A child of a window node is in the window too, even without a rect of its own.
        var isOnCanvas = line.Words.Contains("rect") || parent?.UnitsPerPixel == TreeNode.InWindow;
        var node = new TreeNode(line.Words[0])
        {
            UnitsPerPixel = isOnCanvas ? TreeNode.InWindow : TreeNode.InWorld,
            Layer = parent?.Layer ?? (isOnCanvas ? Layer.UI : Layer.Default),
        };
        parent?.Children.Add(node);
        written.Add(node);
        return node;
    }

    /// <summary>
    /// Words before the first component belong to the node, later ones to the component before
    /// them, except those BelongsToNode claims. In "lamp particles turn=30 off", turn goes to the
    /// particles and off to the node.
    /// </summary>
    void Read(WrittenLine line, TreeNode node, TreeNode? parent)
    {
        var own = new Dictionary<string, string>();
        var (component, settings) = ("", own);
        var components = new List<(string Word, Dictionary<string, string> Settings)>();
        foreach (var written in line.Words.Skip(1))
        {
            var (word, value) = written.Split('=', 2) is [var name, var text] ? (name, text) : (written, "");
            if (BelongsToNode(word, value, component)) own[word] = value;
            else if (!written.Contains('=') && ComponentRegistry.Knows(word)) components.Add((component = word, settings = []));
            else if (component is "" || component is "rect" && value == "" && word != "fill")
                Complain(line, $"nobody knows what {word} is");
            else settings[word] = WithWholeAddresses(line, word, value);
        }
        // The pose comes first, because "world" changes the units that Attach gives to the
        // components.
        SetPose(line, node, parent, own, components.Exists(each => each.Word == "rect"));
        foreach (var (word, wanted) in components) Attach(line, node, word, wanted, own);
        if (own.TryGetValue("draw", out var address)) Draw(line, node, address);
    }

    /// <summary>Only a bare "off" switches the node off: "off=6402" is a setting of the component before it.</summary>
    static bool BelongsToNode(string word, string value, string component) =>
        nodeWords.TryGetValue(word, out var others) && !others.Contains(component) && (word != "off" || value == "");

    string WithWholeAddresses(WrittenLine line, string word, string value)
    {
        if (word is not ("clips" or "draw")) return value;
        Func<string, SourceLine, string?> find = word == "clips" ? trees.ClipsAddress : trees.DrawingAddress;
        // A list is resolved item by item, and an item without an address stays as written.
        return string.Join(',', value.Split(',').Select(each => find(each, new SourceLine(file.Path, line.Number)) ?? each));
    }

    void SetPose(WrittenLine line, TreeNode node, TreeNode? parent, Dictionary<string, string> own, bool isRect)
    {
        // A position is measured in the parent's units; only a root uses its own.
        var settings = new Settings(own, parent?.UnitsPerPixel ?? node.UnitsPerPixel, SourceOf(line));
        try
        {
            if (!isRect) node.Position = settings.Point("at", node.Position);
            // Turn and Angle have opposite signs: turn=30 gives Angle -30. The default is negated
            // twice, so without a turn the angle stays.
            node.Angle = -settings.Number("turn", -node.Angle);
            node.Scale = settings.Range("scale", node.Scale);
            node.Layer = settings.Choice("layer", node.Layer);
            // The line can switch a node off, but can't switch on one that the drawing has off.
            node.IsActive &= !settings.Has("off");
        }
        catch (FormatException fault)
        {
            // What was set before the faulty word stays, and the words after it in this order are
            // not applied.
            Complain(line, fault);
        }
        if (!settings.Has("world") || node.UnitsPerPixel == TreeNode.InWorld) return;
        // A length of p pixels is p * InWorld units in the node; times InWindow / InWorld it is p
        // * InWindow, as the window wants. It must follow the reading of "scale", which it
        // multiplies.
        node.Scale *= TreeNode.InWindow / TreeNode.InWorld;
        node.UnitsPerPixel = TreeNode.InWorld;
    }

    void Attach(WrittenLine line, TreeNode node, string word, Dictionary<string, string> settings, Dictionary<string, string> own)
    {
        // SetPose leaves out the position of a node with a rect, since the rect reads it here.
        if (word == "rect" && own.TryGetValue("at", out var at)) settings["at"] = at;
        var plan = new ComponentPlan(word, settings, node.UnitsPerPixel, SourceOf(line));
        try
        {
            var asked = new SortedSet<string>(StringComparer.Ordinal);
            // A trial whose result is dropped: it brings out format faults now, and Asked collects
            // the words that the component looks up, so the rest can be refused.
            ComponentRegistry.Make(word, new Settings(settings, plan.UnitsPerPixel, plan.Place) { Asked = asked });
            foreach (var unread in settings.Keys.Except(asked))
                Complain(line, $"{word} has no setting {unread}" + (asked.Count > 0 ? $", but {string.Join(", ", asked)}" : ""));
        }
        catch (FormatException fault)
        {
            Complain(line, fault);
        }
        // A node has one rect, and it stands first: that of the line replaces a drawn one.
        if (word == "rect") node.Components.RemoveAll(each => each.Word == "rect");
        node.Components.Insert(word == "rect" ? 0 : node.Components.Count, plan);
    }

    void Draw(WrittenLine line, TreeNode node, string name)
    {
        // The "!" relies on DrawingAddress returning only addresses that Find knows. Without an
        // address nothing is taken in.
        if (trees.DrawingAddress(name, new SourceLine(file.Path, line.Number)) is { } address) node.Take(trees.Find(address)!);
    }

    string SourceOf(WrittenLine line) => $"{new SourceLine(file.Path, line.Number)}";

    void Complain(WrittenLine line, string what) => faults.Add(file.Path, line.Number, what);

    /// <summary>
    /// The fault gets file and line separately, so the same place is cut from the message.
    /// </summary>
    void Complain(WrittenLine line, FormatException fault) => Complain(line, fault.Message.Replace(SourceOf(line) + ": ", ""));
}
