using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An aquarium, a glass case: all contents, however deeply nested, are drawn with the under-cover material.</summary>
public class TazuHolderAreaDropperUnderCover : TazuHolderAreaDropper
{
    readonly HashSet<int> curSubNodes = [];

    public TazuHolderAreaDropperUnderCover(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        RollbackGraph.EdgeRemoved += OnGraphPathRemoved;
        AtEnd(() => RollbackGraph.EdgeRemoved -= OnGraphPathRemoved);
    }

    static TazuInteractUtils Utils => TazuInteractUtils.Instance;

    public override Node? SetPlacerOnHolder(
        TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        var holdRoot = base.SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder, ifImmediately);
        if (holdRoot != null) UpdateAllSubNodesState();
        return holdRoot;
    }

    protected override void OnSceneLoadedExtraHandle() => UpdateAllSubNodesState();

    protected void UpdateAllSubNodesState()
    {
        curSubNodes.Clear();
        curSubNodes.UnionWith(TazuInteractUtils.WithContents(UnitIndex.InsId).Skip(1));
        foreach (var insId in curSubNodes) UpdateSubNodeState(insId);
    }

    /// <summary>Called for every unit in the world that leaves a holder; uncovers the unit if it was under this cover.</summary>
    void OnGraphPathRemoved(int holder, int unit)
    {
        if (!curSubNodes.Contains(unit)) return;
        foreach (var insId in TazuInteractUtils.WithContents(unit))
        {
            curSubNodes.Remove(insId);
            ResetSubNodeState(insId);
        }
    }

    static void UpdateSubNodeState(int insId) => SwapMaterial(insId, Utils.MatOrigin, Utils.MatUnderCover);

    static void ResetSubNodeState(int insId) => SwapMaterial(insId, Utils.MatUnderCover, Utils.MatOrigin);

    static void SwapMaterial(int insId, Material from, Material to)
    {
        foreach (var renderer in TazuInteractManager.Instance.UnitOf(insId)?.AllRenderers ?? [])
            if (renderer.Material == from) renderer.Material = to;
    }
}

public class AreaDropperUnderCoverHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
