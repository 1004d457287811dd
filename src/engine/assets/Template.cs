using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>A component that shows a picture. In a template it takes the node's picture instead of a sprite.</summary>
public interface IShowsPicture
{
    Picture? Picture { get; set; }
}

/// <summary>
/// A tree of nodes to instantiate. The components are made once and cloned for each instance, so settings are parsed only once.
/// </summary>
public sealed class Template
{
    readonly record struct Part(Picture? Picture, Component[] Components);

    readonly NodePlan[] plans;
    readonly Part[] parts;

    internal Template(string address, NodePlan[] plans, Func<Template, string, int, Picture> picture)
    {
        this.plans = plans;
        parts = new Part[plans.Length];
        var paths = new string[plans.Length];
        for (var i = 0; i < plans.Length; i++)
        {
            var plan = plans[i];
            paths[i] = plan.Parent < 0 ? address : $"{paths[plan.Parent]}/{plan.Name}";
            var shown = plan.Picture < 0 ? null : picture(this, paths[i], plan.Picture);
            parts[i] = new Part(shown, MakeComponents(plan, shown));
        }
    }

    /// <summary>The picture of the node at a path.</summary>
    internal Picture? PictureAt(string path) => NodePlan.FindPicture(plans, path) is >= 0 and var at ? parts[at].Picture : null;

    static Component[] MakeComponents(NodePlan plan, Picture? picture)
    {
        var made = new List<Component>();
        foreach (var component in plan.Components)
        {
            try
            {
                made.Add(component.Make());
            }
            catch (Exception fault)
            {
                Log.Fault(fault, component.Place);
            }
        }
        if (picture != null)
        {
            if (made.OfType<IShowsPicture>().FirstOrDefault() is { } shower) shower.Picture ??= picture;
            else made.Insert(0, new Sprite { Picture = picture });
        }
        if (plan.TouchPaths.Count > 0) made.Add(new PolygonShape { Paths = plan.TouchPaths });
        return [.. made];
    }

    /// <summary>A new node tree made from the template, under no parent.</summary>
    public Node Instantiate()
    {
        // All nodes are made before any component is added, because some components look up other nodes
        var nodes = new Node[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            var plan = plans[i];
            nodes[i] = new Node(plan.Name, plan.Parent < 0 ? null : nodes[plan.Parent])
            {
                LocalPosition = new Vector3(plan.Position, 0),
                LocalAngle = plan.Angle,
                LocalScale = new Vector3(plan.Scale, 1),
                Layer = plan.Layer,
                Active = plan.IsActive,
            };
        }
        for (var i = 0; i < parts.Length; i++)
            foreach (var component in parts[i].Components) nodes[i].Add(component.CopyFor(nodes[i]));
        return nodes[0];
    }
}
