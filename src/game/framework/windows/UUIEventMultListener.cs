using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Makes any part of a window listen to fingers: windows get one for a node and say what is to happen.</summary>
public sealed class UUIEventMultListener : Component, IPointerListener
{
    int layerNum;
    bool ifPlayCommonAudio;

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

    /// <summary>
    /// The listener of a node. A new one passes what it hears on to the listeners below it, through
    /// <paramref name="num"/> - 1 elements, and clicks aloud.
    /// </summary>
    public static UUIEventMultListener Get(Node node, int num = 1, bool ifPlayCommonAudio = true) =>
        node.Get<UUIEventMultListener>()
        ?? node.Add(new UUIEventMultListener { layerNum = num, ifPlayCommonAudio = ifPlayCommonAudio });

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
        if (plain == null && withData == null) return false;
        if (phase == PointerPhase.Click && plain != null && ifPlayCommonAudio) Extensions.PlaySound(GameConfig.COMMON_UI_CLICK_AUDIO_ID);
        plain?.Invoke(Node);
        withData?.Invoke(Node, pointer);
        if (phase is PointerPhase.Down or PointerPhase.Up or PointerPhase.Click) PassOn(phase, pointer);
        return true;
    }

    void PassOn(PointerPhase phase, PointerEvent pointer)
    {
        if (layerNum == 1) return;
        var below = World.Pointers.Under(pointer.ScreenPosition).Where(node => node != Node);
        if (layerNum > 1) below = below.Take(layerNum - 1);
        below.Select(node => node.Get<UUIEventMultListener>()).FirstOrDefault(listener => listener != null)?.OnPointer(phase, pointer);
    }
}
