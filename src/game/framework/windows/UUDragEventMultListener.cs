using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Drag callbacks for a node of a window. The elements behind the node, such as a scroll view, get the drag too.</summary>
public sealed class UUDragEventMultListener : Component, IPointerListener
{
    int layerNum;
    bool isPassingOn;

    public Action<Node, PointerEvent>? OnBeginDragWithData { get; set; }
    public Action<Node, PointerEvent>? OnDragWithData { get; set; }
    public Action<Node, PointerEvent>? OnEndDragWithData { get; set; }

    /// <summary>The node's listener.</summary>
    /// <param name="num">A new listener passes drags on to the next num - 1 elements under the pointer; to all with 0 or less.</param>
    public static UUDragEventMultListener Get(Node node, int num = 1) =>
        node.Get<UUDragEventMultListener>() ?? node.Add(new UUDragEventMultListener { layerNum = num });

    public bool OnPointer(PointerPhase phase, PointerEvent pointer)
    {
        var callback = phase switch
        {
            PointerPhase.BeginDrag => OnBeginDragWithData,
            PointerPhase.Drag => OnDragWithData,
            PointerPhase.EndDrag => OnEndDragWithData,
            _ => null,
        };
        if (callback == null) return false;
        if (isPassingOn) return true;    // the event has come back from an element that got it from here

        callback(Node, pointer);
        isPassingOn = true;
        try
        {
            foreach (var other in UUIEventMultListener.OthersUnder(pointer, Node, layerNum)) Pointers.Tell(other, phase, pointer);
        }
        finally
        {
            isPassingOn = false;
        }
        return true;
    }
}
