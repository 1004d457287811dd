using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Something to wear on the head, with a part before the head and a part behind it. Either may be missing.</summary>
public class TazuHeadwearForeBackView : AbsTazuView
{
    public const string FORE_NODE_NAME = "fore";
    public const string BACK_NODE_NAME = "back";

    readonly List<Renderer> fore, back;

    public TazuHeadwearForeBackView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset) : base(index, sceneRoot, asset)
    {
        ForeNode = TrsTazu.Find(FORE_NODE_NAME);
        BackNode = TrsTazu.Find(BACK_NODE_NAME);
        fore = ForeNode?.GetAllBelow<Renderer>(inactiveToo: true) ?? [];
        back = BackNode?.GetAllBelow<Renderer>(inactiveToo: true) ?? [];
    }

    public Node? ForeNode { get; }

    public Node? BackNode { get; }

    public override void ReOrder(int baseOrder, bool ifSaveOrder) => Keep(baseOrder, ForeReorder(BackReorder(baseOrder + 1)), ifSaveOrder);

    /// <summary>Numbers only the part before the head, and answers the last order used.</summary>
    public virtual int ForeReorder(int baseOrder) => Number(fore, baseOrder);

    /// <summary>Numbers only the part behind the head, and answers the last order used.</summary>
    public virtual int BackReorder(int baseOrder) => Number(back, baseOrder);
}
