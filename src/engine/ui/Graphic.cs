namespace QuorrinWorld.Engine;

/// <summary>Something written on a canvas: it fills its node's rectangle and may take touches there.</summary>
public abstract class Graphic : Component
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
}

/// <summary>Takes touches and draws nothing.</summary>
public sealed class EmptyGraphic : Graphic;
