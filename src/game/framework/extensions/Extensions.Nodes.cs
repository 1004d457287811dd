using QuorrinWorld.Engine;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>For walks that go through everything.</summary>
    public static readonly Func<Node, bool> DefaultTraverseCondition = _ => false;

    /// <summary>The node's component of a class that is only known at run time, made if there is none.</summary>
    public static T AddOrGetComponent<T>(this Node node, Type type) where T : Component
    {
        foreach (var component in node.Components)
            if (type.IsInstanceOfType(component)) return (T)component;
        return node.Add((T)Activator.CreateInstance(type)!);
    }

    /// <summary>
    /// Calls for everything below a node, parents first, and for the node itself if wanted. It doesn't go below a node
    /// for which <paramref name="interruptTraverseCond"/> answers true.
    /// </summary>
    public static void TraverseChildrenToDo(Node? root, Action<Node> callback, Func<Node, bool> interruptTraverseCond, bool ifparent = false)
    {
        if (root == null) return;
        if (ifparent) callback(root);
        foreach (var child in root.Children.ToArray())
        {
            callback(child);
            if (!interruptTraverseCond(child)) TraverseChildrenToDo(child, callback, interruptTraverseCond);
        }
    }

    /// <summary>Calls for everything below a node that passes a test, or only for the first that does.</summary>
    public static void FindChildToDo(Node? root, Func<Node, bool> validate, Action<Node> callback, bool ifParent = false, bool ifOnlyFirst = false)
    {
        if (root == null) return;
        var found = root.Subtree().Skip(ifParent ? 0 : 1).Where(validate).Take(ifOnlyFirst ? 1 : int.MaxValue).ToList();
        foreach (var node in found) callback(node);
    }

    /// <summary>
    /// Draws everything below a node in the order of the tree, from <paramref name="baseorder"/> + 2 on. Armatures sort
    /// their own parts. Answers the last order given.
    /// </summary>
    public static int ReorderGenericNode(Node? node, int baseorder)
    {
        if (node == null) return baseorder;
        var order = baseorder + 1;
        TraverseChildrenToDo(node, Reorder, child => child.Get<Armature>() != null, ifparent: true);
        return order;

        void Reorder(Node one)
        {
            foreach (var component in one.Components)
                if (component is Renderer renderer) renderer.Order = ++order;
        }
    }
}
