using System.Text;

namespace QuorrinWorld.Interact;

/// <summary>A directed graph of integers. Vertices and edges are enumerated in insertion order.</summary>
public sealed class DirectedGraph
{
    readonly OrderedDictionary<int, List<int>> targets = [];
    readonly Dictionary<int, List<int>> sources = [];

    /// <summary>Raised with the source and the target of an edge that has been added.</summary>
    public event Action<int, int>? EdgeAdded;

    /// <summary>Raised with the source and the target of an edge that has been removed.</summary>
    public event Action<int, int>? EdgeRemoved;

    public IReadOnlyCollection<int> Vertices => targets.Keys;

    public bool Contains(int vertex) => targets.ContainsKey(vertex);

    public bool Contains(int source, int target) => From(source).Contains(target);

    /// <summary>The targets of a vertex's edges.</summary>
    public IReadOnlyList<int> From(int source) => targets.GetValueOrDefault(source) ?? [];

    /// <summary>The source of the edge into a vertex; of several sources, the one that was added to the graph first.</summary>
    public int? SourceOf(int target) => sources.GetValueOrDefault(target) switch
    {
        null or [] => null,
        [var only] => only,
        var several => several.MinBy(targets.IndexOf),
    };

    public void AddVertex(int vertex)
    {
        if (targets.TryAdd(vertex, [])) sources.Add(vertex, []);
    }

    /// <summary>Whether there is a path from one vertex to another. Every vertex leads to itself.</summary>
    public bool Leads(int source, int target) => source == target || From(source).Any(next => Leads(next, target));

    /// <summary>Adds the edge and its two vertices, as far as they are missing.</summary>
    public void AddEdge(int source, int target)
    {
        AddVertex(source);
        AddVertex(target);
        if (targets[source].Contains(target)) return;
        targets[source].Add(target);
        sources[target].Add(source);
        EdgeAdded?.Invoke(source, target);
    }

    public void RemoveEdge(int source, int target)
    {
        if (!targets.TryGetValue(source, out var from) || !from.Remove(target)) return;
        sources[target].Remove(source);
        EdgeRemoved?.Invoke(source, target);
    }

    public void RemoveVertex(int vertex)
    {
        if (!Contains(vertex)) return;
        foreach (var target in targets[vertex].ToArray()) RemoveEdge(vertex, target);
        foreach (var source in sources[vertex].ToArray()) RemoveEdge(source, vertex);
        targets.Remove(vertex);
        sources.Remove(vertex);
    }

    public void Clear()
    {
        foreach (var vertex in targets.Keys.ToArray()) RemoveVertex(vertex);
    }

    /// <summary>All vertices in topological order.</summary>
    public IEnumerable<int> InOrder()
    {
        var open = targets.Keys.ToDictionary(vertex => vertex, vertex => sources[vertex].Count);
        var ready = new Queue<int>(targets.Keys.Where(vertex => open[vertex] == 0));
        while (ready.TryDequeue(out var vertex))
        {
            yield return vertex;
            foreach (var target in targets[vertex])
                if (--open[target] == 0) ready.Enqueue(target);
        }
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var source in InOrder())
            foreach (var target in From(source)) text.Append(source).Append(" -> ").Append(target).AppendLine();
        return text.ToString();
    }
}
