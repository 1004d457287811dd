using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Builds the .tree files, each once and on demand, because trees may contain drawings and other trees.</summary>
sealed class Trees(ContentFolder content, Addresses addresses, KnownNodes drawings, Faults faults)
{
    readonly Dictionary<string, (ContentFile File, List<WrittenLine> Lines)> files =
        content.With(".tree").ToDictionary(file => file.Address, file => (file, WrittenLine.ReadAll(content, file).ToList()));

    readonly HashSet<string> clips = [.. content.With(".clips").Select(file => file.Address)];
    readonly Dictionary<string, TreeNode?> grown = [];

    public IEnumerable<(string Address, NodePlan[] Nodes)> GrowAll()
    {
        GameStart.AddWords();
        return files.Keys.Select(address => (address, At(address)?.ToPlans() ?? [])).Where(tree => tree.Item2.Length > 0).ToList();
    }

    /// <summary>The node at an address, which may continue into a drawing or a tree. Null when there is none.</summary>
    public TreeNode? Find(string address)
    {
        foreach (var (drawing, path) in Address.Readings(address))
            if (At(drawing) is { } root) return root.Find(path);
        return null;
    }

    /// <summary>The whole address of the drawing or tree that a line names. Null, with a fault added, when there is none.</summary>
    public string? DrawingAddress(string written, SourceLine asker) =>
        addresses.Find(written, asker, "drawing", each => Find(each) != null);

    /// <summary>The whole address of the file of clips that a line names. Null, with a fault added, when there is none.</summary>
    public string? ClipsAddress(string written, SourceLine asker) => addresses.Find(written, asker, "file of clips", clips.Contains);

    TreeNode? At(string address)
    {
        if (grown.TryGetValue(address, out var root)) return root;
        grown[address] = Drawn(address);    // a tree that draws itself gets its bare drawing, and doesn't recurse
        return files.TryGetValue(address, out var tree)
            ? grown[address] = TreeFile.Read(tree.File, tree.Lines, Drawn(address), this, faults)
            : grown[address];
    }

    TreeNode? Drawn(string address) => drawings.Nodes(address) is { } nodes ? TreeNode.From(nodes) : null;
}
