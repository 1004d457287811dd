namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractUtils
{
    static DirectedGraph Held => TazuBehaviourDecoratorBase.RollbackGraph;

    /// <summary>The instance numbers of a unit and of everything in it, each holder before its contents.</summary>
    public static List<int> WithContents(int unit)
    {
        var units = new List<int>();
        Instance.GetGraphSubNodes(unit, units);
        return units;
    }

    /// <summary>Appends a unit and everything in it to a list, each holder before its contents.</summary>
    public void GetGraphSubNodes(int startnode, List<int> list) => GetGraphSubNodes(Held, startnode, list);

    /// <inheritdoc cref="GetGraphSubNodes(int, List{int})"/>
    public void GetGraphSubNodes(DirectedGraph graph, int startnode, List<int> list)
    {
        if (graph.Contains(startnode) || !list.Contains(startnode)) list.Add(startnode);
        foreach (var held in graph.From(startnode)) GetGraphSubNodes(graph, held, list);
    }

    /// <summary>Puts a unit and its holders at the front of a list, outermost first.</summary>
    public void GetGraphRootNodes(int startnode, List<int> list)
    {
        if (!list.Contains(startnode)) list.Insert(0, startnode);
        while (Held.SourceOf(list[0]) is { } holder && !list.Contains(holder)) list.Insert(0, holder);
    }

    /// <summary>A unit's direct holder; null when it has none.</summary>
    public int? GetRootNode(DirectedGraph graph, int startnode) => graph.SourceOf(startnode);

    /// <summary>Whether a unit or anything that it holds passes a test.</summary>
    public bool TraversePlacerNodes(int startNode, Func<int, bool> condition)
    {
        if (condition(startNode)) return true;
        foreach (var held in Held.From(startNode))
            if (TraversePlacerNodes(held, condition)) return true;
        return false;
    }
}
