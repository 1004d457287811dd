using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public abstract partial class TazuHolderDecorator
{
    /// <summary>Numbers what it draws and what it holds in the order of the drawing: what lies in an area comes in place of the area.</summary>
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

    /// <summary>Whether somebody else has numbered what is below a node.</summary>
    protected virtual bool ReorderTraverseFilterCondition(Node child) =>
        UsedHoldRootDict.ContainsValue(child) || child.Get<SpriteMask>() != null || child.Get<Armature>() != null;

    bool IsHeld(Node node) => UsedHoldRootDict.ContainsValue(node.Parent!) && HeldUnits.Any(unit => unit.UnitView.TrsTazu == node);

    /// <summary>Numbers what it holds, from back to front, and answers the last order given.</summary>
    protected virtual int ReOrderHoldedUnits(int baseOrder)
    {
        foreach (var unit in GetOrderedPlacers())
        {
            unit.ReOrder(baseOrder, ifSaveOrder: true);
            baseOrder = unit.RenderOrder.OrderMax;
        }
        return baseOrder;
    }

    /// <summary>What it holds, from back to front: what stands higher stands farther away.</summary>
    protected virtual List<ITazuUnit> GetOrderedPlacers() =>
        [.. HeldUnits.OrderByDescending(unit => unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.GetInHolderSortCondition() ?? 0)];

    protected void ReorderScene() => (UnitInScene as AbsTazuScene)?.ReorderFromBegin();
}
