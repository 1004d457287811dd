using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Grows the trees, which may be put together from drawings and from one another.</summary>
sealed class Trees(ContentFolder content, KnownNodes drawings, Faults faults)
{
    readonly Dictionary<string, ContentFile> files = content.With(".tree").ToDictionary(file => file.Address);
    readonly Dictionary<string, TreeNode?> grown = [];

    public IEnumerable<(string Address, NodePlan[] Nodes)> GrowAll()
    {
        GameStart.AddWords();
        return files.Keys.Select(address => (address, At(address)?.ToPlans() ?? [])).Where(tree => tree.Item2.Length > 0).ToList();
    }

    /// <summary>The node at an address, which may go on into a drawing or a tree. Null when there is none.</summary>
    public TreeNode? Find(string address)
    {
        foreach (var (drawing, path) in Address.Readings(address))
            if (At(drawing) is { } root) return root.Find(path);
        return null;
    }

    /// <summary>An address as somebody wrote it in a file: what lies beside that file needs no folder.</summary>
    public string AddressFrom(ContentFile file, string written) =>
        $"{file.Folder}/{written}" is var beside && (content.Has(beside + ".clips") || Find(beside) != null) ? beside : written;

    TreeNode? At(string address)
    {
        if (grown.TryGetValue(address, out var root)) return root;
        grown[address] = Drawn(address);    // what a tree finds when it asks for itself
        return files.TryGetValue(address, out var file)
            ? grown[address] = TreeFile.Read(content, file, Drawn(address), this, faults)
            : grown[address];
    }

    TreeNode? Drawn(string address) => drawings.Nodes(address) is { } nodes ? TreeNode.From(nodes) : null;
}
