using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>The built drawings and trees by address, for the checks and the catalogue.</summary>
sealed class KnownNodes
{
    readonly Dictionary<string, NodePlan[]> byAddress = [];

    public void Add(string address, NodePlan[] nodes) => byAddress[address] = nodes;

    public IEnumerable<(string Address, NodePlan[] Nodes)> All => byAddress.Select(template => (template.Key, template.Value));

    public NodePlan[]? Nodes(string address) => byAddress.GetValueOrDefault(address);

    /// <summary>Whether an address has a drawing. An address of a drawing's part registers that part as a drawing of its own.</summary>
    public bool Has(string address) => byAddress.ContainsKey(address) || CutOut(address);

    bool CutOut(string address)
    {
        foreach (var (drawing, path) in Address.Readings(address))
        {
            if (!byAddress.TryGetValue(drawing, out var whole)) continue;
            if (TreeNode.From(whole).Find(path) is not { } part) return false;
            (part.Position, part.IsActive) = (default, true);
            Add(address, part.ToPlans());
            return true;
        }
        return false;
    }

    /// <summary>Whether a path leads to a node: "door/open" below a drawing's root.</summary>
    public bool HasNode(string address, string path) => byAddress.TryGetValue(address, out var nodes) && NodePlan.Find(nodes, path) >= 0;

    /// <summary>Whether the node at a path will have a component of a class.</summary>
    public bool HasComponent(string address, string path, Type component) =>
        byAddress.TryGetValue(address, out var nodes) && NodePlan.Find(nodes, path) is >= 0 and var at && Has(nodes[at], component);

    /// <summary>Whether any node of a drawing will have a component of a class.</summary>
    public bool HasComponentAnywhere(string address, Type component) =>
        byAddress.TryGetValue(address, out var nodes) && nodes.Any(node => Has(node, component));

    /// <summary>Whether the corners of all touch shapes of a node go round counter-clockwise, as one sees them.</summary>
    public bool GoesRoundCounterClockwise(string address, string path) =>
        byAddress.TryGetValue(address, out var nodes) && NodePlan.Find(nodes, path) is >= 0 and var at
        && nodes[at].TouchPaths.All(corners => TwiceTheArea(corners) > 0);

    /// <summary>Negative for corners that go round clockwise.</summary>
    static float TwiceTheArea(Vector2[] corners) =>
        corners.Zip(corners.Skip(1).Append(corners[0])).Sum(edge => edge.First.X * edge.Second.Y - edge.Second.X * edge.First.Y);

    static bool Has(NodePlan node, Type component) =>
        node.TouchPaths.Count > 0 && component.IsAssignableFrom(typeof(PolygonShape))
        || node.Picture >= 0 && component.IsAssignableFrom(typeof(Sprite))
        || node.Components.Any(plan => component.IsInstanceOfType(TryMake(plan)));

    /// <summary>Null when the component's settings are wrong, which <see cref="TreeFile"/> has reported already.</summary>
    public static Component? TryMake(ComponentPlan plan)
    {
        try
        {
            return plan.Make();
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>Whether an address, which may continue into a drawing, has a picture.</summary>
    public bool HasPicture(string address)
    {
        foreach (var (drawing, path) in Address.Readings(address))
            if (byAddress.TryGetValue(drawing, out var nodes)) return NodePlan.FindPicture(nodes, path) >= 0;
        return false;
    }
}
