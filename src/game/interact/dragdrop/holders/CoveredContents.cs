using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The units in a holder, however deeply nested, that are drawn in a special way until they leave.</summary>
sealed class CoveredContents : IDisposable
{
    readonly HashSet<int> curSubNodes = [];
    readonly int holder;
    readonly Action<Renderer> uncover;

    /// <param name="uncover">Gives a renderer of a unit that leaves its own look back.</param>
    public CoveredContents(TazuIndex holder, Action<Renderer> uncover)
    {
        (this.holder, this.uncover) = (holder.InsId, uncover);
        TazuBehaviourDecoratorBase.RollbackGraph.EdgeRemoved += OnGraphPathRemoved;
    }

    /// <summary>Contents that are drawn with the under-cover material; <see cref="UpdateAllSubNodesState"/> is their cover.</summary>
    public static CoveredContents InShade(TazuIndex holder) =>
        new(holder, renderer => SwapMaterial(renderer, TazuInteractUtils.Instance.MatUnderCover, TazuInteractUtils.Instance.MatOrigin));

    public void UpdateAllSubNodesState()
    {
        foreach (var unit in TazuBehaviourDecoratorBase.RollbackGraph.From(holder))
            Cover(unit, renderer => SwapMaterial(renderer, TazuInteractUtils.Instance.MatOrigin, TazuInteractUtils.Instance.MatUnderCover));
    }

    /// <summary>Changes the look of a held unit and of everything in it, such as what a character wears.</summary>
    public void Cover(int unit, Action<Renderer> cover)
    {
        curSubNodes.UnionWith(TazuInteractUtils.WithContents(unit));
        foreach (var renderer in RenderersOf(unit)) cover(renderer);
    }

    /// <summary>Called for every unit in the world that leaves a holder.</summary>
    void OnGraphPathRemoved(int from, int unit)
    {
        if (!curSubNodes.Contains(unit)) return;
        curSubNodes.ExceptWith(TazuInteractUtils.WithContents(unit));
        foreach (var renderer in RenderersOf(unit)) uncover(renderer);
    }

    static IEnumerable<Renderer> RenderersOf(int unit) =>
        TazuInteractUtils.WithContents(unit).SelectMany(insId => TazuInteractManager.Instance.UnitOf(insId)?.AllRenderers ?? []);

    static void SwapMaterial(Renderer renderer, Material from, Material to)
    {
        if (renderer.Material == from) renderer.Material = to;
    }

    public void Dispose() => TazuBehaviourDecoratorBase.RollbackGraph.EdgeRemoved -= OnGraphPathRemoved;
}
