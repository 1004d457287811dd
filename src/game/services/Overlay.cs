using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Canvases over all windows, for panels that the window manager doesn't know. They survive the change of scene.</summary>
public static class Overlay
{
    /// <summary>Draw orders, all above that of the pop-up windows.</summary>
    public const int PanelOrder = 32100, BusyOrder = 32400, AlertOrder = 32500, GateOrder = 32600, ToastOrder = 32700;

    public static Node AddCanvas(string name, int order)
    {
        var node = new Node(name) { Layer = Layer.UI };
        node.Add<RectTransform>();
        node.Add(new Canvas { Match = GUIModule.Match, SortingLayer = SortingLayer.TazuRoleUI, Order = order });
        World.Current.Survives(node);
        return node;
    }

    /// <summary>Instantiates a template as the last child of a node. Null, after a line in the log, when the template is missing.</summary>
    public static T? Place<T>(string address, Node parent) where T : Component
    {
        var panel = World.Current.Assets.Instantiate(address);
        panel?.SetParent(parent, keepPose: false);
        return panel?.Get<T>();
    }
}
