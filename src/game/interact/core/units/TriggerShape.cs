using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The touch shape over which a holder is met, found by the number of its row.</summary>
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

    /// <summary>Null when the drawing lacks it.</summary>
    public TouchShape? TriggerCollider { get; }
}
