namespace QuorrinWorld.Engine;

/// <summary>Comes before the order: everything of a later layer lies over everything of an earlier one.</summary>
public enum SortingLayer
{
    Default,

    /// <summary>Lies over the whole scene, also over what a finger carries.</summary>
    Shade,
    Light,
    TazuRoleUI,
}

/// <summary>Whether a renderer heeds the masks around it.</summary>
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

    /// <summary>Shared with others unless somebody gave it a copy of its own.</summary>
    public Material Material
    {
        get => material ??= DefaultMaterial;
        set => material = value;
    }

    /// <summary>Settings for this renderer alone; they leave the shared material as it is.</summary>
    public MaterialSettings Overrides => overrides ??= new MaterialSettings();

    /// <summary>Null when there are none, and then nothing interrupts the painting.</summary>
    internal MaterialSettings? OverridesInUse => overrides is { IsEmpty: false } ? overrides : null;

    protected virtual Material DefaultMaterial => Material.Sprite;

    /// <summary>What it covers in the world.</summary>
    public abstract Box Bounds { get; }

    /// <summary>World units for a logical pixel in this renderer's own places; a canvas counts in pixels and says 1.</summary>
    protected internal virtual float UnitsPerPixel => Picture.UnitsPerPixel;

    /// <summary>Adds what it looks like to the list. Called for each picture, so it must not allocate.</summary>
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

    /// <summary>Younger than all others: whoever takes it is drawn last among those of its order.</summary>
    internal static long NextAge() => ++lastAge;

    /// <summary>Who contains whom on one node: the higher one the lower.</summary>
    internal virtual int Shell => 0;

    /// <summary>The block that draws it, while it is live.</summary>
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
