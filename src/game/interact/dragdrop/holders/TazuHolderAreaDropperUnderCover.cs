using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An aquarium, a glass case: everything in it, and in what lies in it, looks as if it were behind glass.</summary>
public class TazuHolderAreaDropperUnderCover : TazuHolderAreaDropper
{
    readonly HashSet<int> curSubNodes = [];

    public TazuHolderAreaDropperUnderCover(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        RollbackGraph.EdgeRemoved += OnGraphPathRemoved;
        AtEnd(() => RollbackGraph.EdgeRemoved -= OnGraphPathRemoved);
    }

    static TazuInteractUtils Utils => TazuInteractUtils.Instance;

    public override Node? SetPlacerOnHolder(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        var area = base.SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder, ifImmediately);
        if (area != null) UpdateAllSubNodesState();
        return area;
    }

    protected override void OnSceneLoadedExtraHandle() => UpdateAllSubNodesState();

    void UpdateAllSubNodesState()
    {
        curSubNodes.Clear();
        foreach (var insId in TazuInteractUtils.WithContents(UnitIndex.InsId).Skip(1))
        {
            curSubNodes.Add(insId);
            Change(insId, Utils.MatOrigin, Utils.MatUnderCover);
        }
    }

    /// <summary>Somebody has let go of somebody; here it matters when that was under the cover.</summary>
    void OnGraphPathRemoved(int holder, int unit)
    {
        if (!curSubNodes.Contains(unit)) return;
        foreach (var insId in TazuInteractUtils.WithContents(unit))
        {
            curSubNodes.Remove(insId);
            Change(insId, Utils.MatUnderCover, Utils.MatOrigin);
        }
    }

    static void Change(int insId, Material from, Material to)
    {
        foreach (var renderer in TazuInteractManager.Instance.UnitOf(insId)?.AllRenderers ?? [])
            if (renderer.Material == from) renderer.Material = to;
    }
}

public class AreaDropperUnderCoverHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
