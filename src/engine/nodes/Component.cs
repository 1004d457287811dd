namespace QuorrinWorld.Engine;

/// <summary>Base of everything that is attached to a node: pictures, touch shapes, clip players, game logic.</summary>
public abstract class Component
{
    bool enabled = true;

    public Node Node { get; private set; } = null!;

    public bool IsDestroyed { get; private set; }

    /// <summary>Switches this component on and off, independently of its node.</summary>
    public bool Enabled
    {
        get => enabled;
        set { enabled = value; RefreshLive(); }
    }

    /// <summary>True while the component is enabled and its node is active in the tree.</summary>
    public bool IsLive { get; private set; }

    protected static World World => World.Current;

    /// <summary>Called once, right after the component is attached.</summary>
    protected virtual void OnAdded() { }

    /// <summary>Called whenever the component becomes live. Register hooks here.</summary>
    protected virtual void OnLive() { }

    /// <summary>Called whenever the component stops being live, also before it is destroyed. Undo <see cref="OnLive"/> here.</summary>
    protected virtual void OnRest() { }

    protected virtual void OnDestroyed() { }

    /// <summary>Called when the node gets another parent or another sibling index.</summary>
    protected internal virtual void OnFamilyChanged(bool keptPose) { }

    /// <summary>Called on a copy, to redirect references: <paramref name="twins"/> maps the original nodes to their copies.</summary>
    protected internal virtual void Relink(IReadOnlyDictionary<Node, Node> twins) { }

    /// <summary>Detaches and destroys this component; the node stays.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        Node.Detach(this);
        End();
    }

    internal void Begin(Node node)
    {
        Node = node;
        OnAdded();
        RefreshLive();
    }

    internal void RefreshLive()
    {
        var now = enabled && !IsDestroyed && Node is { ActiveInTree: true };
        if (now == IsLive) return;
        IsLive = now;
        if (now) OnLive();
        else OnRest();
    }

    internal void End()
    {
        IsDestroyed = true;
        RefreshLive();
        OnDestroyed();
    }

    /// <summary>A shallow, unattached copy. Override to copy mutable fields; see <see cref="Relink"/> for references to nodes.</summary>
    protected internal virtual Component CopyFor(Node node)
    {
        var copy = (Component)MemberwiseClone();
        copy.Node = node;
        copy.IsLive = false;
        return copy;
    }
}
