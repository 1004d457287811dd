using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Something to wear on the head, with a part in front of the head and a part behind it. Either may be missing.</summary>
public class TazuHeadwearForeBackView : AbsTazuView
{
    public const string FORE_NODE_NAME = "fore";
    public const string BACK_NODE_NAME = "back";

    public TazuHeadwearForeBackView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset) : base(index, sceneRoot, asset)
    {
        ForeNode = TrsTazu.Find(FORE_NODE_NAME);
        BackNode = TrsTazu.Find(BACK_NODE_NAME);
        foreach (var part in new[] { BackNode, ForeNode }.OfType<Node>()) HeadRenders[part] = part.GetAllBelow<Renderer>(inactiveToo: true);
    }

    public Node? ForeNode { get; }

    public Node? BackNode { get; }

    /// <summary>The renderers of each part that exists.</summary>
    public OrderedDictionary<Node, List<Renderer>> HeadRenders { get; } = [];

    public override void ReOrder(int baseOrder, bool ifSaveOrder) =>
        Keep(baseOrder, ForeReorder(BackReorder(baseOrder + 1)), ifSaveOrder);

    /// <summary>Numbers only the part in front of the head, and returns the last order used.</summary>
    public virtual int ForeReorder(int baseOrder) => NumberPart(ForeNode, baseOrder);

    /// <summary>Numbers only the part behind the head, and returns the last order used.</summary>
    public virtual int BackReorder(int baseOrder) => NumberPart(BackNode, baseOrder);

    int NumberPart(Node? part, int baseOrder) => Number<Renderer>(part == null ? [] : HeadRenders[part], baseOrder);
}
