using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Base of what a canvas draws. A graphic fills its node's rectangle and may take touches there.</summary>
public abstract class Graphic : Component, IConfigurable
{
    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Whether touches hit this graphic instead of what lies behind.</summary>
    public bool TakesTouches { get; set; } = true;

    public Material Material { get; set; } = Material.Sprite;

    public virtual void Read(Settings settings)
    {
        Color = settings.Color("color", Color);
        if (settings.Has("through")) TakesTouches = false;
    }

    /// <summary>Adds the graphic's quads. The colour includes the alpha of the enclosing groups.</summary>
    protected internal abstract void Paint(DrawList list, in Matrix3x2 toWorld, Color color);

    /// <summary>Tells the layout that the preferred size has changed.</summary>
    protected void WishChanged() => Node?.Get<RectTransform>()?.WishChanged();
}

/// <summary>Takes touches and draws nothing.</summary>
public sealed class EmptyGraphic : Graphic
{
    protected internal override void Paint(DrawList list, in Matrix3x2 toWorld, Color color) { }
}
