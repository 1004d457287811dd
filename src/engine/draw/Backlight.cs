using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// The rim of light around silhouettes that stand before a bright screen. It is drawn at its own place in the draw order, so put it
/// right behind them.
/// </summary>
public sealed class Backlight : Renderer
{
    const float Wide = 0.06f;

    /// <summary>How far the light reaches around the figure. Below it nothing shines.</summary>
    static readonly Vector2[] Sides = [new(-Wide, Wide / 2), new(Wide, Wide / 2), new(0, Wide)];

    static readonly Color Screenlight = new(0.95f, 0.97f, 1);

    /// <summary>The parts of the silhouettes.</summary>
    public List<Renderer> Figures { get; private set; } = [];

    public override Box Bounds => default;

    protected internal override void Paint(DrawList list)
    {
        foreach (var part in Figures)
            if (part is Sprite { IsLive: true } && list.Sees(part.Node.Layer))
                foreach (var side in Sides) list.AddLit(part, side, Screenlight);
    }

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Backlight)base.CopyFor(node);
        copy.Figures = [];
        return copy;
    }
}
