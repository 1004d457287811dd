using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>A mutable node with its children, from which the <see cref="NodePlan"/>s of a template are made.</summary>
sealed class TreeNode(string name)
{
    /// <summary>Pixels are units of the interface; in the world a hundred of them are one unit.</summary>
    public const float InWindow = 1, InWorld = Engine.Picture.UnitsPerPixel;

    public string Name => name;

    /// <summary>The size of a pixel for this node's children.</summary>
    public float UnitsPerPixel { get; set; } = InWorld;

    /// <summary>In the parent's units, y upwards.</summary>
    public Vector2 Position { get; set; }
    public float Angle { get; set; }
    public Vector2 Scale { get; set; } = Vector2.One;
    public bool IsActive { get; set; } = true;
    public Layer Layer { get; set; }
    public int Picture { get; set; } = -1;
    public List<Vector2[]> TouchPaths { get; private init; } = [];
    public List<ComponentPlan> Components { get; private init; } = [];
    public List<TreeNode> Children { get; } = [];

    /// <summary>A node with a rect gets its position from that component.</summary>
    bool IsRect => Components.Exists(each => each.Word == "rect");

    public TreeNode? Find(string path)
    {
        var node = this;
        foreach (var part in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
            node = node?.Children.Find(child => child.Name == part);
        return node;
    }

    /// <summary>Copies another node's picture, components, touch shapes and children into this node.</summary>
    public void Take(TreeNode drawn)
    {
        if (drawn.Picture >= 0) Picture = drawn.Picture;
        Components.AddRange(drawn.Components.Where(each => each.Word != "rect").Select(Fit));
        if (UnitsPerPixel == InWorld) TouchPaths.AddRange(drawn.TouchPaths);
        foreach (var child in drawn.Children) Children.Add(CopyOf(child, drawn.UnitsPerPixel));
        Dress();
    }

    TreeNode CopyOf(TreeNode drawn, float unitsThere)
    {
        var copy = new TreeNode(drawn.Name)
        {
            UnitsPerPixel = UnitsPerPixel == unitsThere ? drawn.UnitsPerPixel : UnitsPerPixel,
            Position = drawn.Position / unitsThere * UnitsPerPixel,
            Angle = drawn.Angle,
            Scale = drawn.Scale,
            IsActive = drawn.IsActive,
            Layer = Layer,
        };
        copy.Components.AddRange(drawn.Components.Where(each => each.Word == "rect"));
        copy.Take(drawn);
        return copy;
    }

    ComponentPlan Fit(ComponentPlan component) => component with { UnitsPerPixel = UnitsPerPixel };

    /// <summary>In a window, gives the node a rect at its drawn position, and an image if it has a picture.</summary>
    public void Dress()
    {
        if (UnitsPerPixel != InWindow) return;
        var at = FormattableString.Invariant($"{Position.X},{-Position.Y}");
        if (!IsRect) Components.Insert(0, new ComponentPlan("rect", new Dictionary<string, string> { ["at"] = at }, InWindow, Name));
        if (Picture >= 0 && Components.All(each => each.Word != "image"))
            Components.Insert(1, new ComponentPlan("image", new Dictionary<string, string>(), InWindow, Name));
    }

    public static TreeNode From(IReadOnlyList<NodePlan> plans)
    {
        var nodes = new List<TreeNode>();
        foreach (var plan in plans)
        {
            var node = new TreeNode(plan.Name)
            {
                Position = plan.Position,
                Angle = plan.Angle,
                Scale = plan.Scale,
                IsActive = plan.IsActive,
                Layer = plan.Layer,
                Picture = plan.Picture,
                TouchPaths = [.. plan.TouchPaths],
                Components = [.. plan.Components],
            };
            if (plan.Parent >= 0) nodes[plan.Parent].Children.Add(node);
            nodes.Add(node);
        }
        return nodes[0];
    }

    /// <summary>Flattens the tree, each node before its children.</summary>
    public NodePlan[] ToPlans()
    {
        var plans = new List<NodePlan>();
        AddTo(plans, -1);
        return [.. plans];
    }

    void AddTo(List<NodePlan> plans, int parent)
    {
        plans.Add(new NodePlan
        {
            Name = Name,
            Parent = parent,
            Position = IsRect ? default : Position,
            Angle = Angle,
            Scale = Scale,
            IsActive = IsActive,
            Layer = Layer,
            Picture = Picture,
            TouchPaths = TouchPaths,
            Components = Components,
        });
        var own = plans.Count - 1;
        foreach (var child in Children) child.AddTo(plans, own);
    }
}
