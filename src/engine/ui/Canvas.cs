using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Which side of the reference resolution the canvas keeps when the screen has another shape.</summary>
public enum CanvasMatch
{
    Width,
    Height,
}

/// <summary>
/// A sheet of the interface that fills its camera's picture. What is written on it is drawn in the order of the tree,
/// as one block, at the canvas's own sorting layer and order.
/// </summary>
public sealed class Canvas : Renderer
{
    public Vector2 ReferenceResolution { get; set; } = new(Screen.StandardWidth, Screen.StandardHeight);

    public CanvasMatch Match { get; set; }

    /// <summary>On a canvas below another: it is a block of its own instead of a part of the one above.</summary>
    public bool OverridesSorting { get; set; }

    public override Box Bounds => throw new NotImplementedException();

    protected internal override float UnitsPerPixel => 1;

    protected internal override void Paint(DrawList list) => throw new NotImplementedException();
}
