using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Pointer callbacks for any node of a window: get the listener of the node and set the ones you need.</summary>
public sealed class UUIEventMultListener : Component, IPointerListener
{
    int layerNum;
    IReadOnlyList<string> layerNames = [];
    bool ifPlayCommonAudio = true;
    bool isPassingOn;

    public Action<Node>? OnClick { get; set; }
    public Action<Node>? OnDown { get; set; }
    public Action<Node>? OnUp { get; set; }
    public Action<Node>? OnDragBegin { get; set; }
    public Action<Node>? OnDragging { get; set; }
    public Action<Node>? OnDragEnd { get; set; }

    public Action<Node, PointerEvent>? OnClickRetData { get; set; }
    public Action<Node, PointerEvent>? OnDownWithData { get; set; }
    public Action<Node, PointerEvent>? OnUpWithData { get; set; }
    public Action<Node, PointerEvent>? OnBeginDragWithData { get; set; }
    public Action<Node, PointerEvent>? OnDragWithData { get; set; }
    public Action<Node, PointerEvent>? OnDragEndWithData { get; set; }

    /// <summary>The node's listener. The settings count only when the listener is new.</summary>
    /// <param name="num">
    /// Presses, releases and clicks are passed on to the first listener among the next num - 1 elements under the pointer; among
    /// all of them with 0 or less.
    /// </param>
    public static UUIEventMultListener Get(Node node, int num = 1, bool ifPlayCommonAudio = true) =>
        node.Get<UUIEventMultListener>()
        ?? node.Add(new UUIEventMultListener { layerNum = num, ifPlayCommonAudio = ifPlayCommonAudio });

    /// <summary>The node's listener. A new one passes events on to the first listener under the pointer with one of the names.</summary>
    public static UUIEventMultListener Get(Node node, IReadOnlyList<string> names) =>
        node.Get<UUIEventMultListener>() ?? node.Add(new UUIEventMultListener { layerNum = -1, layerNames = names });

    public bool OnPointer(PointerPhase phase, PointerEvent pointer)
    {
        var (plain, withData) = phase switch
        {
            PointerPhase.Down => (OnDown, OnDownWithData),
            PointerPhase.Up => (OnUp, OnUpWithData),
            PointerPhase.Click => (OnClick, OnClickRetData),
            PointerPhase.BeginDrag => (OnDragBegin, OnBeginDragWithData),
            PointerPhase.Drag => (OnDragging, OnDragWithData),
            _ => (OnDragEnd, OnDragEndWithData),
        };
        if (plain != null)
        {
            plain(Node);
            PassOn(phase, pointer);
            if (phase == PointerPhase.Click && ifPlayCommonAudio) Extensions.PlaySound(GameConfig.COMMON_UI_CLICK_AUDIO_ID);
        }
        if (withData != null)
        {
            withData(Node, pointer);
            PassOn(phase, pointer);
        }
        return plain != null || withData != null;
    }

    void PassOn(PointerPhase phase, PointerEvent pointer)
    {
        if (layerNum == 1 || phase is not (PointerPhase.Down or PointerPhase.Up or PointerPhase.Click)) return;
        var others = OthersUnder(pointer, Node, layerNum).Where(node => layerNames.Count == 0 || layerNames.Contains(node.Name));

        // Two listeners that pass on to each other would do so for ever.
        var next = others.Select(node => node.Get<UUIEventMultListener>()).FirstOrDefault(listener => listener is { isPassingOn: false });
        isPassingOn = true;
        try { next?.OnPointer(phase, pointer); }
        finally { isPassingOn = false; }
    }

    /// <summary>The other elements under a pointer, front to back: at most layerNum - 1, or all with 0 or less.</summary>
    internal static IEnumerable<Node> OthersUnder(PointerEvent pointer, Node own, int layerNum) =>
        World.Pointers.Under(pointer.ScreenPosition).Where(node => node != own).Take(layerNum > 0 ? layerNum - 1 : int.MaxValue);
}
