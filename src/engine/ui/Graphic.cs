using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Something written on a canvas: it fills its node's rectangle and may take touches there.</summary>
public abstract class Graphic : Component, IConfigurable
{
    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>A finger finds it; what lies behind it is covered.</summary>
    public bool TakesTouches { get; set; } = true;

    public Material Material { get; set; } = Material.Sprite;

    public virtual void Read(Settings settings)
    {
        Color = settings.Color("color", Color);
        if (settings.Has("through")) TakesTouches = false;
    }

    /// <summary>Adds what it looks like; the colour has faded with the groups around it.</summary>
    protected internal abstract void Paint(DrawList list, in Matrix3x2 toWorld, Color color);

    /// <summary>What it shows would like another size now.</summary>
    protected void WishChanged() => Node?.Get<RectTransform>()?.WishChanged();
}

/// <summary>Takes touches and draws nothing.</summary>
public sealed class EmptyGraphic : Graphic
{
    protected internal override void Paint(DrawList list, in Matrix3x2 toWorld, Color color) { }
}
