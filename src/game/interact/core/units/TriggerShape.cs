using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The touch shape over which a holder accepts units, looked up by its row in the trigger area table.</summary>
public readonly record struct TriggerShape
{
    public TriggerShape(int triggerId, Node searchRoot)
    {
        TriggerShapeId = triggerId;
        NodeSearchRoot = searchRoot;
        TriggerAreaCfg = DataManager.Instance.GetTazuTriggerAreaItemByID(triggerId);
        TriggerCollider = TriggerAreaCfg == null ? null : searchRoot.Find(TriggerAreaCfg.triggerarea)?.Get<TouchShape>();
    }

    public int TriggerShapeId { get; }
    public tazuTriggerAreaItem? TriggerAreaCfg { get; }
    public Node? NodeSearchRoot { get; }

    /// <summary>Null when the drawing has no such shape.</summary>
    public TouchShape? TriggerCollider { get; }
}
