using QuorrinWorld.Engine;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>The stop condition of a walk that visits the whole subtree.</summary>
    public static readonly Func<Node, bool> DefaultTraverseCondition = _ => false;

    public static T AddOrGetComponent<T>(this Node node) where T : Component, new() => node.GetOrAdd<T>();

    /// <summary>The node's component of a class that is only known at run time, added if there is none.</summary>
    public static T AddOrGetComponent<T>(this Node node, Type type) where T : Component
    {
        foreach (var component in node.Components)
            if (type.IsInstanceOfType(component)) return (T)component;
        return node.Add((T)Activator.CreateInstance(type)!);
    }

    /// <summary>Registers every live touch shape below a node anew.</summary>
    public static void HideAndShowValidsCollider2Ds(Node node)
    {
        foreach (var shape in node.GetAllBelow<TouchShape>().Where(shape => shape.Enabled))
        {
            shape.Enabled = false;
            shape.Enabled = true;
        }
    }

    /// <summary>Walks a subtree depth first, parents before children.</summary>
    /// <param name="interruptTraverseCond">True for a node whose children are to be skipped.</param>
    /// <param name="ifparent">Whether the root is visited too.</param>
    public static void TraverseChildrenToDo(
        Node? root, Action<Node> callback, Func<Node, bool> interruptTraverseCond, bool ifparent = false)
    {
        if (root == null) return;
        if (ifparent) callback(root);
        foreach (var child in root.Children.ToArray())
        {
            callback(child);
            if (!interruptTraverseCond(child)) TraverseChildrenToDo(child, callback, interruptTraverseCond);
        }
    }

    /// <summary>Collects the nodes of a subtree that pass a test, or only the first, and then calls back for each.</summary>
    public static void FindChildToDo<TTest, TCall>(
        Node? root,
        Func<Node, TTest, bool>? validate,
        TTest validateParam,
        Action<Node, TCall> callback,
        TCall callbackParam,
        bool ifParent = false,
        bool ifOnlyFirst = false)
    {
        if (root == null || validate == null) return;
        var found = root.Subtree().Skip(ifParent ? 0 : 1).Where(node => validate(node, validateParam));
        foreach (var node in found.Take(ifOnlyFirst ? 1 : int.MaxValue).ToList()) callback(node, callbackParam);
    }

    /// <summary>
    /// Gives the renderers of a subtree consecutive draw orders from <paramref name="baseorder"/> + 2, and returns the last.
    /// Armatures order their own parts.
    /// </summary>
    public static int ReorderGenericNode(Node? node, int baseorder) =>
        node == null ? baseorder : NumberBelow(node, baseorder + 1, isRoot: true);

    static int NumberBelow(Node node, int order, bool isRoot = false)
    {
        foreach (var component in node.Components)
            if (component is Renderer renderer) renderer.Order = ++order;
        if (!isRoot && node.Get<Armature>() != null) return order;
        foreach (var child in node.Children) order = NumberBelow(child, order);
        return order;
    }
}
