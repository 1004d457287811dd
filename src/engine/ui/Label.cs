using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Writing on a canvas.</summary>
public sealed class Label : Graphic
{
    public string Text { get; set; } = "";

    /// <summary>Height of a line in the canvas's pixels.</summary>
    public float Size { get; set; } = 40;

    /// <summary>Added between two characters of a line.</summary>
    public float Spacing { get; set; }

    public Alignment Alignment { get; set; } = Alignment.MiddleCenter;

    /// <summary>Lines that are wider than the rectangle go on in the next one.</summary>
    public bool Wraps { get; set; } = true;

    public override void Read(Settings settings)
    {
        base.Read(settings);
        Size = settings.Number("size", Size);
        Spacing = settings.Number("gap");
        Alignment = settings.Choice("align", Alignment);
    }

    protected internal override void Paint(DrawList list, in Matrix3x2 toWorld, Color color) { }
}
