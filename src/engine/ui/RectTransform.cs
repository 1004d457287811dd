using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// A rectangle of the interface: it hangs at anchors of its parent's rectangle and sets its node's place from them.
/// Sizes are in the canvas's pixels.
/// </summary>
public sealed class RectTransform : Component
{
    /// <summary>The two corners that it hangs at, as parts of the parent's rectangle: 0,0 is the lower left.</summary>
    public Vector2 AnchorMin { get; set; } = new(0.5f);
    public Vector2 AnchorMax { get; set; } = new(0.5f);

    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get; set; }

    /// <summary>The size, or, where the anchors lie apart, how much larger it is than the room between them.</summary>
    public Vector2 SizeDelta { get; set; }

    /// <summary>The rectangle around the pivot, worked out.</summary>
    public Box Rect => throw new NotImplementedException();
}
