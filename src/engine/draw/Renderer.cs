namespace QuorrinWorld.Engine;

/// <summary>The first key of the draw order: a later layer is drawn over all earlier ones.</summary>
public enum SortingLayer
{
    Default,

    /// <summary>Lies over the whole scene, also over what a finger carries.</summary>
    Shade,
    Light,
    TazuRoleUI,
}

/// <summary>Whether masks apply to a renderer.</summary>
public enum MaskInteraction
{
    None,
    VisibleInside,
}

/// <summary>
/// Something that is drawn. Within a camera's picture, and within a group, things are drawn by sorting layer, then by
/// order, then by age.
/// </summary>
/// <remarks>
/// A renderer may paint as many quads as it likes when its turn comes. A canvas, for example, is one renderer that
/// paints all its graphics in the order of their nodes, while sprites that hang below it are renderers of their own.
/// </remarks>
public abstract class Renderer : Component, IConfigurable
{
    public const int HighestOrder = 32767;

    static long lastAge;

    Block? home;
    Rank rank;
    Material? material;
    MaterialSettings? overrides;

    public SortingLayer SortingLayer
    {
        get => rank.Layer;
        set => MoveTo(rank with { Layer = value });
    }

    public int Order
    {
        get => rank.Order;
        set => MoveTo(rank with { Order = value });
    }

    public MaskInteraction MaskInteraction { get; set; }

    /// <summary>Shared between renderers, unless it was replaced by a copy.</summary>
    public Material Material
    {
        get => material ??= DefaultMaterial;
        set => material = value;
    }

    /// <summary>Settings for this renderer alone; they leave the shared material as it is.</summary>
    public MaterialSettings Overrides => overrides ??= new MaterialSettings();

    /// <summary>The overrides; null when there are none.</summary>
    internal MaterialSettings? OverridesInUse => overrides is { IsEmpty: false } ? overrides : null;

    protected virtual Material DefaultMaterial => Material.Sprite;

    /// <summary>The renderer's bounds in world space.</summary>
    public abstract Box Bounds { get; }

    /// <summary>The renderer's own units for a logical pixel; a canvas counts in pixels and returns 1.</summary>
    protected internal virtual float UnitsPerPixel => Picture.UnitsPerPixel;

    /// <summary>Adds the renderer's quads to the list. Called for each frame, so it must not allocate.</summary>
    protected internal abstract void Paint(DrawList list);

    /// <summary>In content: order=, sorting=TazuRoleUI, and "inside" for what masks cut.</summary>
    public virtual void Read(Settings settings)
    {
        Order = settings.Int("order");
        SortingLayer = settings.Choice("sorting", SortingLayer.Default);
        MaskInteraction = settings.Has("inside") ? MaskInteraction.VisibleInside : MaskInteraction.None;
    }

    internal Rank Rank
    {
        get => rank;
        set => MoveTo(value);
    }

    /// <summary>A new age, which is drawn last among renderers of equal order.</summary>
    internal static long NextAge() => ++lastAge;

    /// <summary>Nesting among the renderers of one node: one with a higher value contains those with a lower.</summary>
    internal virtual int Shell => 0;

    /// <summary>The block that draws this renderer, while the renderer is live.</summary>
    internal Block? Home
    {
        get => home;
        set
        {
            if (home == value) return;
            home?.Remove(this);
            home = value;
            home?.Add(this);
        }
    }

    void MoveTo(Rank newRank)
    {
        if (newRank == rank) return;
        home?.Remove(this);
        rank = newRank;
        home?.Add(this);
    }

    protected override void OnAdded() => MoveTo(rank with { Age = NextAge() });

    protected override void OnLive() => World.Drawing.Add(this);

    protected override void OnRest() => World.Drawing.Remove(this);

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Renderer)base.CopyFor(node);
        copy.home = null;
        copy.overrides = overrides?.Copy();
        return copy;
    }
}
