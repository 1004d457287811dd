using System.Numerics;

namespace QuorrinWorld.Engine;

public enum PointerPhase
{
    Down,
    Up,
    Click,
    BeginDrag,
    Drag,
    EndDrag,
}

/// <summary>What a finger does to an element of the interface.</summary>
public sealed class PointerEvent
{
    public int FingerIndex { get; init; }
    public Vector2 ScreenPosition { get; set; }
    public Vector2 PressPosition { get; init; }
    public Vector2 Delta { get; set; }

    /// <summary>The frontmost element under the finger when it came down.</summary>
    public Node? Pressed { get; init; }
}

/// <summary>A component that wants to hear of pointers on its node; what it doesn't take goes on to its parents.</summary>
public interface IPointerListener
{
    /// <summary>True when it has taken the event.</summary>
    bool OnPointer(PointerPhase phase, PointerEvent pointer);
}

/// <summary>Brings fingers to the elements of the interface under them.</summary>
public sealed class Pointers
{
    /// <summary>A finger comes down. True when the interface has it; then its moves and its release belong here too.</summary>
    internal bool Press(int finger, Vector2 screenPosition) => false;

    internal void Move(int finger, Vector2 screenPosition) { }

    internal void Release(int finger, Vector2 screenPosition) { }

    /// <summary>All elements that take touches under a point of the screen, from front to back.</summary>
    public List<Node> Under(Vector2 screenPosition) => throw new NotImplementedException();

    /// <summary>Gives an event to a node and, if nothing there takes it, to its parents.</summary>
    public bool Send(Node node, PointerPhase phase, PointerEvent pointer) => throw new NotImplementedException();
}
