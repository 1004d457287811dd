using System.Diagnostics.CodeAnalysis;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

// The containment graph and the tree of default places. Both are shared by all units, and keyed by instance numbers.
public abstract partial class TazuBehaviourDecoratorBase
{
    /// <summary>The containment graph: an edge from each holder to every unit that it holds. Not saved.</summary>
    public static DirectedGraph RollbackGraph => TazuInteractManager.Instance.RollbackGraph;

    /// <summary>The root of the tree of default places, to which a reset returns units.</summary>
    public static UnitRollbackData DefRollbackData
    {
        get => TazuInteractManager.Instance.DefRollbackData;
        set => TazuInteractManager.Instance.DefRollbackData = value;
    }

    /// <summary>The identity of the unit that holds this one; the default value when none does.</summary>
    protected TazuIndex HeldBy
    {
        get
        {
            TazuIndex.TryFindIndByInsId(RollbackGraph.SourceOf(UnitIndex.InsId) ?? 0, out var holder);
            return holder;
        }
    }

    /// <summary>Adds the edge from a holder to a held unit. An edge that would close a cycle is logged and left out.</summary>
    public static void AddPath(int origin, int target)
    {
        if (RollbackGraph.Leads(target, origin)) Log.Error($"unit {origin} can't hold {target}, which holds it");
        else RollbackGraph.AddEdge(origin, target);
    }

    public static void RemovePath(int origin, int target) => RollbackGraph.RemoveEdge(origin, target);

    public static void AddNode(int unit) => RollbackGraph.AddVertex(unit);

    public static void RemoveNode(int unit) => RollbackGraph.RemoveVertex(unit);

    /// <summary>The first unit that meets the condition, holders before their contents; 0 when none does.</summary>
    public static int FindNode(Func<int, bool> condition) => RollbackGraph.InOrder().FirstOrDefault(condition);

    /// <summary>One line for each edge, for debugging.</summary>
    public static string RollbackToString() => RollbackGraph.ToString();

    /// <summary>Searches a tree of default places for a unit's node.</summary>
    public static bool TryFindRollbackData(int insid, UnitRollbackData? node, [NotNullWhen(true)] out UnitRollbackData? data)
    {
        data = node?.Find(insid);
        return data != null;
    }
}
