namespace QuorrinWorld.Engine;

/// <summary>Knows everything that is drawn, in order, and makes the list of quads for whoever paints it.</summary>
public sealed class Drawing
{
    readonly Block all = new();
    readonly List<Camera> cameras = [];

    /// <summary>The live cameras, in the order in which they draw.</summary>
    public IReadOnlyList<Camera> Cameras => cameras;

    /// <summary>All that shine.</summary>
    internal List<Light> Lights { get; } = [];

    public LivePictures LivePictures { get; } = new();

    public Brushes Brushes { get; }

    public Drawing() => Brushes = new Brushes(LivePictures);

    /// <summary>What a camera sees now. There is one list for each: the next call fills it anew.</summary>
    public DrawList Show(Camera camera)
    {
        camera.Seen.Begin(camera);
        all.Paint(camera.Seen);
        camera.Seen.End();
        return camera.Seen;
    }

    internal void Add(Camera camera)
    {
        cameras.Add(camera);
        SortCameras();
    }

    internal void Remove(Camera camera) => cameras.Remove(camera);

    internal void SortCameras()
    {
        var sorted = cameras.OrderBy(camera => camera.Depth).ToArray();
        cameras.Clear();
        cameras.AddRange(sorted);
    }

    internal void Add(Renderer renderer)
    {
        renderer.Home = HomeOf(renderer);
        if (renderer is SortingGroup group) Rehome(group.Node, evenInGroup: true);
    }

    internal void Remove(Renderer renderer)
    {
        renderer.Home = null;
        // When the whole node rests, so will everything below it: no need to move that first.
        if (renderer is SortingGroup group && group.Node.ActiveInTree) Rehome(group.Node, evenInGroup: true);
    }

    /// <summary>A node has another parent or another place among its brothers.</summary>
    internal void TreeChanged(Node node) => Rehome(node);

    void Rehome(Node node, bool evenInGroup = false)
    {
        if (!node.ActiveInTree) return;
        var isGroup = false;
        foreach (var component in node.Components)
        {
            if (component is not Renderer { IsLive: true } renderer) continue;
            renderer.Home = HomeOf(renderer);
            isGroup |= renderer is SortingGroup;
        }
        if (isGroup && !evenInGroup) return;
        foreach (var child in node.Children) Rehome(child);
    }

    /// <summary>
    /// The inside of the nearest group around it, which may be on its own node. Asked whenever something changes its
    /// looks, so it must not allocate, as an enumerator would.
    /// </summary>
    Block HomeOf(Renderer renderer)
    {
        if (renderer is Light) return all;    // it shines out of every group
        var depth = renderer.Shell;
        for (var node = renderer.Node; node != null; node = node.Parent)
        {
            SortingGroup? nearest = null;
            for (var i = 0; i < node.Components.Count; i++)
                if (node.Components[i] is SortingGroup { IsLive: true } group && group.Shell > depth && !(nearest?.Shell <= group.Shell)) nearest = group;
            if (nearest != null) return nearest.Inside;
            depth = 0;
        }
        return all;
    }
}
