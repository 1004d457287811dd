using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>How a scrolled content behaves at its ends.</summary>
public enum ScrollMovement
{
    Free,
    Elastic,
    Clamped,
}

/// <summary>A window onto a larger content that a finger pushes about.</summary>
public class ScrollView : Component, IPointerListener
{
    /// <summary>Told the new normalised position when the content has moved.</summary>
    public event Action<Vector2>? Changed;

    /// <summary>What is scrolled. Another one may take its place at any time.</summary>
    public RectTransform? Content { get; set; }

    /// <summary>What the content is seen through: the child "Viewport", or the view's own rectangle.</summary>
    public RectTransform Viewport { get; set; } = null!;

    public bool Horizontal { get; set; } = true;
    public bool Vertical { get; set; } = true;

    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    /// <summary>The content glides on when the finger lets go.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>Pixels of the canvas a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>0,0 shows the content's lower left corner, 1,1 the upper right one.</summary>
    public Vector2 NormalizedPosition { get; set; }

    /// <summary>For those who take a drag themselves and pass it on.</summary>
    public void BeginDrag(PointerEvent pointer) => throw new NotImplementedException();
    public void Drag(PointerEvent pointer) => throw new NotImplementedException();
    public void EndDrag(PointerEvent pointer) => throw new NotImplementedException();

    public bool OnPointer(PointerPhase phase, PointerEvent pointer) => throw new NotImplementedException();
}
