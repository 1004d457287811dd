namespace QuorrinWorld.Engine;

/// <summary>Keeps all live renderers in draw order, and fills the cameras' draw lists.</summary>
public sealed class Drawing
{
    readonly Block all = new();
    readonly List<Camera> cameras = [];

    /// <summary>The live cameras, in the order in which they draw.</summary>
    public IReadOnlyList<Camera> Cameras => cameras;

    /// <summary>The live lights.</summary>
    internal List<Light> Lights { get; } = [];

    public LivePictures LivePictures { get; } = new();

    public Brushes Brushes { get; }

    public Drawing() => Brushes = new Brushes(LivePictures);

    /// <summary>Refills a camera's draw list and returns it.</summary>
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
        // When the node itself is deactivated, so are its children, and they needn't be moved out of the group first
        if (renderer is SortingGroup group && group.Node.ActiveInTree) Rehome(group.Node, evenInGroup: true);
    }

    /// <summary>Called when a node's parent or sibling index has changed.</summary>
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
    /// The block of the nearest sorting group, which may be on the renderer's own node. Called often, so it must not allocate.
    /// </summary>
    Block HomeOf(Renderer renderer)
    {
        if (renderer is Light) return all;    // it shines out of every group
        var depth = renderer.Shell;
        for (var node = renderer.Node; node != null; node = node.Parent)
        {
            SortingGroup? nearest = null;
            for (var i = 0; i < node.Components.Count; i++)
            {
                if (node.Components[i] is not SortingGroup { IsLive: true } group || group.Shell <= depth) continue;
                if (nearest == null || group.Shell < nearest.Shell) nearest = group;
            }
            if (nearest != null) return nearest.Inside;
            depth = 0;
        }
        return all;
    }
}
