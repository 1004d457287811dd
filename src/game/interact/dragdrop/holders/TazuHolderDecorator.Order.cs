using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>Draw order.</remarks>
public abstract partial class TazuHolderDecorator
{
    /// <summary>Numbers the holder's renderers in the order of the drawing, with the contents in place of their hold root.</summary>
    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        var last = NumberBelow(View, baseOrder + 1, isRoot: true);
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, last);
    }

    int NumberBelow(Node node, int order, bool isRoot = false)
    {
        if (UsedHoldRootDict.ContainsValue(node)) order = ReOrderHoldedUnits(order);
        else if (node.Get<SpriteMask>() is { } mask) order = ReorderSpriteMaskRoot(mask, order);
        else
            foreach (var component in node.Components)
                if (component is Renderer renderer) renderer.Order = ++order;

        if (!isRoot && ReorderTraverseFilterCondition(node)) return order;
        foreach (var child in node.Children)
            if (!IsHeld(child)) order = NumberBelow(child, order);
        return order;
    }

    /// <summary>Whether the walk skips a node's children, because they were numbered together with the node.</summary>
    protected virtual bool ReorderTraverseFilterCondition(Node child) =>
        UsedHoldRootDict.ContainsValue(child) || child.Get<SpriteMask>() != null || child.Get<Armature>() != null;

    bool IsHeld(Node node) => UsedHoldRootDict.ContainsValue(node.Parent!) && HeldUnits.Any(unit => unit.UnitView.TrsTazu == node);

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

    /// <summary>The contents from back to front: a unit that stands higher is farther away.</summary>
    protected virtual List<ITazuUnit> GetOrderedPlacers() => [.. HeldUnits.OrderByDescending(SortHeightOf)];

    static float SortHeightOf(ITazuUnit unit) =>
        unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.GetInHolderSortCondition() ?? 0;

    /// <summary>Renumbers the draw order of the holder's whole scene.</summary>
    protected void ReorderScene() => (UnitInScene as AbsTazuScene)?.ReorderFromBegin();
}
