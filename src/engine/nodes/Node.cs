using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// An element of the scene graph, with a name, a pose, children and components. World and interface share one graph: x grows to the
/// right, y upwards, 1 unit is 100 logical pixels, and angles are degrees counter-clockwise.
/// </summary>
public sealed class Node
{
    static int lastId;

    readonly World world = World.Current;
    readonly List<Node> children = [];
    readonly List<Component> components = [];

    Vector3 localPosition;
    Vector3 localScale = Vector3.One;
    float localAngle;
    Matrix3x2 toWorld;
    bool isStale = true;
    bool active = true;
    string? tag;

    public Node(string name, Node? parent = null)
    {
        Name = name;
        Parent = parent;
        Layer = parent?.Layer ?? Layer.Default;
        (parent?.children ?? world.Roots).Add(this);
        ActiveInTree = parent?.ActiveInTree ?? true;
    }

    public string Name { get; set; }

    /// <summary>Unique within a run.</summary>
    public int Id { get; } = ++lastId;

    /// <summary>Decides which camera draws the node.</summary>
    public Layer Layer { get; set; }

    public bool IsDestroyed { get; private set; }

    public Node? Parent { get; private set; }

    public ListView<Node> Children => new(children);

    public ListView<Component> Components => new(components);

    /// <summary>Marks one of the few nodes that are looked up from anywhere; see <see cref="World.FindTagged"/>.</summary>
    public string? Tag
    {
        get => tag;
        set
        {
            if (tag != null) world.Tagged.Remove(tag);
            tag = value;
            if (tag != null) world.Tagged[tag] = this;
        }
    }

    /// <summary>Index among the parent's children; a number past the end puts the node last.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            FamilyChanged(keptPose: true);
        }
    }

    List<Node> Siblings => Parent?.children ?? world.Roots;

    /// <summary>The clips' state for this node; null until a clip has moved the node.</summary>
    internal AnimatedNode? AnimatedNode { get; set; }

    // Activity

    /// <summary>An inactive node and its subtree are not drawn and take no touches, and their clips stand still.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDestroyed) return;
            active = value;
            RefreshActivity(Parent?.ActiveInTree ?? true);
        }
    }

    /// <summary>True when the node and all its ancestors are active.</summary>
    public bool ActiveInTree { get; private set; }

    void RefreshActivity(bool isParentActive)
    {
        var now = active && isParentActive && !IsDestroyed;
        if (now == ActiveInTree) return;
        ActiveInTree = now;
        for (var i = 0; i < components.Count; i++) components[i].RefreshLive();
        for (var i = 0; i < children.Count; i++) children[i].RefreshActivity(now);
    }

    // Pose

    public Vector3 LocalPosition
    {
        get => localPosition;
        set { localPosition = value; PoseChanged(); }
    }

    public float LocalAngle
    {
        get => localAngle;
        set { localAngle = value; PoseChanged(); }
    }

    /// <summary>A negative x or y mirrors.</summary>
    public Vector3 LocalScale
    {
        get => localScale;
        set { localScale = value; PoseChanged(); }
    }

    /// <summary>World position. z has no effect on drawing; it orders the hits of a ray.</summary>
    public Vector3 Position
    {
        get => new(ToWorld.Translation, WorldZ);
        set
        {
            if (Parent == null)
            {
                LocalPosition = value;
                return;
            }
            var flat = Parent.PointToLocal(value.AsVector2());
            LocalPosition = new Vector3(flat, (value.Z - Parent.Position.Z) / NotZero(Parent.Scale.Z));
        }
    }

    /// <summary>Nearly all nodes have a local z of 0, and then the scales above them needn't be multiplied out.</summary>
    float WorldZ => Parent == null ? localPosition.Z : Parent.WorldZ + (localPosition.Z == 0 ? 0 : localPosition.Z * Parent.Scale.Z);

    /// <summary>Angle in the world.</summary>
    public float Angle
    {
        get => Parent == null ? localAngle : Parent.Angle + (Parent.IsMirrored ? -localAngle : localAngle);
        set => LocalAngle = Parent == null ? value : (Parent.IsMirrored ? -1 : 1) * (value - Parent.Angle);
    }

    /// <summary>World scale: the product of the local scales up to the root.</summary>
    public Vector3 Scale
    {
        get => Parent == null ? localScale : Parent.Scale * localScale;
        set
        {
            var above = Parent?.Scale ?? Vector3.One;
            LocalScale = new Vector3(value.X / NotZero(above.X), value.Y / NotZero(above.Y), value.Z / NotZero(above.Z));
        }
    }

    /// <summary>True when the node and its ancestors mirror an odd number of times.</summary>
    public bool IsMirrored => (localScale.X * localScale.Y < 0) != (Parent?.IsMirrored ?? false);

    public Matrix3x2 ToWorld
    {
        get
        {
            if (isStale)
            {
                toWorld = Matrix3x2.CreateScale(localScale.X, localScale.Y)
                    * Matrix3x2.CreateRotation(float.DegreesToRadians(localAngle))
                    * Matrix3x2.CreateTranslation(localPosition.X, localPosition.Y);
                if (Parent != null) toWorld *= Parent.ToWorld;
                isStale = false;
            }
            return toWorld;
        }
    }

    /// <summary>Grows whenever the world pose may have changed, so that caches can check themselves.</summary>
    public int PoseVersion { get; private set; }

    public Vector2 PointToWorld(Vector2 local) => Vector2.Transform(local, ToWorld);

    public Vector2 PointToLocal(Vector2 inWorld) =>
        Matrix3x2.Invert(ToWorld, out var toLocal) ? Vector2.Transform(inWorld, toLocal) : Vector2.Zero;

    void PoseChanged()
    {
        if (isStale) return;    // the subtree is then stale too
        isStale = true;
        PoseVersion++;
        for (var i = 0; i < children.Count; i++) children[i].PoseChanged();
    }

    static float NotZero(float scale) => scale == 0 ? 1 : scale;

    // Hierarchy

    /// <summary>The node at a path such as "door/open" below this one, inactive ones too. An empty path is this node.</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);
            if (name.Length > 0) node = node.Child(name);
            if (node == null) return null;
        }
        return node;
    }

    Node? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
            if (name.SequenceEqual(child.Name)) return child;
        return null;
    }

    /// <summary>Makes the node the last child of another, or a root. The world pose is kept unless told otherwise.</summary>
    public void SetParent(Node? parent, bool keepPose = true)
    {
        if (IsDestroyed || parent == Parent) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new ArgumentException($"{Name} can't hang under its own part {parent!.Name}");

        var (position, angle, scale) = (Position, Angle, Scale);
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        if (keepPose) (Scale, Angle, Position) = (scale, angle, position);
        PoseChanged();
        RefreshActivity(parent?.ActiveInTree ?? true);
        FamilyChanged(keepPose);
    }

    void FamilyChanged(bool keptPose)
    {
        for (var i = 0; i < components.Count; i++) components[i].OnFamilyChanged(keptPose);
        world.Drawing.TreeChanged(this);
    }

    /// <summary>Sets the layer of the whole subtree.</summary>
    public void SetLayerBelow(Layer layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayerBelow(layer);
    }

    /// <summary>This node and its descendants, parents before children.</summary>
    public IEnumerable<Node> Subtree()
    {
        yield return this;
        for (var i = 0; i < children.Count; i++)
            foreach (var node in children[i].Subtree()) yield return node;
    }

    /// <summary>A deep copy of the subtree, with its components.</summary>
    public Node Clone(Node? parent = null)
    {
        var twins = new Dictionary<Node, Node>();
        var copy = CloneBare(parent, twins);
        foreach (var (original, twin) in twins)
            foreach (var component in original.components) twin.Attach(component.CopyFor(twin));
        foreach (var twin in twins.Values)
            foreach (var component in twin.components) component.Relink(twins);
        foreach (var (original, twin) in twins) original.AnimatedNode?.Relax(twin);
        return copy;
    }

    Node CloneBare(Node? parent, Dictionary<Node, Node> twins)
    {
        var copy = new Node(Name, parent)
        {
            Layer = Layer,
            localPosition = localPosition,
            localAngle = localAngle,
            localScale = localScale,
        };
        twins.Add(this, copy);
        foreach (var child in children) child.CloneBare(copy, twins);
        copy.Active = active;
        return copy;
    }

    /// <summary>Destroys the subtree at once, with its components, tweens and routines.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        Siblings.Remove(this);
        End();
    }

    void End()
    {
        IsDestroyed = true;
        ActiveInTree = false;
        Tag = null;
        foreach (var component in components.ToArray()) component.End();
        foreach (var child in children.ToArray()) child.End();
    }

    // Components

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        Attach(component);
        return component;
    }

    void Attach(Component component)
    {
        components.Add(component);
        component.Begin(this);
    }

    internal void Detach(Component component) => components.Remove(component);

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a type in the subtree, parents before children.</summary>
    public T? GetBelow<T>(bool inactiveToo = false) where T : class
    {
        if (!ActiveInTree && !inactiveToo) return null;
        if (Get<T>() is { } here) return here;
        foreach (var child in children)
            if (child.GetBelow<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>All components of a type in the subtree, parents before children.</summary>
    public List<T> GetAllBelow<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        Gather(found, inactiveToo);
        return found;
    }

    void Gather<T>(List<T> found, bool inactiveToo) where T : class
    {
        if (!ActiveInTree && !inactiveToo) return;
        foreach (var component in components)
            if (component is T one) found.Add(one);
        foreach (var child in children) child.Gather(found, inactiveToo);
    }

    /// <summary>The nearest component of a type on this node or an ancestor.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Starts a routine that ends with this node.</summary>
    public Routine Run(System.Collections.IEnumerator steps) => world.Routines.Start(steps, this);

    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";
}
