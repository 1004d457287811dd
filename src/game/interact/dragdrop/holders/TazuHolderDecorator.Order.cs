using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>Draw order.</remarks>
public abstract partial class TazuHolderDecorator
{
    readonly HashSet<Node> heldViews = [];
    readonly List<ITazuUnit> orderedUnits = [];

    /// <summary>Numbers the holder's renderers in the order of the drawing, with the contents in place of their hold root.</summary>
    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        var last = NumberBelow(View, baseOrder + 1, isRoot: true);
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, last);
    }

    int NumberBelow(Node node, int order, bool isRoot = false)
    {
        var isHoldRoot = IsHoldRoot(node);
        if (isHoldRoot)
        {
            FindHeldViews();
            order = ReOrderHoldedUnits(order);
        }
        else if (node.Get<SpriteMask>() is { } mask) order = ReorderSpriteMaskRoot(mask, order);
        else
            foreach (var component in node.Components)
                if (component is Renderer renderer && (isRoot || !AbsTazuView.IsInsideArmature(renderer))) renderer.Order = ++order;

        if (node.Children.Count == 0 || !isRoot && ReorderTraverseFilterCondition(node)) return order;
        foreach (var child in node.Children)
            if (!isHoldRoot || !heldViews.Contains(child)) order = NumberBelow(child, order);
        return order;
    }

    bool IsHoldRoot(Node node)
    {
        var roots = UsedHoldRootDict;
        for (var i = 0; i < roots.Count; i++)
            if (roots.GetAt(i).Value == node) return true;
        return false;
    }

    /// <summary>Whether the walk skips a node's children, because they were numbered together with the node.</summary>
    protected virtual bool ReorderTraverseFilterCondition(Node child) =>
        IsHoldRoot(child) || child.Get<SpriteMask>() != null || child.Get<Armature>() != null;

    void FindHeldViews()
    {
        heldViews.Clear();
        foreach (var (index, _) in ContainedUnits)
            if (TazuInteractManager.Instance.AllUnitDict.TryGetValue(index, out var unit)) heldViews.Add(unit.UnitView.TrsTazu);
    }

    /// <summary>Numbers the contents from back to front, and returns the last order given.</summary>
    protected virtual int ReOrderHoldedUnits(int baseOrder)
    {
        foreach (var unit in GetOrderedPlacers())
        {
            unit.ReOrder(baseOrder, ifSaveOrder: true);
            baseOrder = unit.RenderOrder.OrderMax;
        }
        return baseOrder;
    }

    /// <summary>The contents from back to front: a unit that stands higher is farther away. The next call fills the same list.</summary>
    protected virtual List<ITazuUnit> GetOrderedPlacers()
    {
        // An insertion sort: every drop comes here for each holder of the scene, and most hold a thing or two
        var (units, count) = (orderedUnits, ContainedUnits.Count);
        units.Clear();
        Span<float> heights = stackalloc float[count];
        foreach (var (index, _) in ContainedUnits)
        {
            if (!TazuInteractManager.Instance.AllUnitDict.TryGetValue(index, out var unit)) continue;
            var (height, at) = (count == 1 ? 0 : SortHeightOf(unit), units.Count);
            for (; at > 0 && heights[at - 1] < height; at--) heights[at] = heights[at - 1];
            heights[at] = height;
            units.Insert(at, unit);
        }
        return units;
    }

    /// <summary>Rounded, since rounding errors differ between units on one line. There, the unit that came last lies in front.</summary>
    protected internal static float SortHeightOf(ITazuUnit unit) =>
        MathF.Round(unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.GetInHolderSortCondition() ?? 0, 3);
}
