using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the behaviours by which a unit holds others.</summary>
public abstract class TazuHolderDecorator(ITazuUnit inner, int behaviourId) : TazuBehaviourDecoratorBase(inner, behaviourId)
{
    public tazuHolderBehaviourItem HolderBehaviourCfg { get; } = DataManager.Instance.GetTazuHolderBehaviourItemByID(behaviourId) ?? new();

    /// <summary>What it holds, and in which of its areas.</summary>
    public OrderedDictionary<TazuIndex, int> ContainedUnits { get; } = [];

    /// <summary>The node of each area, under which held units hang.</summary>
    public OrderedDictionary<int, Node> UsedHoldRootDict { get; } = [];

    /// <summary>The places of what belongs into it.</summary>
    public UnitRollbackData? DefaultRollbackDict { get; set; }

    /// <summary>True while it takes back what it held when it was saved.</summary>
    public bool ifLoadDirtyState { get; set; }

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Holder;

    /// <summary>Takes a unit into one of its areas, and answers the area's node.</summary>
    public abstract Node? SetPlacerOnHolder(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately);

    /// <summary>Forgets who holds whom and what belongs where.</summary>
    public static void ResetAll()
    {
        DefRollbackData = new UnitRollbackData { insId = UnitRollbackData.RootId };
        RollbackGraph.Clear();
    }

    /// <summary>Once, when the world is put up.</summary>
    public static void InitHandle() { }

    /// <summary>Everything that flies back to its place arrives at once.</summary>
    public static void ForceCompleteRBTasks() { }
}
