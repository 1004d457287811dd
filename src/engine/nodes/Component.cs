namespace QuorrinWorld.Engine;

/// <summary>Something attached to a node: a picture, a touch shape, a player, a piece of game.</summary>
public abstract class Component
{
    bool enabled = true;

    public Node Node { get; private set; } = null!;

    public bool IsDestroyed { get; private set; }

    /// <summary>Switches this one thing on and off, apart from its node.</summary>
    public bool Enabled
    {
        get => enabled;
        set { enabled = value; RefreshLive(); }
    }

    /// <summary>Enabled, on a node that is active in its tree.</summary>
    public bool IsLive { get; private set; }

    protected static World World => World.Current;

    /// <summary>It has just been attached.</summary>
    protected virtual void OnAdded() { }

    /// <summary>It works from now on. Register here what works only while it is live.</summary>
    protected virtual void OnLive() { }

    /// <summary>It rests: the opposite of <see cref="OnLive"/>, always called before the end.</summary>
    protected virtual void OnRest() { }

    protected virtual void OnDestroyed() { }

    /// <summary>Its node hangs under another one, with or without keeping its pose, or stands elsewhere among its brothers.</summary>
    protected internal virtual void OnFamilyChanged(bool keptPose) { }

    /// <summary>It is a copy, and <paramref name="twins"/> maps the nodes of the original to their copies.</summary>
    protected internal virtual void Relink(IReadOnlyDictionary<Node, Node> twins) { }

    /// <summary>Takes this one thing off its node, for good.</summary>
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

    /// <summary>A copy that is not attached yet. Fields are copied as they are; see <see cref="Relink"/> for those that point to nodes.</summary>
    protected internal virtual Component CopyFor(Node node)
    {
        var copy = (Component)MemberwiseClone();
        copy.Node = node;
        copy.IsLive = false;
        return copy;
    }
}
