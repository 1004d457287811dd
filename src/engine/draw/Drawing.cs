namespace QuorrinWorld.Engine;

/// <summary>Knows everything that is drawn, in order, and makes the list of quads for whoever paints it.</summary>
public sealed class Drawing
{
    internal void Add(Renderer renderer) { }
    internal void Remove(Renderer renderer) { }
    internal void OrderChanged(Renderer renderer) { }

    /// <summary>A node has another parent or another place among its brothers.</summary>
    internal void TreeChanged(Node node) { }
}
