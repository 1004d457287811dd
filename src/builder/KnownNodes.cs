using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>The trees of nodes that were built, for everybody who wants to know what is in them.</summary>
sealed class KnownNodes
{
    readonly Dictionary<string, NodePlan[]> byAddress = [];

    public void Add(string address, NodePlan[] nodes) => byAddress[address] = nodes;

    public IEnumerable<(string Address, NodePlan[] Nodes)> All => byAddress.Select(template => (template.Key, template.Value));

    public NodePlan[]? Nodes(string address) => byAddress.GetValueOrDefault(address);

    /// <summary>Whether there is something at an address. One that goes on into a drawing makes that part a drawing of its own.</summary>
    public bool Has(string address) => byAddress.ContainsKey(address) || CutOut(address);

    bool CutOut(string address)
    {
        for (var end = address.LastIndexOf('/'); end > 0; end = address.LastIndexOf('/', end - 1))
        {
            if (!byAddress.TryGetValue(address[..end], out var whole)) continue;
            if (TreeNode.From(whole).Find(address[end..]) is not { } part) return false;
            (part.Position, part.IsActive) = (default, true);
            Add(address, part.ToPlans());
            return true;
        }
        return false;
    }

    /// <summary>Whether a path leads to a node: "door/open" below a drawing's root.</summary>
    public bool HasNode(string address, string path) => byAddress.TryGetValue(address, out var nodes) && Find(nodes, path) >= 0;

    /// <summary>Whether a finger or a thing can be over the node at a path.</summary>
    public bool HasTouchShape(string address, string path) =>
        byAddress.TryGetValue(address, out var nodes) && Find(nodes, path) is >= 0 and var at && nodes[at].TouchPaths.Count > 0;

    /// <summary>Whether something is drawn at an address, which may go on into a drawing.</summary>
    public bool HasPicture(string address)
    {
        for (var end = address.Length; end > 0; end = address.LastIndexOf('/', end - 1))
        {
            if (byAddress.TryGetValue(address[..end], out var nodes))
                return Find(nodes, address[end..]) is >= 0 and var at && (nodes[at].Picture >= 0 || at == 0 && nodes.Count(node => node.Picture >= 0) == 1);
        }
        return false;
    }

    static int Find(NodePlan[] nodes, string path)
    {
        var at = 0;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            at = Array.FindIndex(nodes, node => node.Parent == at && node.Name == name);
            if (at < 0) break;
        }
        return at;
    }
}
