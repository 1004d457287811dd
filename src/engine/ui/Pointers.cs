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

/// <summary>The data of a pointer event. The same object serves all events of a touch.</summary>
public sealed class PointerEvent
{
    public int FingerIndex { get; init; }

    /// <summary>In logical pixels, 0,0 at the lower left.</summary>
    public Vector2 ScreenPosition { get; set; }

    /// <summary>The movement since the last drag event; at the beginning of a drag, since the press.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>The finger has gone too far for a tap.</summary>
    public bool HasDragged { get; internal set; }

    /// <summary>The frontmost element under the finger when it came down.</summary>
    public Node? Pressed { get; init; }
}

/// <summary>A component that receives pointer events on its node. Events that no listener takes bubble up to the parent.</summary>
public interface IPointerListener
{
    /// <summary>Returns true to take the event.</summary>
    bool OnPointer(PointerPhase phase, PointerEvent pointer);

    /// <summary>The finger that pressed the node has slid off it, or has come back. Not called for a drag.</summary>
    void OnSlide(bool isOver) { }
}

/// <summary>
/// Dispatches each finger's events to the interface elements under it. The node that takes a press gets the release, and the node that
/// takes the beginning of a drag gets the whole drag, wherever that node has moved meanwhile.
/// </summary>
public sealed class Pointers
{
    readonly List<Canvas> canvases = [];
    readonly List<Touch> touches = [];

    /// <summary>A finger has come down anywhere on the screen. Raised before any element hears of it.</summary>
    public event Action<Vector2>? Pressed;

    internal void Add(Canvas canvas) => canvases.Add(canvas);

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    /// <summary>All elements that take touches under a point of the screen, from front to back.</summary>
    public List<Node> Under(Vector2 screenPosition)
    {
        var found = new List<Node>();
        var blocks = canvases.Where(canvas => canvas.IsBlock).OrderBy(canvas => canvas.Camera?.Depth).ThenBy(canvas => canvas.Rank);
        foreach (var canvas in blocks)
            if (canvas.Camera is { } eye) canvas.GatherUnder(eye.ScreenToWorld(screenPosition).AsVector2(), found);
        found.Reverse();
        return found;
    }

    /// <summary>Dispatches an event to a node, bubbling up to its parents. True when a listener took the event.</summary>
    public bool Send(Node node, PointerPhase phase, PointerEvent pointer) => TakerOf(node, phase, pointer) != null;

    /// <summary>Handles a press. True when the press hit the interface; the finger's moves and release then go here too.</summary>
    internal bool Press(int finger, Vector2 screenPosition)
    {
        Pressed?.Invoke(screenPosition);
        if (Under(screenPosition) is not [var front, ..]) return false;
        var pointer = new PointerEvent
        {
            FingerIndex = finger,
            ScreenPosition = screenPosition,
            Pressed = front,
        };
        var touch = new Touch(pointer);
        touches.Add(touch);
        touch.Holder = TakerOf(front, PointerPhase.Down, pointer);
        return true;
    }

    internal void Move(int finger, Vector2 screenPosition)
    {
        if (Find(finger) is not { } touch) return;
        if (touch is { Holder: { IsDestroyed: false } held, IsLetGo: false, Dragged: null }) Slide(touch, held, screenPosition);
        if (!touch.MoveTo(screenPosition)) return;
        if (!touch.Pointer.HasDragged)
        {
            touch.Pointer.HasDragged = true;
            touch.Dragged = TakerOf(touch.Pointer.Pressed!, PointerPhase.BeginDrag, touch.Pointer);
            if (touch.Dragged != null && touch.Holder != null && touch.Holder != touch.Dragged) LetGo(touch);
        }
        if (touch.Dragged != null) Tell(touch.Dragged, PointerPhase.Drag, touch.Pointer);
    }

    internal void Release(int finger, Vector2 screenPosition)
    {
        Move(finger, screenPosition);
        if (Find(finger) is not { } touch) return;
        touches.Remove(touch);
        touch.End(screenPosition);
        var mayClick = !touch.IsLetGo;
        LetGo(touch);
        if (mayClick && ClickedAt(screenPosition, touch) is { } clicked)
        {
            // A click after a drag goes only to the node that took the drag, which can tell it from a tap
            if (touch.Dragged == null) TakerOf(clicked, PointerPhase.Click, touch.Pointer);
            else if (IsWithin(clicked, touch.Dragged)) Tell(touch.Dragged, PointerPhase.Click, touch.Pointer);
        }
        if (touch.Dragged != null) Tell(touch.Dragged, PointerPhase.EndDrag, touch.Pointer);
    }

    /// <summary>
    /// The target of a click: the innermost element that contains both the press and the release. Null when the finger has slid off the
    /// node that took the press.
    /// </summary>
    Node? ClickedAt(Vector2 screenPosition, Touch touch)
    {
        if (touch.Pointer.Pressed is not { IsDestroyed: false } pressed || Under(screenPosition) is not [var front, ..]) return null;
        var common = front;
        while (common != null && !IsWithin(pressed, common)) common = common.Parent;
        return common != null && (touch.Holder == null || IsWithin(common, touch.Holder)) ? common : null;
    }

    void Slide(Touch touch, Node held, Vector2 screenPosition)
    {
        var isOver = Under(screenPosition) is [var front, ..] && IsWithin(front, held);
        if (isOver == touch.IsOverHolder) return;
        touch.IsOverHolder = isOver;
        foreach (var listener in held.Components.OfType<IPointerListener>()) listener.OnSlide(isOver);
    }

    static void LetGo(Touch touch)
    {
        if (touch.IsLetGo) return;
        touch.IsLetGo = true;
        if (touch.Holder != null) Tell(touch.Holder, PointerPhase.Up, touch.Pointer);
        else TakerOf(touch.Pointer.Pressed!, PointerPhase.Up, touch.Pointer);
    }

    static Node? TakerOf(Node node, PointerPhase phase, PointerEvent pointer)
    {
        for (var taker = node; taker != null; taker = taker.Parent)
            if (Tell(taker, phase, pointer)) return taker;
        return null;
    }

    /// <summary>Dispatches an event to all listeners of one node, also an inactive one. True when one of them took it.</summary>
    public static bool Tell(Node node, PointerPhase phase, PointerEvent pointer)
    {
        var isTaken = false;
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is not IPointerListener listener) continue;
            if (node.Components[i] is { Enabled: false } or { IsDestroyed: true }) continue;
            try
            {
                isTaken |= listener.OnPointer(phase, pointer);
            }
            catch (Exception fault)
            {
                Log.Fault(fault, $"{listener.GetType().Name} of {node}");
                isTaken = true;
            }
        }
        return isTaken;
    }

    Touch? Find(int finger)
    {
        foreach (var touch in touches)
            if (touch.Pointer.FingerIndex == finger) return touch;
        return null;
    }

    static bool IsWithin(Node? node, Node outer)
    {
        while (node != null && node != outer) node = node.Parent;
        return node != null;
    }

    /// <summary>One finger on the interface, from its press to its release.</summary>
    sealed class Touch(PointerEvent pointer)
    {
        long movedAt;
        Vector2 last = pointer.ScreenPosition;

        public PointerEvent Pointer => pointer;

        /// <summary>The node that took the press.</summary>
        public Node? Holder { get; set; }

        public bool IsOverHolder { get; set; } = true;

        /// <summary>True once the release was dispatched. That happens early when another node takes the drag.</summary>
        public bool IsLetGo { get; set; }

        /// <summary>The node that took the drag.</summary>
        public Node? Dragged { get; set; }

        /// <summary>Records a move. False when the move is too small to be a drag event.</summary>
        public bool MoveTo(Vector2 place)
        {
            var way = place - last;
            if (pointer.HasDragged ? way == Vector2.Zero : way.Length() < Fingers.DragThreshold) return false;
            (pointer.ScreenPosition, pointer.Delta, last) = (place, way, place);
            movedAt = World.Current.Clock.Tick;
            return true;
        }

        /// <summary>Records the release. A finger that rested before the release has no delta, so nothing glides on.</summary>
        public void End(Vector2 place)
        {
            pointer.ScreenPosition = place;
            if (World.Current.Clock.Tick > movedAt + 1) pointer.Delta = Vector2.Zero;
        }
    }
}
