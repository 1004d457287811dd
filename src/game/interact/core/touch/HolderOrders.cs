namespace QuorrinWorld.Interact;

/// <summary>
/// The key by which hits are sorted: the lowest draw order of a unit's outermost holder, of the next holder inwards, and
/// so on down to the unit itself.
/// </summary>
static class HolderOrders
{
    /// <summary>The higher draw order comes first, and a held unit before its holder.</summary>
    public static readonly IComparer<List<int>> FrontFirst = Comparer<List<int>>.Create((x, y) =>
        Extensions.ListLargerThan(x, y) ? -1 : Extensions.ListLargerThan(y, x) ? 1 : 0);

    public static List<int> Of(TazuIndex unit)
    {
        var chain = new List<int>();
        TazuInteractUtils.Instance.GetGraphRootNodes(unit.InsId, chain);
        for (var i = 0; i < chain.Count; i++) chain[i] = TazuInteractManager.Instance.UnitOf(chain[i])?.RenderOrder.OrderMin ?? 0;
        return chain;
    }
}
