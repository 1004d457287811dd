namespace QuorrinWorld.Engine;

/// <summary>Comes before the order: everything of a later layer lies over everything of an earlier one.</summary>
public enum SortingLayer
{
    Default,
    TazuRoleUI,
}

/// <summary>
/// Something that is drawn. Within a camera's picture, and within a group, things are drawn by sorting layer, then by
/// order, then by age.
/// </summary>
public abstract class Renderer : Component
{
    public const int HighestOrder = 32767;

    SortingLayer sortingLayer;
    int order;
    Material? material;
    MaterialSettings? overrides;

    public SortingLayer SortingLayer
    {
        get => sortingLayer;
        set { sortingLayer = value; World.Drawing.OrderChanged(this); }
    }

    public int Order
    {
        get => order;
        set
        {
            if (order == value) return;
            order = value;
            World.Drawing.OrderChanged(this);
        }
    }

    /// <summary>Shared with others unless somebody gave it a copy of its own.</summary>
    public Material Material
    {
        get => material ??= DefaultMaterial;
        set => material = value;
    }

    /// <summary>Settings for this renderer alone; they leave the shared material as it is.</summary>
    public MaterialSettings Overrides => overrides ??= new MaterialSettings();

    internal bool HasOverrides => overrides is { IsEmpty: false };

    protected virtual Material DefaultMaterial => Material.Sprite;

    /// <summary>What it covers in the world.</summary>
    public abstract Box Bounds { get; }

    protected override void OnLive() => World.Drawing.Add(this);

    protected override void OnRest() => World.Drawing.Remove(this);
}
